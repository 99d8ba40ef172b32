/*
 * Applies the rules for a change of hit points and decides whether it kills. ApplyHpRules sends a
 * loss of 1 or more to ApplyLoss and treats the rest as healing. ApplyLoss fires the triggers of a
 * deadly hit, lets LockHp or RefuseToDie rewrite Loss and New in the shared HpChange, and calls
 * Fall if New is still 0 or less. Fall only marks and credits the kill; the dying itself starts in
 * TestDeath, once the Hp property is below 1.
 */
using static BattleDef;

public partial class Fighter
{
    /// <summary>It has been killed and is about to fall: its hit points no longer change.</summary>
    public bool isBeforeDie;

    /// <summary>
    /// While set, the UnDead state does not save the fighter; LockHp still does. TestDeath lowers
    /// it when CannotDie fills the fighter up.
    /// </summary>
    public bool IsKillByEffKill;

    /// <summary>Filled up again in place of dying.</summary>
    public bool CannotDie;

    // By the slot of the skill; Any where nothing fires. The master skill's entry is the one that recorded battles know.
    private static readonly ESkillTriggerTime[] DeadlyTimes =
    [
        ESkillTriggerTime.Any,
        ESkillTriggerTime.DoDeadDamageOfSkillPuTong,
        ESkillTriggerTime.DoDeadDamageOfSkill1,
        ESkillTriggerTime.DoDeadDamageOfSkill2,
        ESkillTriggerTime.DoDeadDamageOfSkill3,
        ESkillTriggerTime.DoDeadDamageOfSkill4,
        ESkillTriggerTime.DoDeadDamageOfSkill5,
        ESkillTriggerTime.DoDeadDamageOfSkill6,
        ESkillTriggerTime.DoDeadDamageOfSkill7,
        ESkillTriggerTime.DoDeadDamageOfSkill8,
        ESkillTriggerTime.DoDeadDamageOfSkill9,
        ESkillTriggerTime.DoDamageOfSkillMaster,
        ESkillTriggerTime.DoDeadDamageOfSkillGhost,
    ];

    /// <summary>
    /// Indexed like DeadlyTimes by the number of the slot, so both must follow the order of
    /// ESkillType.
    /// </summary>
    private static readonly ESkillTriggerTime[] KillTimes =
    [
        ESkillTriggerTime.Any,
        ESkillTriggerTime.KillOfSkillPuTong,
        ESkillTriggerTime.KillOfSkill1,
        ESkillTriggerTime.KillOfSkill2,
        ESkillTriggerTime.KillOfSkill3,
        ESkillTriggerTime.KillOfSkill4,
        ESkillTriggerTime.KillOfSkill5,
        ESkillTriggerTime.KillOfSkill6,
        ESkillTriggerTime.KillOfSkill7,
        ESkillTriggerTime.KillOfSkill8,
        ESkillTriggerTime.KillOfSkill9,
        ESkillTriggerTime.KillOfSkillMaster,
        ESkillTriggerTime.KillOfSkillGhost,
    ];

    public void SetCannotDie(bool state) => CannotDie = state;

    /// <summary>Fires the skills that wait for a kill.</summary>
    public void DispatchKill(Fighter? from, SkillData? data)
    {
        Fire(ESkillTriggerTime.Kill, from, data);
        FireOfSlot(KillTimes, from, data);
    }

    /// <summary>
    /// Edits the change in place; the caller goes on with the New, Loss and IsKill left in it.
    /// </summary>
    private void ApplyHpRules(ref HpChange change, Fighter? from, SkillData? data, bool IsDispatch, bool isSkillCostHp)
    {
        // Healing comes as a negative loss: -50 is reported as 50 recovered. A loss of 0 lands
        // here too and is reported only if New differs from Old.
        if (change.Loss < 1)
        {
            if (from != null && change.Old != change.New)
            {
                Report(EStatisticsEvent.HpRecover, -change.Loss, from, data);
                Report(EStatisticsEvent.ShowHpRecover, Math.Abs(change.Shown), from, data);
            }
        }
        else ApplyLoss(ref change, from, data, IsDispatch, isSkillCostHp);

        // Comes last, so the reports above keep the real damage although the boss is full again.
        if (TeamType == ETeamType.Defender && Data.Cfg is { MonsterType: EUnitType.Boss } && Scene.IsInfiniteHpBossBattle())
            change.New = Data[EFightProp.MaxHp];
    }

    private void ApplyLoss(ref HpChange change, Fighter? from, SkillData? data, bool IsDispatch, bool isSkillCostHp)
    {
        // Reported before the rules below and without overkill: from 100 to -30 counts as 100, not
        // 130. DmgOutReal further down is taken after them, so if a lock raises New to 20 it
        // reports 80.
        if (from != null && !isSkillCostHp) Report(EStatisticsEvent.DmgInReal, change.Old - Math.Max(0, change.New), from, data);

        var current = Data[EFightProp.Hp];
        if (change.Loss >= current)
        {
            if (IsDispatch)
            {
                Fire(ESkillTriggerTime.DoDeadDamage, from, data);
                FireOfSlot(DeadlyTimes, from, data);
                Fire(ESkillTriggerTime.DeadDamage, this, data);
            }
            // Read after the triggers, so a lock that they grant still counts. A locked fighter
            // gets neither the NearDeath trigger nor the rescue by UnDead.
            if (!HasState(EFightState.LockHp)) RefuseToDie(ref change, current, data);
            else LockHp(ref change);
        }
        else if (HasState(EFightState.LockHp)) LockHp(ref change);

        if (from != null) Report(EStatisticsEvent.DmgOutReal, change.Old - Math.Max(0, change.New), from, data);
        // isBeforeDie keeps a further loss from crediting the same kill again.
        if (change.New <= 0 && !isBeforeDie) Fall(ref change, from, data, IsDispatch);
    }

    /// <summary>
    /// NearDeath fires before the state is read, so a skill it sets off can still grant UnDead.
    /// With 80 hit points left and UnDeadRetainHp at 1, Loss becomes 79 and New 1.
    /// </summary>
    private void RefuseToDie(ref HpChange change, long current, SkillData? data)
    {
        Fire(ESkillTriggerTime.NearDeath, this, data);
        if (!HasState(EFightState.UnDead) || IsKillByEffKill) return;

        change.Loss = current - UnDeadRetainHp;
        Effect.MinusTriggerCount(ESkillEffectType.EffUnDead);
        DispatchEvent(ESceneObjectEvent.EffUnDead);
        change.New = UnDeadRetainHp;
    }

    /// <summary>Damage stops at a part of the maximum.</summary>
    private void LockHp(ref HpChange change)
    {
        // Without an entry the damage goes through. Only the first entry counts.
        if (LockHpPercent.Count == 0) return;

        var current = Data[EFightProp.Hp];
        // A lock at the whole maximum or above lets no damage through.
        if (BattleUtils.GreaterEqual(LockHpPercent[0], 1))
        {
            change.New = change.Old;
            change.Loss = current - change.Old;
            Effect.MinusTriggerCount(ESkillEffectType.EffLockHp);
            return;
        }

        // With 0.25 of a maximum of 1000 the level is 250. A hit from 500 to 100 stops at 250 with
        // a loss of 250, one from 500 to 300 passes unchanged, and a fighter already at 200 loses
        // nothing.
        var level = (long)Math.Ceiling(BattleScene.Fixed(LockHpPercent[0] * Data[EFightProp.MaxHp]));
        if (change.Old < level)
        {
            change.New = current;
            Effect.MinusTriggerCount(ESkillEffectType.EffLockHp);
            change.Loss = 0;
        }
        else if (level >= change.New)
        {
            change.Loss = current - level;
            Effect.MinusTriggerCount(ESkillEffectType.EffLockHp);
            change.New = level;
        }
    }

    private void Fall(ref HpChange change, Fighter? from, SkillData? data, bool IsDispatch)
    {
        // Set before the triggers, so damage that they cause cannot bring the fighter to Fall a
        // second time.
        isBeforeDie = true;
        Fire(ESkillTriggerTime.BeforeDie, this, data);
        if (IsDispatch) DispatchKill(from, data);
        // Credited even when IsDispatch is false and the kill triggers stay silent.
        if (from != null) CreditKill(from);
        change.IsKill = true;
    }

    /// <summary>What a summon kills counts for its author; a summon that falls counts only in the long run.</summary>
    public void CreditKill(Fighter from)
    {
        var battle = Scene.Battle;
        var author = from.Summoner == null ? from : battle.GetSlaveAuthor(from.Uid);
        // No credit without an author, nor for a kill on the author's own side.
        if (author == null || author.TeamType == TeamType || battle.GetTeamData(author.TeamType) is not { } team) return;

        // A fallen fighter raises both CurKillCount and KillCount of the team, a fallen summon
        // only KillCount.
        if (Summoner == null)
        {
            team.CurKillCount++;
            author.KillFighterCount++;
            battle.DispatchEvent(EBattleStateView.AddCurKillCount, new KillCount(team.CurKillCount, team.TeamType));
            author.DispatchEvent(ESceneObjectViewEvent.KillFighter, author.KillFighterCount);
        }
        team.KillCount++;
        battle.DispatchEvent(ESceneObjectViewEvent.AddKillCount);
    }

    /// <summary>
    /// Does nothing without a skill, for a slot beyond the table or where the entry is Any.
    /// </summary>
    private void FireOfSlot(ESkillTriggerTime[] times, Fighter? who, SkillData? data)
    {
        if (data != null && (int)data.SkillPos < times.Length && times[(int)data.SkillPos] != ESkillTriggerTime.Any)
            Fire(times[(int)data.SkillPos], who, data);
    }
}
