namespace Game.Widgets.Containers;

public abstract partial class BaseContainer
{
    /// <summary>A drag that has moved less has no direction yet.</summary>
    private const float DeadZone = 0.6f;

    private EScrollDir mCurrentScrollDir = EScrollDir.None;
    private bool mIsCorrectScrolling, mIsDistaching;
    private bool mIsEndDrag = true;
    private PointerEvent? mDistached;
    private Tween? mCellMoveToTweener;

    private BaseContainer? Enclosing => EventBubbleContainerParent == null ? null : EventBubbleContainerParent;

    /// <summary>Brings a cell to the beginning of the view.</summary>
    public bool MoveToIndex(int index, float movetime)
    {
        mCellMoveToTweener?.Kill();
        if (GetCellWithIndex(index) is null) return false;
        var start = 0f;
        mCellMoveToTweener = Tweens.To(RectContentTrasform, Begin, Move, 1, movetime).OnComplete(OnMoveToComlete);
        return true;

        float Begin()
        {
            start = Distance;
            return 0;
        }

        void Move(float share) => RectContentTrasform.AnchoredPosition = PlaceAt(float.Lerp(start, DistanceTo(index), share));
    }

    /// <summary>The content stops at once; a running move jumps to its end.</summary>
    public void ForceScrollStop()
    {
        ScrollRect.StopMovement();
        CheckCellPostionCorrect(mCurrentScrollDir, true, false);
        mCellMoveToTweener?.Kill(complete: true);
    }

    /// <summary>Lets a whole cell come to rest at the beginning of the view: the one towards which the content was pulled, else the nearest.</summary>
    public bool CheckCellPostionCorrect(EScrollDir scrolldir, bool igorepositioncheckthredhold, bool requirescrolldir)
    {
        if (!CorrectCellPostionSwitch || !mIsEndDrag || mIsCorrectScrolling || StepCount == 0) return false;
        if (!igorepositioncheckthredhold && Math.Abs(ScrollRect.Velocity[Axis]) > CorrectVelocityThredHold) return false;
        if (requirescrolldir && scrolldir == EScrollDir.None) return false;
        var present = CurrentScrollIndexValue;
        var isTowardsLater = scrolldir is EScrollDir.ScrollLeft or EScrollDir.ScrollUp != mIsReverse;
        var step = scrolldir == EScrollDir.None ? MathF.Round(present) : isTowardsLater ? MathF.Ceiling(present) : MathF.Floor(present);
        mIsCorrectScrolling = true;
        ScrollRect.StopMovement();
        MoveToIndex((int)Math.Clamp(step, 0, StepCount - 1) * CellsPerStep, CorrectCellTime);
        mCurrentScrollDir = EScrollDir.None;
        return true;
    }

    public void UpdateScrollDir(PointerEvent? e)
    {
        if (e is null) return;
        var (x, y) = (e.Delta.X, e.Delta.Y);
        if (Axis == 1 && y != 0) mCurrentScrollDir = y > 0 ? EScrollDir.ScrollUp : EScrollDir.ScrollDown;
        if (Axis == 0 && x != 0 && Math.Abs(x) >= Math.Abs(y)) mCurrentScrollDir = x < 0 ? EScrollDir.ScrollLeft : EScrollDir.ScrollRight;
    }

    public void OnScrollChanged(Vector2 scrollpos)
    {
        if (mCellDatas is null) return;
        CurrentScrollIndexValue = getCurrentScrollIndexValue();
        MoveWindow();
        Pass(isRefresh: false, isResized: false, CurrentScrollIndexValue * CellsPerStep);
        CheckCellPostionCorrect(mCurrentScrollDir, false, true);
    }

    /// <summary>What runs across belongs to the enclosing container, until it ends.</summary>
    public virtual void OnBeginDrag(PointerEvent e)
    {
        mIsDistaching = ShouldBubblehEvent(e.Delta);
        if (mIsDistaching)
        {
            mDistached = e;
            ScrollRect.Enabled = false;
            Enclosing!.OnBeginDrag(e);
            Enclosing.ScrollRect.OnBeginDrag(e);
        }
        else if (IsAutoScrollInteruptable)
        {
            mCellMoveToTweener?.Kill();
            mIsEndDrag = mIsCorrectScrolling = false;
        }
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!mIsDistaching)
        {
            UpdateScrollDir(e);
            return;
        }
        Enclosing?.OnDrag(e);
        Enclosing?.ScrollRect.OnDrag(e);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (mIsDistaching)
        {
            EndDistaching(e);
            return;
        }
        mIsEndDrag = true;
        OnScrollChanged(Vector2.Zero);
    }

    private void EndDistaching(PointerEvent e)
    {
        (mIsDistaching, mDistached) = (false, null);
        ScrollRect.Enabled = true;
        if (Enclosing is not { Running: true } enclosing) return;
        enclosing.OnEndDrag(e);
        enclosing.ScrollRect.OnEndDrag(e);
    }

    private void OnMoveToComlete()
    {
        mIsCorrectScrolling = false;
        mCurrentScrollDir = EScrollDir.None;
        mCellMoveToTweener = null;
        ScrollRect.StopMovement();
    }

    /// <summary>Asked for again and again: the list may change its size while it moves.</summary>
    private float DistanceTo(int index) =>
        GetCellWithIndex(index) is { } cell ? Math.Clamp(cell.GetAbsPos()[Axis] - BeginOffset[Axis], 0, mAvalibleScrollDistance) : Distance;

    private bool ShouldBubblehEvent(Vector2 way)
    {
        if (Enclosing is null) return false;
        if (!IsAllowedScroll) return true;
        if (way.LengthSquared() <= DeadZone * DeadZone) return false;
        return Math.Abs(way.X) > Math.Abs(way.Y) ? Axis != 0 : Axis != 1;
    }
}
