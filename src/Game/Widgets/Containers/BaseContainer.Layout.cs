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

    /// <summary>The same, also where the content is pulled beyond an edge.</summary>
    private float Distance => Direction * RectContentTrasform.AnchoredPosition[Axis];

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
        Pass(isRefresh: false, forcerefreshcellsize, CurrentScrollIndexValue);
    }

    /// <summary>Lets all cells in view show their data again.</summary>
    public void RefreshDisplay() => Pass(isRefresh: true, isResized: false, CurrentScrollIndexValue);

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
        if (!ScrollRect.Horizontal && !ScrollRect.Vertical) ScrollTo(Math.Clamp(Distance, 0, mAvalibleScrollDistance));
    }

    /// <summary>What stands at the end stays there when the view grows, and what is pulled beyond it as far beyond.</summary>
    private void FollowEnd(float before)
    {
        var distance = Distance;
        var way = Math.Min(0, mAvalibleScrollDistance - Math.Min(distance, before));
        if (way < 0) ScrollTo(distance + way);
    }

    /// <summary>Ends a fling, and the way back from beyond an edge.</summary>
    private void ScrollTo(float distance) => ScrollRect.Place(PlaceAt(distance));

    /// <param name="scrollIndex">What the cells hear: steps, but cells after a move.</param>
    private void Pass(bool isRefresh, bool isResized, float scrollIndex)
    {
        if (!passes.Begin()) return;
        try
        {
            var cells = mCellDatas;
            for (var i = 0; IsAmid(cells, i); i++)
            {
                if (isRefresh) cells[i].OnRefreshDisplay(mMaskRect, RectContentTrasform, scrollIndex);
                else cells[i].OnDisplay(mMaskRect, RectContentTrasform, scrollIndex, isResized);
            }
        }
        finally
        {
            passes.End();
        }
    }

    private Vector2 PlaceAt(float distance)
    {
        var place = RectContentTrasform.AnchoredPosition;
        place[Axis] = Direction * distance;
        return place;
    }
}
