/*
 * Turns battle events into waiting skills. OnDoPassiveSkill goes through the skills kept for one
 * event, OnDoPassiveSkillAny through those in AnyEventSkillList. Both sift with IsFired, test the
 * skill's conditions, put what passes into ReadySkillList through MakeReady and end with a passive
 * pass of DoReadySkill.
 */
using static BattleDef;

public abstract partial class ChoosingAI
{
    public override void OnDoPassiveSkill(ESkillTriggerTime ev, Fighter? f, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        if (!MayFirePassive) return;

        CurDoPassiveSkillList.Clear();
        var answering = passiveSkillsByEvent.GetValueOrDefault((long)ev);
        // An event without an entry gives null; the comparison is then false and the loop doesn't
        // run.
        for (var i = 0; i < answering?.Count; i++)
        {
            var skill = answering[i];
            if (!IsFired(skill, f, srcSk)) continue;

            CopySkillFilterData(skill, BindSceneObject);
            if (skill.Conditions is { Length: > 0 })
            {
                // Stored before the conditions are tested, and kept even if they fail. TryCast
                // reads it when it tests the conditions again before a cast.
                skill.WhichTriggerMe = srcSk;
                if (!ConditionGroups.AnyHolds(skill.Conditions, BindSceneObject, skill, srcSk, triggerArgData)) continue;
            }
            if (!ReadySkillList.Contains(skill))
            {
                skill.WhichTriggerMeSuccess = srcSk;
                // The event's arguments are kept only for parallel skills.
                if (ReleaseModeOf(skill) == ESkillType3.Parallel2) skill.mTriggerArgData = triggerArgData;
                MakeReady(skill, srcSk);
                CurDoPassiveSkillList.Add(skill);
            }
            TryMinusSkillTriggerUpCount(skill);
        }
        // Only the skills made ready by this event may take part. An empty list ends the pass at
        // once, where null would lift the limit.
        DoReadySkill(true, CurDoPassiveSkillList);
    }

    public override void OnDoPassiveSkillAny(Fighter f, SkillData? srcSk)
    {
        if (!MayFirePassive) return;

        for (var i = 0; i < AnyEventSkillList.Count; i++)
        {
            var skill = AnyEventSkillList[i];
            if (!IsFired(skill, f, srcSk)) continue;

            CopySkillFilterData(skill, BindSceneObject);
            if (skill.Conditions is { Length: > 0 } && !ConditionGroups.AnyHolds(skill.Conditions, BindSceneObject, skill, srcSk, null))
                continue;
            if (!ReadySkillList.Contains(skill)) MakeReady(skill, srcSk);
            TryMinusSkillTriggerUpCount(skill);
        }
        // Null lets skills that were waiting before this event take part too.
        DoReadySkill(true, null);
    }

    /// <summary>Whether an event fires the skill. The order matters: only what passes all else draws for its chance.</summary>
    private bool IsFired(SkillData skill, Fighter? f, SkillData? srcSk)
    {
        if (BattleUtils.Less(skill.RunningTime, skill.SkillCD) || skill.MPCost > BindSceneObject.Mp) return false;
        if (skill.Cfg is not { AI: { } trigger } cfg) return false;
        // A Parallel2 skill may fire again while it runs. Other modes are refused while the skill
        // is chosen for the next turn, queued or running.
        if (cfg.ReleaseMode != ESkillType3.Parallel2 && (ReferenceEquals(skill, WillDoSkill) || isRunOrReadySkill(skill.Sid))) return false;
        // IsConcernedBy stands last because it writes LastTrigger when it agrees; a waiting or
        // silenced skill must not get that far. The tests below may still refuse the skill after
        // that.
        if (ReadySkillList.Contains(skill) || BindSceneObject.Data.IsSkillSilent(skill.Sid) || !IsConcernedBy(f, trigger.trigger_unit))
            return false;

        // A TriggerMax of 0 or less sets no limit; with 2 the skill passes while its count is 0 or
        // 1.
        return (trigger.TriggerMax <= 0 || skill.TriggerCount < trigger.TriggerMax)
            && !(ReferenceEquals(skill, srcSk) && trigger.SelfTriggerIgnore)
            && !(cfg.InStillDisable && Battle.IsInStillFrame())
            && (srcSk == null || SkillData.IsSkillTriggerMax(srcSk, skill))
            && JudgePassiveSkillState(skill)
            && SkillData.IsSkillInTriggerProp(BindSceneObject.Scene, skill.GetFinalTriggerProp());
    }

    /// <summary>Whether the skill answers what happens to this fighter; if so, it is remembered as the last who set one off.</summary>
    private bool IsConcernedBy(Fighter? f, ETriggerUnit[] units)
    {
        // An event that names no fighter concerns nobody, so no skill passes IsFired on it.
        if (f == null) return false;

        var self = BindSceneObject;
        foreach (var unit in units)
        {
            // An enemy needs one attacker and one defender, so a fighter of any other side is
            // none. Units not listed mean this fighter itself.
            var isConcerned = unit switch
            {
                ETriggerUnit.AllOfUs => f.TeamType == self.TeamType,
                ETriggerUnit.AllOfEnemy => (f.TeamType, self.TeamType)
                    is (ETeamType.Attacker, ETeamType.Defender) or (ETeamType.Defender, ETeamType.Attacker),
                ETriggerUnit.OwnOrGhost => ReferenceEquals(f, self.Ghost) || ReferenceEquals(f, self.Master),
                _ => ReferenceEquals(f, self),
            };
            if (!isConcerned) continue;
            self.Data[EFightProp.LastTrigger] = f.Uid;
            return true;
        }
        return false;
    }

    /// <summary>
    /// Targets are chosen when the event comes, before the skill joins the list. The last call
    /// records the pair of skills for the limit that IsFired checks.
    /// </summary>
    private void MakeReady(SkillData skill, SkillData? srcSk)
    {
        SelectTargets(skill);
        ReadySkillList.Add(skill);
        SkillData.AddSkillTriggerMax(srcSk, skill);
    }
}
