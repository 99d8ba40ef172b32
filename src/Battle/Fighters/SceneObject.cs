using static BattleDef;

/// <summary>
/// Everything that lives in the world of a battle: a uid, a side, a place, a body, states, effects and two behaviour
/// machines. The pool hands some out again as targets that only mark a point; whoever takes one sets its side and summoner.
/// </summary>
public abstract partial class SceneObject : BattleEvent, IObjectPool
{
    /// <summary>What it does: stand, approach, cast, fall, die.</summary>
    public readonly SceneObjectBehavior ObjBehavior;

    /// <summary>Passive casts beside that.</summary>
    public readonly SceneObjectPassiveBehaviors ObjPassiveBehavior;

    public readonly EffectSys Effect;
    public BattleScene Scene = null!; // set when the object enters its world, dropped with it

    /// <summary>The place in the formation, from 1; see <see cref="EBattlePosIndexType"/> for those without one.</summary>
    public int PosIndex;

    public BattleTrans Trans = new();
    public QVVector3d OrginPos;
    public QVVector3d LastAttackPos;
    public Fighter? Master;
    public Fighter? Ghost;

    /// <summary>Who taunts it.</summary>
    public Fighter? EffTauntEnemy;

    /// <summary>The skill whose missile is just hitting it.</summary>
    public SkillData? CurrentMissleSkillData;

    public ETeamType TeamType;
    public double LastDistances;

    /// <summary>The state in which its next approach starts.</summary>
    public RushToNearestFrontBehavior.RushState NextState;

    private const double DefaultSize = 1.5;

    private readonly double mDSize = DefaultSize;
    private readonly double mDGlobalScale = 1;
    private bool dieState;

    protected SceneObject(BaseBehavior[] behaviors, BaseBehavior[] passiveBehaviors)
    {
        Effect = new EffectSys { BindSceneObject = this };
        ObjBehavior = new SceneObjectBehavior(this, true, behaviors);
        ObjPassiveBehavior = new SceneObjectPassiveBehaviors(this, false, passiveBehaviors);
        byDistance = CompareDistance;
    }

    public long Uid { get; private set; }

    /// <summary>Its column in every distance table.</summary>
    public int DistanceIndex { get; private set; }

    /// <summary>The radius of the body.</summary>
    public virtual double Size => mDSize;

    public virtual double GlobalScale => mDGlobalScale;

    /// <summary>How far it moves in one frame.</summary>
    public virtual double FrameSpeed => FrameDelta * 5;

    /// <summary>Where missiles aim.</summary>
    public virtual QVVector3d PointChest => QVVector3d.Zero;

    public virtual bool IsDie
    {
        get => dieState;
        set => dieState = value;
    }

    public string? DefaultBehaviorName
    {
        set => ObjBehavior.DefaultBehaviorName = value;
    }

    public BaseBehavior? RunningBehavior => ObjBehavior.RunningBehavior;

    public BaseBehavior? ReadyDoBehavior => ObjBehavior.ReadyDoBehavior;

    public BaseBehavior? ReadyOrRunningDoBehavior => ObjBehavior.ReadyOrRunningDoBehavior;

    /// <summary>Brings the object into a world, right after it was made.</summary>
    public virtual void Init(BattleScene scene, long uid)
    {
        Uid = uid;
        Scene = scene;
        if (this is Fighter and not VirtualFighter) DistanceIndex = scene.DistanceIndex;
        Effect.Scene = scene;
        InitState();
        StillFrameTime = -1;
        EnmityLst.Clear();
        ObjBehavior.Init(scene);
        ObjPassiveBehavior.Init(scene);
    }

    public virtual void SetData(i_fight_fighter cardMsg, ETeamType eTeamType)
    {
    }

    /// <summary>Begins to take part in the fight, for the first time or once more.</summary>
    public virtual void OnStart() => StartBehaviors();

    public virtual void OnAwake()
    {
        Clear();
        ObjBehavior.OnAwake();
        ObjPassiveBehavior.OnAwake();
    }

    public virtual void OnUpdate()
    {
        if (pauseStill || PauseAIShow) return;

        ObjBehavior.OnUpdate();
        ObjPassiveBehavior.OnUpdate();
    }

    /// <summary>
    /// The message <see cref="ESceneObjectEvent.Die"/> takes the object out of the world, unless its argument is another one.
    /// </summary>
    public override bool OnEvent(int msgId, object[] args)
    {
        if (msgId != (int)ESceneObjectEvent.Die || Scene == null || (args.Length > 0 && !ReferenceEquals(args[0], this))) return true;

        // Nobody would end them later, nor what their ends bring.
        for (var i = 0; i < BattleScene.MaxNesting && Effect.AllEffects.Count > 0; i++) Effect.ClearAll(false);
        Scene.RemoveSceneObject(Uid);
        Scene?.RemoveOneFighterInAllFighter((Fighter)this);
        return true;
    }

    /// <summary>At the end of a battle; who is still casting keeps its effects.</summary>
    public void BattleSettlementClearEffect()
    {
        if (ReadyOrRunningDoBehavior is not (SkillBehavior or PassiveSkillBehavior)) Effect.ClearSettlementEffect();
    }

    public QVVector3d GetForward(double delta) => QVVector3d.Zero;

    public override string ToString() => $"[{GetType().Name}][{TeamType}][{Uid}->{Uid}]";

    public override void WriteState(StateWriter writer)
    {
        writer.Write("uid", Uid);
        writer.Write("side", (long)TeamType);
        writer.Write("place", PosIndex);
        Trans.WriteState(writer);
        writer.Write("dead", dieState);
        writer.Write("pause", pauseStill);
        writer.Write("show", PauseAIShow);
        writer.Write("still time", stillFrameTime);
        writer.Write("still clock", stillFrameRunningTime);
        writer.Write("move", (long)MoveType);
        writer.Write("enemy", Enemy);
        writer.Write("taunt", EffTauntEnemy);
        WriteCounters(writer);
        foreach (var enemy in EnmityLst) writer.Write("enmity", enemy);
        ObjBehavior.WriteState(writer);
        ObjPassiveBehavior.WriteState(writer);
        Effect.WriteState(writer);
    }

    protected void StartBehaviors()
    {
        ObjBehavior.OnStart();
        ObjPassiveBehavior.OnStart();
        ObjBehavior.DoBehavior(ObjBehavior.DefaultBehaviorName, false);
        ObjPassiveBehavior.DoBehavior(ObjBehavior.DefaultBehaviorName, false);
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        ObjBehavior.Dispose();
        ObjPassiveBehavior.Dispose();
        Effect.ClearAll(true);
        Uid = 0;
        Enemy = Ghost = EffTauntEnemy = Master = null;
        ClearDistances();
        CurrentMissleSkillData = null;
        impactFighter = null;
        DropStates();
        PauseClear();
        StillFrameTime = -1;
        EnmityLst.Clear();
        Slaves.Clear();
        SummonCfg = null;
        ForgetEffects();
        LockHpPercent.Clear();
        Scene = null!;
    }
}
