namespace FSM;

/// <summary>What the owner of a machine does for a while.</summary>
public class BaseState<T>
{
    /// <summary>Doing nothing.</summary>
    public static readonly BaseState<T> NullState = new();

    public virtual void OnEnter(StateMachine<T> machine) { }
    public virtual void OnExit(StateMachine<T> machine) { }
    public virtual void Update(StateMachine<T> machine) { }
    public virtual void LateTick(StateMachine<T> machine) { }
    public virtual void FixedTick(StateMachine<T> machine) { }
}
