using static BattleDef;

public abstract partial class ChoosingAI
{
    /// <summary>
    /// Decides about the skills that wait. An active pass casts at most one, the most important that can be cast now. A
    /// passive pass starts parallel skills beside whatever is going on and lets urgent ones take the fighter's next turn.
    /// </summary>
    /// <returns>Whether an active cast has begun.</returns>
    public bool DoReadySkill(bool bOnlyPassive, List<SkillData>? curDoPassiveSkills)
    {
        if (ReadySkillList.Count == 0 || BindSceneObject.Mp < 0 || PayingTeam?.Sp < 0) return false;

        SortByPriority(ReadySkillList);
        if (curDoPassiveSkills is { Count: 0 }) return false;

        var pool = Scene.Pool;
        var allowed = curDoPassiveSkills == null ? null : Copy(curDoPassiveSkills, pool);
        var order = Copy(ReadySkillList, pool);
        bool? isCast = null;
        for (var i = 0; i < order.Count && isCast == null; i++)
        {
            var skill = order[i];
            if (!ReadySkillList.Contains(skill) || (bOnlyPassive && !IsForPassivePass(skill, allowed))) continue;
            if (!IsCastable(skill)) ReadySkillList.Remove(skill);
            else if (bOnlyPassive) ReleasePassive(skill);
            else isCast = TryCast(skill);
        }
        pool.Release(order);
        if (allowed != null) pool.Release(allowed);
        return isCast == true;
    }

    /// <summary>Whether a cast is queued or running that is at least as important.</summary>
    protected bool IsHeldBack(SkillData skill) =>
        BindSceneObject.ReadyOrRunningDoBehavior is SkillBehavior { Data: { } running } && PriorityOf(running) <= PriorityOf(skill);

    private static SkillDataList Copy(List<SkillData> skills, BattleObjectPool<IObjectPool> pool)
    {
        var copy = pool.Create<SkillDataList>();
        copy.AddRange(skills);
        return copy;
    }

    private static bool IsForPassivePass(SkillData skill, SkillDataList? allowed) =>
        (allowed == null || allowed.Contains(skill)) && ReleaseModeOf(skill) is not (ESkillType3.Queue2 or ESkillType3.Queue3);

    private bool IsCastable(SkillData skill)
    {
        if (!IsCooledDown(skill) || skill.MPCost > BindSceneObject.Mp || skill.SPCost > PayingTeam?.Sp) return false;

        if (LocksEnemy) LockEnemy(ReleaseModeOf(skill));
        SkillData.AIFilter(BindSceneObject, skill, false, 0, true);
        return HasTargets(skill);
    }

    /// <summary>Each answer but true ends the pass without a cast.</summary>
    private bool TryCast(SkillData skill)
    {
        var mode = ReleaseModeOf(skill);
        var isUrgent = mode is ESkillType3.Queue1 or ESkillType3.Queue4 or ESkillType3.Queue5;
        if (BindSceneObject.ReadyOrRunningDoBehavior is SkillBehavior && (!isUrgent || IsHeldBack(skill))) return false;

        ReadySkillList.Remove(skill);
        if (skill.Cfg is { ConditionBeforeCast: true } && mode is ESkillType3.Queue3 or ESkillType3.Queue7
            && !ConditionGroups.AnyHolds(skill.Conditions, BindSceneObject, skill, skill.WhichTriggerMe, null))
            return false;

        skill.IsDoSkillidTriggerNoCD = false;
        DoSkill(BindSceneObject, skill.Sid);
        return true;
    }

    private void ReleasePassive(SkillData skill)
    {
        switch (ReleaseModeOf(skill))
        {
            case ESkillType3.Queue1 or ESkillType3.Queue4 or ESkillType3.Queue5:
                ReadySkillList.Remove(skill);
                if (!IsHeldBack(skill) && (WillDoSkill == null || PriorityOf(WillDoSkill) > PriorityOf(skill))) WillDoSkill = skill;
                break;
            case ESkillType3.Parallel2 when JudgePassiveSkillState(skill):
                skill.IsDoSkillidTriggerNoCD = false;
                DoPassiveSkill(BindSceneObject, skill.Sid);
                break;
        }
    }
}
