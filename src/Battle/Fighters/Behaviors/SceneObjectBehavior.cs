using static BattleDef;

/// <summary>
/// Runs one behaviour at a time and keeps one more queued; with nothing to do it falls back to the default one, which is
/// never stopped, only replaced.
/// </summary>
public partial class SceneObjectBehavior : BattleEvent
{
    public readonly bool MainBehavior;
    public readonly Dictionary<string, BaseBehavior> Behaviors = [];
    public readonly SceneObject parent;
    public BattleScene Scene = null!; // set when the object enters its world; without it the machine rests
    public string? DefaultBehaviorName;

    public SceneObjectBehavior(SceneObject parent, bool mainBehavior, BaseBehavior[] behaviors)
    {
        this.parent = parent;
        MainBehavior = mainBehavior;
        foreach (var behavior in behaviors)
        {
            behavior.parent = this;
            behavior.BindSceneObject = parent;
            behavior.MainBehavior = mainBehavior;
            Behaviors.Add(behavior.Name, behavior);
        }
    }

    public BaseBehavior? RunningBehavior { get; private set; }

    public BaseBehavior? ReadyDoBehavior { get; private set; }

    public BaseBehavior? ReadyOrRunningDoBehavior => ReadyDoBehavior ?? RunningBehavior;

    /// <summary>A side's own fighter is never started, yet it may be told to cast.</summary>
    public virtual void Init(BattleScene scene)
    {
        Scene = scene;
        foreach (var behavior in Behaviors.Values) behavior.Scene = scene;
    }

    public virtual void OnStart()
    {
        foreach (var behavior in Behaviors.Values)
        {
            behavior.Scene = Scene;
            behavior.OnInit();
            behavior.ResetData();
        }
        if (ReadyOrRunningDoBehavior == null) DoBehavior(DefaultBehaviorName, false);
    }

    public virtual void OnAwake() => Clear();

    public virtual void OnUpdate()
    {
        if (Scene == null || !TryStartReady()) return;
        if (RunningBehavior is not { } running)
        {
            DoBehavior(DefaultBehaviorName, false);
            return;
        }

        var isFirst = BattleUtils.LessEqual(running.RunningTime, 0);
        running.RunningTime += FrameDelta;
        if (isFirst && running.IsRunning) running.OnBegin();
        else running.OnUpdate();
    }

    /// <summary>Starts what is queued and gives it its first two steps at once.</summary>
    public virtual void OnPassiveFirstUpdate()
    {
        if (!TryStartReady() || RunningBehavior is not { IsRunning: true } running) return;
        running.OnBegin();
        running.OnUpdate();
    }

    /// <summary>Queues a behaviour in place of the one that waits. Refused: null.</summary>
    public virtual T? DoBehavior<T>(bool isExEnd = false) where T : BaseBehavior => DoBehavior(typeof(T).Name, isExEnd) as T;

    public virtual BaseBehavior? DoBehavior(string? name, bool isExEnd = false)
    {
        if (string.IsNullOrEmpty(name) || !Behaviors.TryGetValue(name, out var behavior)) return null;
        if (ReadyOrRunningDoBehavior is HitStunBehavior && behavior is not (HitStunBehavior or DeadBehavior)) return null;

        ClearReayBehavior(isExEnd);
        behavior.ResetData();
        ReadyDoBehavior = behavior;
        if (MainBehavior) behavior.BindSceneObject.DispatchEvent(ESceneObjectViewEvent.ReadyBehavior, behavior);
        return behavior;
    }

    public virtual void StopBehavior<T>(bool isExEnd) where T : BaseBehavior => StopBehavior(typeof(T).Name, isExEnd);

    public virtual void StopBehavior(string name, bool isExEnd)
    {
        if (RunningBehavior?.Name == name) StopBehavior(isExEnd);
    }

    /// <summary>Also what only waits: the effect that asked for it may end in the frame in which it began.</summary>
    public void Cancel<T>() where T : BaseBehavior
    {
        StopBehavior<T>(false);
        if (ReadyDoBehavior is T) ClearReayBehavior(false);
    }

    public virtual void StopAllBehavior()
    {
        StopBehavior(false);
        ClearReayBehavior(false);
    }

    /// <summary>Drops what is queued.</summary>
    public virtual void ClearReayBehavior(bool isExEnd)
    {
        if (ReadyDoBehavior is not { } ready) return;

        if (ready is RushToNearestFrontBehavior rush) rush.SetSkillData(null);
        else End(ready, isExEnd);
        ReadyDoBehavior = null;
    }

    /// <summary>Ends what runs, unless it is the default behaviour. Its end may queue another one.</summary>
    public virtual bool StopBehavior(bool isExEnd)
    {
        if (RunningBehavior is not { } running || running.Name == DefaultBehaviorName) return false;

        running.EndTime = Scene?.Time ?? 0;
        if (running is RushToNearestFrontBehavior rush)
        {
            rush.SetSkillData(null);
            rush.TargetFighter = null;
        }
        RunningBehavior = null;
        End(running, isExEnd);
        if (MainBehavior) DispatchEvent(ESceneObjectViewEvent.StopBehavior, running);
        return true;
    }

    /// <summary>Ends one passive run; the main machine has none.</summary>
    public virtual bool StopBehavior(BaseBehavior behavior) => false;

    public virtual T? GetBehavior<T>() where T : BaseBehavior => Behaviors.GetValueOrDefault(typeof(T).Name) as T;

    public override void WriteState(StateWriter writer)
    {
        Write(writer, "running", RunningBehavior);
        Write(writer, "ready", ReadyDoBehavior);
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        RunningBehavior?.Dispose();
        Scene = null!;
        RunningBehavior = ReadyDoBehavior = null;
    }

    /// <summary>False: the behaviour that was stopped for the queued one has taken it off the queue.</summary>
    private bool TryStartReady()
    {
        if (ReadyDoBehavior?.OnReady() != true) return true;

        StopBehavior(false);
        if (ReadyDoBehavior is not { } next) return false;

        RunningBehavior = next;
        ReadyDoBehavior = null;
        next.BeginTime = Scene.Time;
        next.RunningTime = 0;
        next.EndTime = -1;
        if (!MainBehavior) return true;

        if (DebugLog) Scene.AddFrameLogNew(Scene.Frame, "SceneObjectBehavior:RunningBehavior:" + next + SkillText(next));
        next.BindSceneObject.DispatchEvent(ESceneObjectViewEvent.DoBehavior, next);
        return true;
    }

    private string SkillText(BaseBehavior behavior) =>
        behavior is SkillBehavior cast ? $"FighterUid:{parent.Uid}skillId:{cast.Data?.Sid}" : "";

    private static void End(BaseBehavior behavior, bool isExEnd)
    {
        if (isExEnd) behavior.OnExEnd();
        else behavior.OnEnd();
    }

    private void Write(StateWriter writer, string name, BaseBehavior? behavior)
    {
        var index = 0;
        foreach (var registered in Behaviors.Values)
        {
            index++;
            if (!ReferenceEquals(registered, behavior)) continue;
            writer.Begin(name, index);
            behavior.WriteState(writer);
            writer.End();
        }
    }
}
