namespace Game.Widgets.Lists;

/// <summary>Rows that scroll up and down.</summary>
public class ScrollLoopVertical : ScrollLoopGrid
{
    private Action<float>? DetectingSlippageCall;

    /// <summary>Entries in a row; that of the grid when it has one.</summary>
    [Stored] public int rawCount { get => PerLine; set => PerLine = value; }

    protected override int Axis => 1;
    protected override float PlaceWithin => 2;

    public void InitBaseData(int left, int top, float sizex, float sizey, float spacingx, float spacingy)
    {
        var grid = gridLayoutGroup;
        grid.Padding = grid.Padding with { Left = left, Top = top };
        (grid.CellSize, grid.Spacing) = (new(sizex, sizey), new(spacingx, spacingy));
        ReadLayout();
    }

    /// <param name="isRefesh">Not 0: the entries are shown anew.</param>
    public void SetCount(int count, float isRefesh = 0)
    {
        SetDataCount(count);
        if (isRefesh != 0) UpdateAllItemNew();
    }

    /// <summary>Shows as many entries as there is room for.</summary>
    public void UpdateAllItemNew()
    {
        if (EndShown < DataCount && EndShown > maxItemCount)
        {
            UpdateAllItem();
            ResetPosition();
            return;
        }
        ShowFrom(EndShown >= DataCount ? Math.Max(0, DataCount - maxItemCount) : FirstShown);
    }

    /// <summary>All but the first one shown.</summary>
    public void UpdateAllSortItem()
    {
        for (var i = FirstShown + 1; i < EndShown; i++) UpdateItemSingle(i);
    }

    public void UpdateScrollRectHeight(int height)
    {
        SetViewLength(height);
        SetDataCount(DataCount);
    }

    public int GetMaxShowIndex() => EndShown - 1;

    /// <summary>Tells how far the list has been scrolled.</summary>
    public void DetectingSlippage(Action<float>? call) => DetectingSlippageCall = call;

    protected override void OnScrollRectEvent(Vector2 place)
    {
        UpdateItemPos();
        DetectingSlippageCall?.Invoke(Scrolled);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        DetectingSlippageCall = null;
    }
}
