/*
 * Plays an active cast in step with its parent machine. OnReady takes the combo step and resets
 * the timeline, OnBegin pays and fires the start trigger, and OnUpdate plays the timeline until it
 * is over and then asks the parent to stop. OnEnd and OnExEnd both lead to End, which settles
 * cool-downs and MP, clears the cast and announces it. ReleaseSuccess, set when the costs are
 * paid, decides whether End settles and announces at all.
 */
using static BattleDef;

/// <summary>An active cast, on the caster's main machine.</summary>
public sealed class SkillBehavior : CastBehavior
{
    /// <summary>
    /// Indexed by the number of the skill's slot, so the entries must keep the order of ESkillType.
    /// Any fires nothing.
    /// </summary>
    private static readonly ESkillTriggerTime[] ReleaseTimes =
    [
        ESkillTriggerTime.Any,
        ESkillTriggerTime.ReleaseOfSkillPuTong,
        ESkillTriggerTime.ReleaseOfSkill1,
        ESkillTriggerTime.ReleaseOfSkill2,
        ESkillTriggerTime.ReleaseOfSkill3,
        ESkillTriggerTime.ReleaseOfSkill4,
        ESkillTriggerTime.ReleaseOfSkill5,
        ESkillTriggerTime.ReleaseOfSkill6,
        ESkillTriggerTime.ReleaseOfSkill7,
        ESkillTriggerTime.ReleaseOfSkill8,
        ESkillTriggerTime.ReleaseOfSkill9,
        ESkillTriggerTime.ReleaseOfSkillMaster,
        ESkillTriggerTime.ReleaseOfSkillGhost,
    ];

    /// <summary>
    /// Set by OnReady and lowered only by ResetData. It keeps OnBegin from preparing twice, which
    /// would skip a combo step: from -1 one call gives step 0, a second would give step 1.
    /// </summary>
    private bool isPrepared;

    public override void ResetData()
    {
        base.ResetData();
        isPrepared = false;
    }

    /// <summary>Without a skill it leaves the queue, where it would stand in the way of every other cast.</summary>
    public override bool OnReady()
    {
        if (!TryPrepare())
        {
            parent.ClearReayBehavior(false);
            return false;
        }

        // Distance is set by TryPrepare, so this cannot move above it.
        BindSceneObject.LastDistances = Distance;
        RestartTimeline();
        return isPrepared = true;
    }

    /// <summary>A cast that cannot be paid still plays its timeline, without costs, cool-down and events.</summary>
    public override void OnBegin()
    {
        // The end of the last behaviour may put a cast in the place of what was to start; nobody has asked that one.
        if (!isPrepared && !OnReady())
        {
            parent.StopBehavior(false);
            return;
        }
        LogStep("SkillBehavior");
        var (data, self) = (Data, BindSceneObject);
        if (!TryRelease(data) || data == null) return;

        var start = StartTimeOf(data.SkillPos);
        if (start != ESkillTriggerTime.Any) Scene.Battle.StartPassiveSkill(start, self as Fighter, data, null);
    }

    public override void OnUpdate()
    {
        if (Trigger == null) return;

        // Tested before the update, so the cast ends one update after its timeline has run out.
        // Only this way out sets the combo back to -1; a cast interrupted at step 0 leaves the
        // next one to play step 1.
        if (Trigger.IsSkillOver)
        {
            ComboCount = -1;
            parent.StopBehavior(false);
        }
        else Trigger.OnUpdate(BindSceneObject, Distance, Data);
    }

    public override void OnEnd()
    {
        LogStep("SkillBehavior.End");
        End(false);
    }

    /// <summary>
    /// A broken cast fires no release trigger, and its speed counts are spared if it ends within
    /// its first frame.
    /// </summary>
    public override void OnExEnd() => End(true);

    /// <summary>Uses up speed effects that last for a number of casts. A cast broken off in its first frame does not count.</summary>
    internal void DoPublicSpeedMinusTriggerCount(Fighter f, bool checkRunningTime)
    {
        if (checkRunningTime && BattleUtils.LessEqual(RunningTime, FrameDelta)) return;
        f.Effect.MinusTriggerCount(ESkillEffectType.EffPublicSpeedChange, MinusTriggerEffectState.EffPublicSpeedChange);
        f.Effect.MinusTriggerCount(ESkillEffectType.EffPublicSpeedDecrease, MinusTriggerEffectState.EffPublicSpeedDecrease);
    }

    /// <summary>
    /// The same rule for attack speed, which Settle applies to more release modes than the one
    /// above.
    /// </summary>
    internal void DoAtkSpeedMinusTriggerCount(Fighter f, bool checkRunningTime)
    {
        if (checkRunningTime && BattleUtils.LessEqual(RunningTime, FrameDelta)) return;
        f.Effect.MinusTriggerCount(ESkillEffectType.EffAtkSpeedChange, MinusTriggerEffectState.EffAtkSpeedChange);
        f.Effect.MinusTriggerCount(ESkillEffectType.EffAtkSpeedDecrease, MinusTriggerEffectState.EffAtkSpeedDecrease);
    }

    private void End(bool isBroken)
    {
        var (data, self, isReleased) = (Data, BindSceneObject, ReleaseSuccess);
        if (data != null)
        {
            if (isReleased && self is Fighter fighter && data.Cfg is { } cfg) Settle(fighter, data, cfg, isBroken);
            ClearCast(data, self.Scene);
        }
        // What the end has set off may already have queued the next cast.
        if (ReferenceEquals(Data, data)) Data = null;
        // An unpaid cast is cleared like any other but ends in silence.
        if (!isReleased || data == null) return;

        // Lowered before the events go out, so that an End reached from them does not take this
        // cast as paid again.
        ReleaseSuccess = false;
        self.Effect.ClearEffectLastType(EffectLastType.SkillOver);
        Announce(self, data, isBroken);
        self.DispatchEvent(ESceneObjectViewEvent.SkillEnd, new FighterSkill(self, data));
    }

    /// <summary>
    /// The release mode decides what is used up: Queue2 and Queue3 count against both attack and
    /// public speed effects, Queue1 only against attack speed, None and Parallel2 against neither.
    /// </summary>
    private void Settle(Fighter fighter, SkillData data, battle_skill_cfg cfg, bool isBroken)
    {
        RestartCommonCoolDown(fighter, cfg.ReleaseMode);
        if (cfg.ReleaseMode is not (ESkillType3.None or ESkillType3.Parallel2)) DoAtkSpeedMinusTriggerCount(fighter, isBroken);
        if (cfg.ReleaseMode is ESkillType3.Queue2 or ESkillType3.Queue3) DoPublicSpeedMinusTriggerCount(fighter, isBroken);
        // Skills of type BeforeSkill have restarted theirs in TryRelease, when they were paid;
        // these cool down from the end of the cast.
        if (cfg.TypeCD == ESkillCDType.AfterSklill) RestartCoolDown(fighter, data, cfg);
        if (Trigger is { IsAddMp: true }) fighter.AddMp(data.MPAdd, false, false);
    }

    private static void Announce(SceneObject self, SkillData data, bool isBroken)
    {
        var battle = self.Scene.Battle;
        var isMaster = data.SkillPos == ESkillType.MasterSkill;
        if (isMaster)
        {
            if (battle.IsInStillFrame())
            {
                self.StillFrameTime = 0;
                self.StillPauseExceptMissle();
            }
            data.MasterSkillStillFlag = false;
        }
        // A slot beyond the table counts as Any.
        var release = (int)data.SkillPos < ReleaseTimes.Length ? ReleaseTimes[(int)data.SkillPos] : ESkillTriggerTime.Any;
        if (!isBroken && release != ESkillTriggerTime.Any) battle.StartPassiveSkill(release, self as Fighter, data, null);
        // Unlike the release trigger above, this goes out for a broken master skill too.
        if (isMaster) battle.DispatchEvent(EBattleState.ReleaseOfSkillMaster, new FighterSkill(self, data));
    }
}
