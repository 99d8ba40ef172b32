namespace Game.Widgets.Carousels;

/// <summary>Flings, moves to a cell, and changes of the number of places. The strip moves in steps of a frame.</summary>
public abstract partial class DepthScroll
{
    private const float LastStep = 0.1f;

    /// <summary>0 with the first cell in the first place, negative when later ones have moved in.</summary>
    private float mCurrentScrollPos;
    private float mCurrentScrollSpeed, mCurrentScrollAcceleratedSpeed, mCurrentAutoScrollSpeed;
    private bool isTowardsLater, mIsUnderVisibleSizeChangeAnimation;
    private int mMoveToCellIndex = -1;
    private Action<int>? mTempVisibleSizeChangeCompleteCB;
    private Tween? resizing;
    private (int Places, Action<int>? Told)? waiting;

    private float ScrollRange => unit * mScrollableCellNumber;

    /// <summary>Brings a cell to the first place.</summary>
    public void MoveToIndex(int index, bool completeimmediately = false)
    {
        if (mCellDatas.Count == 0) return;
        var last = mScrollableCellNumber > 0 ? mScrollableCellNumber + VisibleCellNumber - 1 : 0;
        if (index < 0 || index > last)
        {
            var text = $"{index}超出可移动范围: 0 - {last}";
            if (Axis == 1 && mScrollableCellNumber > 0) Log.Info(text);
            else Log.Warning(text);
            return;
        }
        index = Math.Min(index, mScrollableCellNumber);
        if (completeimmediately) ScrollTo(-index * unit);
        else StartMove(index, AutoScrollSpeed);
    }

    /// <summary>Changes the number of places; the cells glide to their new ones.</summary>
    public void SetVisibleCellSize(int visiblecellsize, Action<int>? visiblesizechangecompletecb = null)
    {
        if (visiblecellsize == VisibleCellNumber || mCurrentScrollState != EScrollState.NormalState) return;
        VisibleCellNumber = visiblecellsize;
        mTempVisibleSizeChangeCompleteCB = visiblesizechangecompletecb;
        mIsUnderVisibleSizeChangeAnimation = true;
        mCurrentScrollState = EScrollState.AnimationState;
        InitDatas();
        mIsAvalibleScroll = false;

        var seconds = 0f;
        foreach (var cell in mCellDatas)
        {
            if (cell.CellNode == null) continue;
            var node = cell.CellNode.Transform;
            if (EdgeAlphaStrategy == EEdgeAlphaStrategy.StableAlphaValue) cell.SetAlpha(1);
            var target = new Vector3(GetCellRealPos(cell), 0);
            if (target == node.LocalPosition) continue;
            seconds = ShrinkAnimationTime + LastStep;
            cell.SetPreCellPos(cell.CellPos);
            node.LocalMove(target, seconds);
        }
        var content = Content;
        var size = 2 * EdgeOffset + CellSize;
        size[Axis] = 2 * (EdgeOffset[Axis] + EdgeWidth) + unit * VisibleCellNumber;
        resizing = Tweens.To(content, () => content.SizeDelta, next => content.SizeDelta = next, size, seconds).OnComplete(OnAnimationComlete);
    }

    /// <summary>Waits until the strip rests. Of those who wait the last one counts.</summary>
    internal void ChangePlaces(int places, Action<int>? told)
    {
        waiting = mCurrentScrollState == EScrollState.NormalState ? null : (places, told);
        SetVisibleCellSize(places, told);
    }

    /// <summary>Ends whatever moves the strip. It has its new places at once if it was getting others.</summary>
    protected void Halt()
    {
        if (resizing is { } change)
        {
            resizing = null;
            change.Kill(complete: true);
            foreach (var cell in mCellDatas)
                if (cell.CellNode is { } node) Tweens.Kill(node);
        }
        (mCurrentScrollState, mMoveToCellIndex, mCurrentScrollSpeed) = (EScrollState.NormalState, -1, 0);
    }

    protected override void OnUpdate()
    {
        if (passes.TakeStale()) Display();
        if (mCurrentScrollState == EScrollState.NormalState && waiting is { } next)
        {
            waiting = null;
            if (next.Places == VisibleCellNumber) this.Tell(next.Told, next.Places);
            else SetVisibleCellSize(next.Places, next.Told);
            return;
        }
        if (mCurrentScrollState == EScrollState.OnEndDragState) Fling();
        else if (mCurrentScrollState == EScrollState.AnimationState && mMoveToCellIndex >= 0) MoveOn();
    }

    private void StartMove(int index, float speed)
    {
        mCurrentScrollState = EScrollState.AnimationState;
        (mMoveToCellIndex, mCurrentAutoScrollSpeed) = (index, speed);
    }

    private void MoveOn()
    {
        var left = -mMoveToCellIndex * unit - mCurrentScrollPos;
        if (left != 0)
        {
            var speed = Math.Min(mCurrentAutoScrollSpeed, MaxScrollSpeed);
            ScrollTo(Math.Abs(left) <= speed ? -mMoveToCellIndex * unit : mCurrentScrollPos + Math.Sign(left) * speed);
            return;
        }
        mMoveToCellIndex = -1;
        // the strip is free when it has its new places too
        if (resizing is not null) return;
        mCurrentScrollState = EScrollState.NormalState;
        if (mIsUnderVisibleSizeChangeAnimation) OnVisibleCellSizeChangeComplete();
    }

    /// <summary>Slows down evenly, then comes to rest at a cell.</summary>
    private void Fling()
    {
        if (mCurrentScrollSpeed == 0)
        {
            OnCorrectDragCB();
            return;
        }
        var next = mCurrentScrollSpeed + mCurrentScrollAcceleratedSpeed * Clock.Delta;
        mCurrentScrollSpeed = next * mCurrentScrollSpeed > 0 ? next : 0;
        RealOnScroll(mCurrentScrollSpeed);
    }

    private void OnCorrectDragCB()
    {
        var isOutside = mCurrentScrollPos > 0 || mCurrentScrollPos < -ScrollRange;
        if (!isOutside && !CorrectCellPostionSwitch)
        {
            mCurrentScrollState = EScrollState.NormalState;
            return;
        }
        var index = (int)(-mCurrentScrollPos / unit) + (isTowardsLater ? 1 : 0);
        StartMove(MathEx.Clamp(index, 0, mScrollableCellNumber), isOutside ? AutoScrollSpeed : CellCorrectScrollSpeed);
    }

    private void RealOnScroll(float offset) => ScrollTo(mCurrentScrollPos + MathEx.Clamp(offset, -MaxScrollSpeed, MaxScrollSpeed));

    private void ScrollTo(float place)
    {
        var (first, last) = (EdgeExtraScrollDistance[Axis], -EdgeExtraScrollDistance[Axis] - ScrollRange);
        mCurrentScrollPos = MathEx.Clamp(place, last, first);
        if (place >= first || place <= last) mCurrentScrollSpeed = 0;
        foreach (var cell in mCellDatas) cell.SetCellPos(cell.CellIndex * unit + mCurrentScrollPos);
        Display();
    }

    private void OnAnimationComlete()
    {
        if (resizing is null) return;
        resizing = null;
        if (mMoveToCellIndex >= 0) return;
        var needed = mCellDatas.Count > VisibleCellNumber ? VisibleCellNumber : mCellDatas.Count;
        if (mCellDatas.Count > 0 && unit * (needed - 1) > mCellDatas[^1].CellPos)
        {
            StartMove(mScrollableCellNumber, AutoScrollSpeed);
            return;
        }
        ScrollTo(mCurrentScrollPos);
        OnVisibleCellSizeChangeComplete();
    }

    private void OnVisibleCellSizeChangeComplete()
    {
        mIsUnderVisibleSizeChangeAnimation = false;
        mIsAvalibleScroll = mScrollableCellNumber > 0;
        mCurrentScrollState = EScrollState.NormalState;
        var done = mTempVisibleSizeChangeCompleteCB;
        mTempVisibleSizeChangeCompleteCB = null;
        this.Tell(done, VisibleCellNumber);
        this.Tell(GlobalVisibleSizeChangeCompleteCB, VisibleCellNumber);
    }
}
