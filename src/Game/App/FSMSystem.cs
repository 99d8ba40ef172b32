namespace Game.App;

/// <summary>A state machine that changes its state only between ticks.</summary>
public class FSMSystem
{
    protected IFSMStatus? mCurStatus;
    protected IFSMStatus? mNextStatus;

    /// <summary>Takes effect with the next tick; a later call before it replaces this one.</summary>
    public virtual void ChangeStatus(IFSMStatus nextStatus) => mNextStatus = nextStatus;

    public virtual void FixedTick(double fTick)
    {
        if (mNextStatus is { } next)
        {
            mCurStatus?.Exit();
            mCurStatus = next;
            mNextStatus = null;
            next.Enter();
        }
        mCurStatus?.FixedTick(fTick);
    }
}
