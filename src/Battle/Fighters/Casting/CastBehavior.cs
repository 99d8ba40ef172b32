using static BattleDef;

/// <summary>
/// One cast: pays for the skill, starts its cool-downs and plays its timeline. What the events of a step set off may end
/// the cast before the step is over, so the steps hold skill and caster themselves.
/// </summary>
public abstract class CastBehavior : BaseBehavior
{
    // By the slot of the skill; Any where nothing fires.
    private static readonly ESkillTriggerTime[] StartTimes =
    [
        ESkillTriggerTime.Any,
        ESkillTriggerTime.StartOfSkillPuTong,
        ESkillTriggerTime.StartOfSkill1,
        ESkillTriggerTime.StartOfSkill2,
        ESkillTriggerTime.StartOfSkill3,
        ESkillTriggerTime.StartOfSkill4,
        ESkillTriggerTime.StartOfSkill5,
        ESkillTriggerTime.StartOfSkill6,
        ESkillTriggerTime.StartOfSkill7,
        ESkillTriggerTime.StartOfSkill8,
        ESkillTriggerTime.StartOfSkill9,
        ESkillTriggerTime.StartOfSkillMaster,
        ESkillTriggerTime.StartOfSkillGhost,
    ];

    private SkillData? mData;

    protected CastBehavior()
    {
        ComboCount = -1;
    }

    /// <summary>The skill being cast. It counts the behaviours that hold it.</summary>
    public SkillData? Data
    {
        get => mData;
        set
        {
            if (ReferenceEquals(mData, value)) return;
            if (value != null) value.Ref++;
            if (mData != null) mData.Ref--;
            mData = value;
        }
    }

    public double Distance { get; private set; }

    /// <summary>The timeline of the current combo step.</summary>
    public TriggerDatas? Trigger { get; private set; }

    public long[]? ViewCfgs { get; private set; }

    /// <summary>Whether the costs of this cast have been paid.</summary>
    public bool ReleaseSuccess { get; protected set; }

    /// <summary>
    /// The step of the combo, -1 between combos. It belongs to the behaviour: after an interrupted cast the next one, of
    /// whatever skill, plays the step that follows.
    /// </summary>
    protected int ComboCount { get; set; }

    public override bool OnEvent(EBehaviorEvent ev, object[] args) => ev == EBehaviorEvent.ChangeSkill;

    public override void ResetData()
    {
        ReleaseSuccess = false;
        mData?.SkillTriggerMax.Clear();
        Data = null;
    }

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        writer.Write("skill", Data?.Sid ?? 0);
        writer.Write("combo", ComboCount);
        writer.Write("paid", ReleaseSuccess);
        if (Data != null) Trigger?.WriteState(writer);
    }

    protected static ESkillTriggerTime StartTimeOf(ESkillType slot) => (int)slot < StartTimes.Length ? StartTimes[(int)slot] : ESkillTriggerTime.Any;

    /// <summary>Takes the next step of the combo and restarts its timeline. False without a skill that has one.</summary>
    protected bool TryPrepare()
    {
        ReleaseSuccess = false;
        if (Data is not { EventFrame.Length: > 0 } data) return false;

        ComboCount++;
        Trigger = BattleUtils.GetIndexOrEnd(data.EventFrame, ComboCount);
        ViewCfgs = data.ViewCfgs;
        Distance = data.Distances;
        return true;
    }

    protected void RestartTimeline()
    {
        var fighter = BindSceneObject as Fighter;
        Trigger?.Reset(fighter, fighter?.AI, Data);
    }

    /// <summary>Pays and starts everything that a paid cast starts. False: the caster cannot pay, and nothing has happened.</summary>
    protected bool TryRelease(SkillData? data)
    {
        var fighter = BindSceneObject as Fighter;
        var battle = Scene.Battle;
        var team = battle.GetTeamData(BindSceneObject.TeamType);
        if (fighter == null || team == null || data?.Cfg is not { } cfg || fighter.Mp < data.MPCost || !fighter.HaveSp(team, data))
        {
            Log.Warning($"[BattleSystem] MP或者SP不足, 终止技能[{data?.Sid}]释放.");
            return false;
        }

        fighter.DoMPCost(data.MPCost, cfg.MPCostOnTime);
        if (data.SkillPos == ESkillType.MasterSkill)
            fighter.Effect.MinusTriggerCount(ESkillEffectType.EffMpCostChange, MinusTriggerEffectState.EffMpCostChange);
        var isSpPaid = PaySp(fighter, team, data);
        if (cfg.TypeCD == ESkillCDType.BeforeSkill) RestartCoolDown(fighter, data, cfg);
        RestartJointCoolDown(fighter, data, cfg);
        data.StorePositionFighter();
        ReleaseSuccess = true;
        if (fighter.Summoner == null && cfg.SkillPos is ESkillType.MasterSkill or ESkillType.GhostSkill && HasStillFrame(fighter)
            && data.EventFrame is { Length: > 0 } steps)
            battle.StillFrameStart(fighter, steps[0].StaticTime, isSpPaid);
        return true;
    }

    /// <summary>The common cool-down of the caster after a cast.</summary>
    protected static void RestartCommonCoolDown(Fighter fighter, ESkillType3 releaseMode)
    {
        if (releaseMode is ESkillType3.None or ESkillType3.Parallel2) return;

        fighter.LastSkillTime = fighter.Scene.Time;
        if (releaseMode == ESkillType3.Queue1) fighter.RunningTime = fighter.SkillReleaseCD;
        else if (releaseMode != ESkillType3.Queue4) fighter.RunningTime = 0;
    }

    /// <summary>All master skills of a fighter cool down together.</summary>
    protected static void RestartCoolDown(Fighter fighter, SkillData data, battle_skill_cfg cfg)
    {
        Restart(fighter, data, data);
        if (cfg.SkillPos != ESkillType.MasterSkill) return;
        foreach (var skill in fighter.Data.Skills1)
        {
            if (skill.SkillPos == ESkillType.MasterSkill) Restart(fighter, skill, data);
        }
    }

    /// <summary>
    /// The common cool-down of the joint skills that a side chooses by itself. It runs in the side's own still frames too, so half
    /// of it is kept for the time behind them: else a long one would be followed by the next for ever.
    /// </summary>
    private static void RestartJointCoolDown(Fighter fighter, SkillData data, battle_skill_cfg cfg)
    {
        if (cfg is not { SkillPos: ESkillType.GhostSkill, PassiveGhost: false }) return;
        var still = data.EventFrame is [var first, ..] ? first.StaticTime : 0;
        fighter.GhostSkillRunningTime = Math.Min(0, (fighter.GhostSkillCommonCD / 2) - still);
    }

    /// <summary>Forgets the targets and triggers of a cast.</summary>
    protected static void ClearCast(SkillData data, BattleScene scene)
    {
        data.TargetUid = 0;
        data.EnableTargetPos = false;
        data.IsDoSkillidTriggerNoCD = false;
        data.lstPositionFighter.Clear();
        data.lstFillterFighter.Clear();
        data.lstVirtualFighter.Clear();
        if (data.Ref <= 1) data.ReturnPoints(scene); // a parallel skill may run twice
        data.SkillTriggerMax.Clear();
        data.WhichTriggerMe = data.WhichTriggerMeSuccess = null;
        data.mTriggerArgData = null;
    }

    protected void LogStep(string step)
    {
        if (DebugLog)
            Scene.AddFrameLogNew(Scene.Frame, $"{step}:BindSceneObjectUid:{BindSceneObject.Uid}" + (Data == null ? "" : $"skillId:{Data.Sid}"));
    }

    /// <summary>A joint skill may have been paid for already, by the partner who casts it too.</summary>
    private static bool PaySp(Fighter fighter, TeamData team, SkillData data)
    {
        var isJoint = data.SkillPos == ESkillType.GhostSkill;
        if (isJoint && fighter.Ghost is { } partner) partner.SpExpand = data.SPCost;

        var isPaid = !isJoint || fighter.SpExpand == 0;
        if (isPaid) team.AddSP(-data.SPCost, false);
        else fighter.SpExpand = 0;
        team.AddSP(data.SPAdd, false);
        return isPaid;
    }

    private static void Restart(Fighter fighter, SkillData skill, SkillData cast)
    {
        skill.LastSkillTime = fighter.Scene.Time;
        skill.TriggerCount++;
        if (cast.IsDoSkillidTriggerNoCD) return;
        skill.RunningTime = 0;
        skill.SkillCD = skill.Cfg?.IntervalCD ?? 0;
    }

    /// <summary>Between players both sides hold the battle still, else only the attackers do.</summary>
    private static bool HasStillFrame(Fighter fighter)
    {
        var scene = fighter.Scene;
        var hasArgument = scene.msgBattleMsgCur != null;
        return (hasArgument && scene.IsPVPBattle()) || ((!hasArgument || !scene.IsNoStillBattle()) && fighter.TeamType == ETeamType.Attacker);
    }
}
