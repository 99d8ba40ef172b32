using static BattleDef;

/// <summary>The mind of a fighter on the field. Beside what it chooses like all others, it casts master skills.</summary>
public abstract class CombatAI : ChoosingAI
{
    private List<SkillData> MasterSkillList = [];

    protected override TeamData? PayingTeam => Battle.GetTeamData(BindSceneObject.TeamType);

    /// <summary>Whether casting a master skill by itself depends on the skill mode.</summary>
    protected virtual bool AsksSkillMode => true;

    public List<SkillData> GetMasterSkill() => Pick(cfg => cfg.SkillPos == ESkillType.MasterSkill);

    public override void OnNoCommonCDUpdate() => ScanMasterSkills(AsksSkillMode);

    public override void DoMasterSkill() => ScanMasterSkills(false);

    protected override void CollectSkills()
    {
        base.CollectSkills();
        MasterSkillList = GetMasterSkill();
    }

    protected override void ResetSkills()
    {
        base.ResetSkills();
        InitSkillsList(MasterSkillList);
    }

    /// <summary>Casts at most one. While a still frame holds the battle, only the side that holds it goes on.</summary>
    private void ScanMasterSkills(bool asksSkillMode)
    {
        if (!IsRunning) return;

        for (var i = 0; i < MasterSkillList.Count; i++)
        {
            var skill = MasterSkillList[i];
            if (Battle.IsInStillFrame())
            {
                if (skill.EventFrame is not { Length: > 0 }) continue;
                if (!Battle.IsInStillFrame(BindSceneObject.TeamType)) return;
            }
            if (!IsCooledDown(skill) || skill.MPCost > BindSceneObject.Mp) continue;
            if (asksSkillMode && !JudgeAiUseSkillState(skill)) return;
            if (!JudgeSkillState(skill)) continue;
            if (isRunOrReadySkill(skill.Sid)) return;
            if (BindSceneObject.Data.IsSkillSilent(skill.Sid) || !TryAim(skill)) continue;
            if (IsHeldBack(skill)) return;

            skill.IsDoSkillidTriggerNoCD = false;
            DoSkill(BindSceneObject, skill.Sid);
            return;
        }
    }

    private bool TryAim(SkillData skill)
    {
        LockEnemy(ReleaseModeOf(skill));
        CopySkillFilterData(skill, BindSceneObject);
        if (skill.Conditions is { Length: > 0 } && !ConditionGroups.AnyHolds(skill.Conditions, BindSceneObject, skill, null, null))
            return false;

        skill.EnableTargetPos = false;
        skill.OrginPos = BindSceneObject.Trans.Pos;
        SelectTargets(skill);
        return HasTargets(skill);
    }
}
