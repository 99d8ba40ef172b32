using static BattleDef;

/// <summary>A combatant: numbers, skills and an AI that chooses among them.</summary>
public partial class Fighter : SceneObject
{
    /// <summary>The body of a fighter that only marks a point.</summary>
    public double VirtualSize;

    public int BindIndex;
    public long Sid;

    /// <summary>The uid that the server knows it by.</summary>
    public ulong ServerUid;

    /// <summary>How far it stands ahead of the centre as its side looks, squared; behind it, negative.</summary>
    public double teamDistance = -1000;

    public int SkillFilterTempCount;

    /// <summary>The enemies that it or its summons have killed.</summary>
    public int KillFighterCount;

    public int SkinSid;
    public int SkinIndex;
    public int SoulState;
    public int SoulChainLv;

    /// <summary>The rows of card_skills_cfg that it was made with.</summary>
    public List<ulong> OrignSkills = [];

    public FighterData Data = null!; // made by Init, dropped by disposal; only a fighter that marks a point lives without
    public EUnitType UnitType;
    public FighterAI? AI;

    /// <summary>How often it has found an enemy.</summary>
    public uint FightTimes;

    /// <summary>Which point it marks for a skill, if any.</summary>
    public EVirtualUnitType VirtualType;

    public EffWall? VirtualWall;
    public SkillData? SuperData;

    private const double LeastPace = 0.1;

    private int mGears = 1;

    public Fighter() : base(
        [
            new IdleBehavior(),
            new RushToNearestFrontBehavior(),
            new DeadBehavior(),
            new SkillBehavior(),
            new HitStunBehavior(),
            new DownBehavior(),
            new RebornBehavior(),
            new RushAwayBehavior(),
        ],
        [new SkillBehavior()])
    {
        DefaultBehaviorName = nameof(IdleBehavior);
    }

    public int Gears
    {
        get => mGears;
        set
        {
            mGears = value;
            DispatchEvent(ESceneObjectEvent.Gears);
        }
    }

    public override double Size => Data?.Size ?? base.Size;

    public override double GlobalScale => Data?.GlobalScale ?? base.GlobalScale;

    public override QVVector3d PointChest => Data?.PointChest ?? QVVector3d.Zero;

    /// <summary>Who is slowed crawls at least; only who has no speed at all gets an ordinary one.</summary>
    public override double FrameSpeed
    {
        get
        {
            var step = 0.0;
            if (Data != null)
            {
                var change = Data[EFightProp.EffMoveSpeedChange] - Data[EFightProp.EffMoveSpeedDecreasePercent];
                step = Math.Max((change * LongToFloat) + 1, LeastPace) * Data[EFightProp.Speed] * FrameDelta;
            }
            return BattleScene.Fixed(BattleUtils.LessEqual(step, Millesimal) ? FrameDelta * 5 : step);
        }
    }

    /// <summary>Also without hit points, before it has begun to die.</summary>
    public override bool IsDie
    {
        get => base.IsDie || Data?[EFightProp.Hp] < 1;
        set => base.IsDie = value;
    }

    public override void Init(BattleScene scene, long uid)
    {
        base.Init(scene, uid);
        Data = new FighterData(uid, this);
        Sid = Data.Sid;
        VirtualType = EVirtualUnitType.None;
        VirtualWall = null;
    }

    public override void OnStart()
    {
        minAttackDis = Data.skills1MinDistance;
        if (Data.Cfg is { ImmuneState.Length: > 0 } cfg)
        {
            Effect.ImmuneState = [.. cfg.ImmuneState];
            QVUtils.BubbleSort(Effect.ImmuneState, (a, b) => a.CompareTo(b));
        }
        PauseClear();
        StartBehaviors();
    }

    /// <summary>Gives it a mind in a skill mode, or takes it away.</summary>
    public virtual FighterAI? SetAI(FighterAI? ai, FighterAiSkillState state)
    {
        AI = ai;
        if (ai == null) return null;

        ai.Scene = Scene;
        ai.BindSceneObject = this;
        ai.SetFighterAiSkillState(state);
        ai.OnStart();
        return ai;
    }

    /// <summary>
    /// Brings it back with full hit points; the rest happens in the next frame. It can be hurt, and die, again.
    /// </summary>
    public void Reborn()
    {
        isBeforeDie = false;
        IsKillByEffKill = false;
        IsDie = false;
        Data[EFightProp.Hp] = Data[EFightProp.MaxHp];
        ObjBehavior.DoBehavior<RebornBehavior>();
    }

    public override string ToString() => $"{base.ToString()}[Sid:{Data?.Sid}]";

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        writer.Write("mp", mMp);
        writer.Write("drain", MPCostOnTimePerFrameReal);
        writer.Write("joint sp", SpExpand);
        writer.Write("last cast", LastSkillTime);
        writer.Write("common time", RunningTime);
        writer.Write("common cool-down", SkillReleaseCD);
        writer.Write("joint time", GhostSkillRunningTime);
        writer.Write("meter", dLXYChangeTime);
        writer.Write("dying", isBeforeDie);
        writer.Write("kills", KillFighterCount);
        Data?.WriteState(writer);
        AI?.WriteState(writer);
    }

    protected override void OnDispose()
    {
        var scene = Scene;
        AI?.Clear();
        AI = null;
        SkinSid = SkinIndex = 0;
        VirtualType = EVirtualUnitType.None;
        VirtualSize = 0;
        VirtualWall = null;
        base.OnDispose();
        Data?.Dispose(scene);
        Data = null!;
    }
}
