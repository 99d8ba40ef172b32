namespace Game.Widgets.Containers;

public abstract partial class BaseContainer
{
    /// <summary>How far the beginning of the view lies behind the beginning of the content.</summary>
    private float Scrolled
    {
        get
        {
            var fromLeftOrTop = FromLeftOrTop(ScrollRect.NormalizedPosition);
            return mAvalibleScrollDistance * (mIsReverse ? 1 - fromLeftOrTop : fromLeftOrTop);
        }
    }

    /// <summary>From the beginning of the first cell to the end of the last.</summary>
    protected virtual float Length
    {
        get
        {
            var length = -CellSpace;
            for (var i = 0; i < CellCount; i++) length += Math.Abs(SizeAt(i)[Axis]) + CellSpace;
            return Math.Max(0, length);
        }
    }

    /// <summary>Lays out all cells. Nodes come and go with the next <see cref="Display"/>.</summary>
    /// <param name="scrollnormalizaedposition">Null is the first cell.</param>
    public void UpdateContainerData(Vector2? scrollnormalizaedposition, bool keeprectcontentpos)
    {
        var view = UiRect.Rect.Size;
        var size = view;
        size[Axis] = Math.Max(view[Axis], 2 * BeginOffset[Axis] + Length);
        RectContentTrasform.SizeDelta = size;
        mAvalibleScrollDistance = size[Axis] - view[Axis];
        (mMaskRect.Width, mMaskRect.Height) = (view.X, view.Y);
        if (!keeprectcontentpos)
        {
            var share = scrollnormalizaedposition is { } place ? Math.Clamp(FromLeftOrTop(place), 0, 1) : mIsReverse ? 1 : 0;
            ScrollTo(mAvalibleScrollDistance * (mIsReverse ? 1 - share : share));
        }
        UpdateScrollable();
        Rest();
        PlaceCells();
        MoveWindow();
        CurrentScrollIndexValue = getCurrentScrollIndexValue();
    }

    /// <summary>Gives nodes to the cells in view, and takes them from the others.</summary>
    public void Display(bool forcerefreshcellsize)
    {
        MoveWindow();
        var cells = mCellDatas;
        for (var i = 0; IsAmid(cells, i); i++)
            cells[i].OnDisplay(mMaskRect, RectContentTrasform, CurrentScrollIndexValue * CellsPerStep, forcerefreshcellsize);
    }

    public void UpdateScrollable()
    {
        var scrolls = IsAllowedScroll && (IsAllowedInsideScroll || !MathEx.Approximately(mAvalibleScrollDistance, 0));
        (ScrollRect.Horizontal, ScrollRect.Vertical) = (Axis == 0 && scrolls, Axis == 1 && scrolls);
    }

    public float getCurrentScrollIndexValue()
    {
        if (StepCount == 0) return 0;
        var at = BeginOffset[Axis] + Scrolled;
        var (step, start) = (0, StartOf(0));
        while (step + 1 < StepCount && StartOf(step + 1) is var next && at >= start)
        {
            if (at <= next) return step + (at - start) / (next - start);
            (step, start) = (step + 1, next);
        }
        return step + (at - start) / SizeAt(step * CellsPerStep)[Axis];
    }

    /// <summary>One behind the other.</summary>
    protected virtual void PlaceCells()
    {
        var start = BeginOffset;
        for (var i = 0; i < CellCount; i++)
        {
            PlaceCell(i, start, SizeAt(i));
            start[Axis] += SizeAt(i)[Axis] + CellSpace;
        }
    }

    /// <param name="start">From the beginning, and from the edge across.</param>
    protected void PlaceCell(int index, Vector2 start, Vector2 size)
    {
        var inContent = new Vector2(start.X, -start.Y);
        var inWindow = start;
        if (mIsReverse)
        {
            inContent[Axis] = -inContent[Axis];
            inWindow[Axis] = RectContentTrasform.Rect.Size[Axis] - start[Axis] - size[Axis];
        }
        mCellDatas![index].Place(index, Corner, inContent, inWindow);
    }

    protected Vector2 SizeAt(int index) => mCellDatas![index].GetSize();

    private float StartOf(int step) => mCellDatas![step * CellsPerStep].GetAbsPos()[Axis];

    private float FromLeftOrTop(Vector2 normalized) => Axis == 0 ? normalized.X : 1 - normalized.Y;

    private void MoveWindow()
    {
        var start = mAvalibleScrollDistance * FromLeftOrTop(ScrollRect.NormalizedPosition);
        if (Axis == 0) mMaskRect.X = start;
        else mMaskRect.Y = start;
    }

    /// <summary>A content that cannot be scrolled would stay beyond its cells.</summary>
    private void Rest()
    {
        if (!ScrollRect.Horizontal && !ScrollRect.Vertical) ScrollWithin();
    }

    private void ScrollWithin() => ScrollTo(Math.Clamp(Direction * RectContentTrasform.AnchoredPosition[Axis], 0, mAvalibleScrollDistance));

    private void ScrollTo(float distance)
    {
        var place = RectContentTrasform.AnchoredPosition;
        place[Axis] = Direction * distance;
        RectContentTrasform.AnchoredPosition = place;
    }
}
