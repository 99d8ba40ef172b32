namespace Game.Widgets.Carousels;

/// <summary>
/// Where the cells stand. Places are numbered from the outermost one of the first end: those of full size follow the first end,
/// and the second end closes the strip.
/// </summary>
public abstract partial class DepthScroll
{
    private const double SamePlace = 0.01;

    private readonly List<DepthBaseCell> shown = [];
    private float unit, edgeUnit, edgeSink;
    private int mScrollableCellNumber, lastPass;
    private Passes passes;

    /// <summary>The last known one: a strip without cells keeps its measure.</summary>
    internal Vector2 CellSize { get; set; }

    private int EdgeCells => Math.Max(1, EdgeCellNumber);
    private float LastPlace => VisibleCellNumber + 2 * EdgeCells - 1;

    /// <summary>How many places of full size there would be.</summary>
    public int CaculateVisibleNumberWithSize(Vector2 size) => (int)(Math.Max(0, size[Axis] - 2 * (EdgeWidth + EdgeOffset[Axis])) / MeasureUnit());

    /// <summary>Gives nodes to the cells that can be seen, and places them.</summary>
    public void Display()
    {
        if (!passes.Begin()) return;
        try
        {
            ShowCells();
        }
        finally
        {
            passes.End();
        }
    }

    private void ShowCells()
    {
        shown.Clear();
        var pass = ++lastPass;
        var (start, end) = (-(EdgeCells + 1) * unit, (VisibleCellNumber + EdgeCells + ExtraDisplayCellNumber) * unit);
        foreach (var cell in mCellDatas)
        {
            var isVisible = cell.CellPos >= start && cell.CellPos <= end;
            cell.OnDisplay(isVisible, Content, Corner);
            // the script that filled it has moved the strip or given it other cells
            if (pass != lastPass) return;
            if (cell.CellNode is not { } node || node == null) continue;
            shown.Add(cell);
            node.Transform.LocalPosition = new(GetCellRealPos(cell), 0);
            if (EdgeAlphaStrategy == EEdgeAlphaStrategy.StableAlphaValue) cell.SetAlpha(GetCellAlpha(cell));
            TellRegion(cell);
            if (pass != lastPass) return;
        }
        SortNodes();
    }

    private void InitDatas()
    {
        unit = MeasureUnit();
        (edgeUnit, edgeSink) = (EdgeWidth / EdgeCells, FadeOutOffset / EdgeCells);
        mScrollableCellNumber = mCellDatas.Count > VisibleCellNumber ? mCellDatas.Count - VisibleCellNumber : RangeOfShort(mCellDatas.Count);
        mIsAvalibleScroll = mScrollableCellNumber > 0;
    }

    private float MeasureUnit()
    {
        if (mCellDatas.Count > 0) CellSize = mCellDatas[0].GetSize();
        return Math.Max(1, CellSize[Axis] + CellSpace);
    }

    private float PlaceOf(DepthBaseCell cell) => cell.CellPos / unit + EdgeCells;

    /// <summary>Cells beyond the strip lie behind its outermost ones.</summary>
    private Vector2 GetCellRealPos(DepthBaseCell cell)
    {
        var place = MathEx.Clamp(PlaceOf(cell), 0, LastPlace);
        var (before, behind) = (Math.Max(0, EdgeCells - place), Math.Max(0, place - (VisibleCellNumber + EdgeCells - 1)));
        var along = EdgeOffset[Axis] + (place < EdgeCells ? place * edgeUnit : EdgeWidth + (place - behind - EdgeCells) * unit + behind * edgeUnit);
        var across = -EdgeOffset[1 - Axis] - (before + behind) * edgeSink;
        return Axis == 0 ? new(along, across) : new(across, -along);
    }

    private float GetCellAlpha(DepthBaseCell cell)
    {
        var place = PlaceOf(cell);
        if (place < -SamePlace || place > LastPlace + SamePlace) return 0;
        return place >= EdgeCells - SamePlace && place <= VisibleCellNumber + EdgeCells - 1 + SamePlace ? 1 : EdgeAlphaValue;
    }

    /// <summary>A cell that moves hears it when it appears and when it has changed sides; one that stands hears it each time.</summary>
    private void TellRegion(DepthBaseCell cell)
    {
        var isInCenter = IsInCenter(cell.CellPos);
        if (cell.PreCellPos != cell.CellPos && cell.IsInCenter == isInCenter) return;
        cell.IsInCenter = isInCenter;
        if (isInCenter) cell.OnEnterCenter();
        else cell.OnEnterEdge();
    }

    private bool IsInCenter(float place) => place >= -1 && place <= unit * (VisibleCellNumber - 1) + 1;

    /// <summary>From the back to the front: the second end from its outermost cell, the first end likewise, the middle from its last.</summary>
    private void SortNodes()
    {
        int first = 0, second = 0, order = 0;
        while (first < shown.Count && PlaceOf(shown[first]) < EdgeCells) first++;
        for (second = first; second < shown.Count && PlaceOf(shown[second]) <= VisibleCellNumber + EdgeCells - 1; second++) { }
        for (var i = shown.Count - 1; i >= second; i--) Put(shown[i], order++);
        for (var i = 0; i < first; i++) Put(shown[i], order++);
        for (var i = second - 1; i >= first; i--) Put(shown[i], order++);
    }

    private static void Put(DepthBaseCell cell, int order)
    {
        var node = cell.CellNode!.Transform;
        if (node.SiblingIndex != order) node.SiblingIndex = order;
    }
}
