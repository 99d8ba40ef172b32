using static BattleDef;

/// <summary>
/// Chooses the skills of one fighter. This layer holds what all kinds share: the speeds of the fighter's clocks, the skill
/// mode, and the ways to start a cast.
/// </summary>
public abstract partial class FighterAI : BaseAI<Fighter>
{
    /// <summary>Seconds between two looks at the ordinary skills.</summary>
    public const double dSkillSlip = 0.15;

    /// <summary>Speed of the common cool-down.</summary>
    public double fCdPublicPercent = 1;

    /// <summary>Speed of the skills' own cool-downs, and of those that ignore effects on it.</summary>
    public double fCdSkillPercent = 1;

    public double fCdSkillPercentIgnoreEff = 1;

    /// <summary>Speed of timelines, still frames and animation.</summary>
    public double fEventFrameAccPercent = 1;

    public BaseBattle Battle = null!; // set by OnStart

    /// <summary>The skill to be cast when the fighter next comes to it.</summary>
    public SkillData? WillDoSkill;

    private static readonly Dictionary<string, Func<FighterAI>> Kinds = new()
    {
        [nameof(AutoAI)] = () => new AutoAI(),
        [nameof(MonsterAI)] = () => new MonsterAI(),
        [nameof(SummonAI)] = () => new SummonAI(),
        [nameof(VirtualAI)] = () => new VirtualAI(),
        [nameof(DebugAI)] = () => new DebugAI(),
    };

    private bool mLastLockEnemy;

    public FighterAiSkillState fighterAiSkillState { get; private set; }

    /// <summary>The kind that a table names; none, and one line in the log, for a name that is no kind.</summary>
    public static FighterAI? Create(string name)
    {
        if (Kinds.TryGetValue(name, out var make)) return make();
        Log.Error($"[FighterAI] there is no AI {name}");
        return null;
    }

    public static bool StatusCheck(uint checkMask, uint needCheckMask) => (checkMask & needCheckMask) == needCheckMask;

    public override void OnStart()
    {
        base.OnStart();
        Battle = Scene.Battle;
        BindSceneObject.RefreshEventFrameAccPercent();
        BindSceneObject.RefreshCdPublicPercent();
        BindSceneObject.RefreshCdSkillPercent();
    }

    public override bool IsTopNoCD() => false;

    public void SetFighterAiSkillState(FighterAiSkillState state) => fighterAiSkillState = state;

    /// <summary>Once a frame: passive skills that react to anything look at this fighter.</summary>
    public virtual void DoAnyEvent() => Battle.StartPassiveSkillAny(BindSceneObject, null);

    public virtual void OnDoPassiveSkillAny(Fighter f, SkillData? srcSk)
    {
    }

    /// <summary>Something has happened to a fighter, which passive skills may answer.</summary>
    public virtual void OnDoPassiveSkill(ESkillTriggerTime ev, Fighter? f, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
    }

    /// <summary>Every frame, whatever the common cool-down says.</summary>
    public virtual void OnNoCommonCDUpdate()
    {
    }

    /// <summary>The player wants the master skill.</summary>
    public virtual void DoMasterSkill()
    {
    }

    public virtual void OnGhostSkillUpdate()
    {
    }

    public virtual void OnPetSkillUpdate()
    {
    }

    public virtual bool IsCanUseCDSkill() =>
        !BindSceneObject.PauseAIShow && BindSceneObject.RunningBehavior is not (CastBehavior or DeadBehavior);

    /// <summary>Makes the fighter pick an enemy, at most once between two updates.</summary>
    public bool LockEnemy(ESkillType3 releaseMode)
    {
        if (mLastLockEnemy) return true;

        mLastLockEnemy = true;
        BindSceneObject.LockEnemy(releaseMode, 0);
        return BindSceneObject.Enemy != null;
    }

    /// <summary>Writes what decides the next choice.</summary>
    public virtual void WriteState(StateWriter writer)
    {
        writer.Write("mode", (long)fighterAiSkillState);
        writer.Write("next skill", WillDoSkill?.Sid ?? 0);
        writer.Write("locked", mLastLockEnemy);
    }

    protected override void BeforeUpdate() => mLastLockEnemy = false;
}
