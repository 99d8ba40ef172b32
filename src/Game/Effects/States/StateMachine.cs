namespace FSM;

/// <summary>Leads its owner from state to state. States that are pushed while another one is entered come right after it.</summary>
public sealed class StateMachine<T>
{
    private readonly Stack<BaseState<T>> m_Stack = new();
    private BaseState<T> mCurrentState;

    public StateMachine(T owner) : this(owner, BaseState<T>.NullState) { }

    public StateMachine(T owner, BaseState<T> defaultState)
    {
        _Instance = owner;
        mCurrentState = defaultState;
        defaultState.OnEnter(this);
    }

    public T _Instance { get; }

    /// <summary>With the check, the present state goes on as it is when it is pushed again.</summary>
    public void PushState(BaseState<T> state, bool checkCurrentState)
    {
        if (!checkCurrentState || state != mCurrentState) m_Stack.Push(state);
        while (m_Stack.Count > 0)
        {
            mCurrentState.OnExit(this);
            mCurrentState = m_Stack.Pop();
            mCurrentState.OnEnter(this);
        }
    }

    /// <summary>Without the reset the state stays the present one.</summary>
    public void StopMachine(bool resetState)
    {
        mCurrentState.OnExit(this);
        if (resetState) mCurrentState = BaseState<T>.NullState;
    }

    public void Update() => mCurrentState.Update(this);
    public void LateTick() => mCurrentState.LateTick(this);
    public void FixedTick() => mCurrentState.FixedTick(this);
}
