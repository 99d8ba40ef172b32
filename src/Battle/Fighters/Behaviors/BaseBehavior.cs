using static BattleDef;

/// <summary>Something that a scene object does over time. Its class name is its name in the machine.</summary>
public abstract class BaseBehavior
{
    // A machine binds its behaviours before it runs them.
    public SceneObjectBehavior parent = null!;
    public BattleScene Scene = null!;
    public SceneObject BindSceneObject = null!;
    public bool MainBehavior;

    public double BeginTime;
    public double RunningTime;

    /// <summary>-1 while it runs.</summary>
    public double EndTime;

    public double HitStunTime;

    private readonly Dictionary<EBehaviorEvent, List<EBehaviorAction>> m_dicEvent = [];

    protected BaseBehavior()
    {
        Name = GetType().Name;
    }

    /// <summary>The life of a passive run; the main machine does not look at it.</summary>
    public enum BehaviorState
    {
        None = 0,
        Init = 1,
        Ready = 2,
        Running = 3,
        End = 4,
        Dispose = 5,
    }

    public string Name { get; }

    public BehaviorState State { get; set; }

    public bool IsRunning => BattleUtils.Less(EndTime, 0);

    public virtual bool OnEvent(EBehaviorEvent ev, object[] args) => false;

    /// <summary>Called when an effect has just asked for it; a passive run starts here.</summary>
    public virtual void OnPassiveFirst()
    {
    }

    public virtual void OnInit()
    {
    }

    /// <summary>Clears what belongs to one run, each time it is queued.</summary>
    public abstract void ResetData();

    /// <summary>False keeps it waiting.</summary>
    public abstract bool OnReady();

    /// <summary>The first frame of a run.</summary>
    public abstract void OnBegin();

    /// <summary>Every later frame.</summary>
    public abstract void OnUpdate();

    public abstract void OnEnd();

    /// <summary>The end of a run that somebody has broken off.</summary>
    public virtual void OnExEnd() => OnEnd();

    public virtual void Dispose()
    {
        Scene = null!;
        m_dicEvent.Clear();
    }

    public virtual void WriteState(StateWriter writer)
    {
        writer.Write("begin", BeginTime);
        writer.Write("time", RunningTime);
        writer.Write("end", EndTime);
        writer.Write("phase", (long)State);
    }

    public void AddEvent(EBehaviorEvent ev, EBehaviorAction action)
    {
        if (!m_dicEvent.TryGetValue(ev, out var actions)) m_dicEvent.Add(ev, actions = []);
        if (!actions.Contains(action)) actions.Add(action);
    }

    public void RemoveEvent(EBehaviorEvent ev, EBehaviorAction action)
    {
        if (m_dicEvent.TryGetValue(ev, out var actions)) actions.Remove(action);
    }

    public void RemoveEvent(EBehaviorEvent ev) => m_dicEvent.Remove(ev);
}
