/*
 * Runs one frame of a fighter in a fixed order: MP costs over time, the base update, effects,
 * clocks, the choice of a skill, the death test and the meter. PauseAIStill halts the costs, the
 * clocks and the meter, while effects and the death test go on. RunClocks raises RunningTime,
 * which Think compares with SkillReleaseCD before it lets the AI act. TestDeath turns Hp below 1
 * into IsDie and a DeadBehavior.
 */
using static BattleDef;

public partial class Fighter
{
    /// <summary>The battle time of the last cast.</summary>
    public double LastSkillTime;

    /// <summary>The time on the common cool-down, and its length. It holds back every cast but few kinds.</summary>
    public double RunningTime;

    public double SkillReleaseCD;

    /// <summary>The same for the joint skills of a side.</summary>
    public double GhostSkillRunningTime;

    public double GhostSkillCommonCD;

    /// <summary>When the meter moves next.</summary>
    public double dLXYChangeTime;

    /// <summary>The common cool-down counts as run out: it does not hold back the first cast.</summary>
    public void ResetInitialiseSkillCommonCD()
    {
        LastSkillTime = 0;
        RunningTime = SkillReleaseCD = Data.BaseCfg?.SkillCommonCD ?? 0;
    }

    public override void OnUpdate()
    {
        if (!PauseAIStill && isBeginMPCostOnTime) DoMPCostFrame();
        base.OnUpdate();
        Effect.OnUpdate();
        if (!PauseAIStill) RunClocks();
        if (!IsDie && Data.Cfg != null) Think();
        // Once the battle is over nobody falls any more and the meter stands still.
        if (Data.Cfg == null || Scene.Battle.BattleOver) return;

        TestDeath();
        if (!PauseAIStill) RunMeter();
    }

    private void RunClocks()
    {
        // Without an AI the clocks run at normal speed. A frame of 0.05 at a factor of 1.2 adds
        // 0.06.
        var common = FrameDelta * (AI?.fCdPublicPercent ?? 1);
        RunningTime += common;
        GhostSkillRunningTime += common;
        StillFrameUpdate(FrameDelta * (AI?.fEventFrameAccPercent ?? 1));
        RunClocks(Data.Skills1);
        RunClocks(Data.Skills2);

        // These come after the clocks, so they see cool-downs that include this frame.
        AI?.DoAnyEvent();
        AI?.OnGhostSkillUpdate();
        AI?.OnPetSkillUpdate();
    }

    private void RunClocks(SkillData[] skills)
    {
        var step = FrameDelta * (AI?.fCdSkillPercent ?? 1);
        foreach (var skill in skills)
        {
            var ignoresSpeed = skill.Cfg != null && Array.IndexOf(skill.Cfg.CDControl, CDControlType.IgnoreSkillSpeedPercent) >= 0;
            skill.RunningTime += ignoresSpeed ? FrameDelta * (AI?.fCdSkillPercentIgnoreEff ?? 1) : step;
        }
    }

    private void Think()
    {
        // Runs in still frames too; the rest waits until they are over.
        AI?.OnNoCommonCDUpdate();
        if (PauseAIStill) return;

        AI?.DoWillDoSkill(false);
        // IsTopNoCD lets the AI act before the common cool-down has run out.
        var mayAct = AI?.IsTopNoCD() == true;
        if (!mayAct && !BattleUtils.GreaterEqual(RunningTime, SkillReleaseCD)) return;
        DispatchEvent(ESceneObjectViewEvent.CommonCdOver);
        AI?.OnUpdate();
        EnemyPrev = Enemy;
    }

    private void TestDeath()
    {
        if (Data[EFightProp.Hp] >= 1) return;
        // Both marks are lowered with the refill, else the next deadly loss would not reach Fall.
        if (CannotDie)
        {
            isBeforeDie = false;
            IsKillByEffKill = false;
            AddProp(EFightProp.Hp, Data[EFightProp.MaxHp]);
            return;
        }
        // Already dying: going on would reward the killer again in each frame.
        if (RunningBehavior is DeadBehavior) return;

        IsDie = true;
        ObjBehavior.DoBehavior<DeadBehavior>();
        if (PauseAIStill) StillResume(false);
        StillFrameTime = -1;

        var killer = Scene.GetSceneObject<Fighter>(Data[EFightProp.LastKillAttacker]);
        // The fall of a summon earns no MP. For a kill by a summon, the author that GetAuthor
        // names is paid.
        if (killer == null || UnitType == EUnitType.Summon || BattleStatistics.GetAuthor(killer) is not { } author) return;
        author.AddMp(author.Data.OnKillMPAdd, false, false);
        author.DispatchEvent(ESceneObjectViewEvent.KillChangeMpShow, author.Data.OnKillMPAdd);
    }

    /// <summary>The meter fills step by step; an effect lets it run empty, after which it fills again.</summary>
    private void RunMeter()
    {
        var most = Data[EFightProp.lxy_max];
        // A maximum below 1 means that the fighter has no meter.
        if (most < 1 || !BattleUtils.GreaterEqual(Scene.Time, dLXYChangeTime)) return;

        switch ((ELXYState)Data[EFightProp.LXYState])
        {
            case ELXYState.Increase:
                // The property is the wait until the next point, so a larger lxy_inc fills the
                // meter more slowly.
                dLXYChangeTime = Scene.Time + (Data[EFightProp.lxy_inc] * LongToFloat);
                AddProp(EFightProp.LXY, 1);
                if (Data[EFightProp.LXY] >= most) SetProp(EFightProp.LXY, most, false, null, 0, true, null);
                break;
            case ELXYState.Decrease:
                dLXYChangeTime = Scene.Time + (Data[EFightProp.lxy_dec] * LongToFloat);
                AddProp(EFightProp.LXY, -1);
                if (Data[EFightProp.LXY] > 0) break;
                // Zero lets the first point of the new filling come in the next frame.
                dLXYChangeTime = 0;
                SetProp(EFightProp.LXYState, (long)ELXYState.Increase, false, null, 0, true, null);
                break;
        }
    }
}
