using static BattleDef;

/// <summary>
/// The mind of a side's own fighter. It casts joint and pet skills by orders to itself, one of each kind at a time and in the
/// order of the side's slots. It has no master skills and fights nobody.
/// </summary>
public sealed class VirtualAI : ChoosingAI
{
    private List<SkillData> GhostSkills = [];
    private List<SkillData> PetSkills = [];

    protected override bool LocksEnemy => false;

    private ETeamType Side => BindSceneObject.TeamType;

    /// <summary>Only its own skills; the fighters of the side ask the others.</summary>
    public override void DoAnyEvent() => OnDoPassiveSkillAny(BindSceneObject, null);

    public override void OnGhostSkillUpdate()
    {
        if (BindSceneObject.GhostSkillRunningTime < BindSceneObject.GhostSkillCommonCD) return;

        for (var i = 0; i < GhostSkills.Count; i++)
        {
            var skill = GhostSkills[i];
            var slot = Battle.GetGhostIndex(Side, skill.Sid);
            if (!JudgeAiUseSkillState(skill) || slot < 0 || !Battle.IsFirstOrderGhostSkill(Side, slot)) continue;
            if (Battle.HasWillDoGhostSkill(Side)) return;
            if (!IsCooledDown(skill) || skill.SPCost > teamData?.Sp || !JudgeSkillState(skill)) continue;

            var isAimed = skill.Cfg?.AttackRange is not (EAttackRangeType.NoArea or EAttackRangeType.AllFighter
                or EAttackRangeType.SummonFighter or EAttackRangeType.NormalFighter);
            Order(skill, isAimed);
            Battle.SetWillDoGhostSkill(Side, skill);
            DoNextFrame(static (battle, side) => battle.SetWillDoGhostSkill(side, null));
            return;
        }
    }

    public override void OnPetSkillUpdate()
    {
        for (var i = 0; i < PetSkills.Count; i++)
        {
            var skill = PetSkills[i];
            if (!JudgeAiUseSkillState(skill) || Battle.GetPetIndex(Side, skill.Sid) < 0) continue;
            if (Battle.HasWillDoPetSkill(Side)) return;
            if (!IsCooledDown(skill) || !JudgeSkillState(skill)) continue;

            Order(skill, false);
            Battle.SetWillDoPetSkill(Side, skill);
            DoNextFrame(static (battle, side) => battle.SetWillDoPetSkill(side, null));
            return;
        }
    }

    public List<SkillData> GetGhostSkill() => GetSkillsByType(ESkillType.GhostSkill);

    public List<SkillData> GetPetSkill() => GetSkillsByType(ESkillType.PetSkill);

    public List<SkillData> GetSkillsByType(ESkillType pos) =>
        Pick(cfg => cfg.SkillPos == pos && IsAnswering(cfg) && (pos != ESkillType.GhostSkill || !cfg.PassiveGhost));

    /// <summary>Joint and pet skills too, when their row says so.</summary>
    protected override bool IsPassive(battle_skill_cfg cfg) =>
        cfg.SkillPos != ESkillType.MasterSkill && (cfg.PassiveGhost || !IsTeamOrMasterSlot(cfg)) && IsAnswering(cfg);

    protected override void CollectSkills()
    {
        base.CollectSkills();
        GhostSkills = GetGhostSkill();
        QVUtils.BubbleSort(GhostSkills, (a, b) => Battle.GetGhostIndex(Side, a.Sid).CompareTo(Battle.GetGhostIndex(Side, b.Sid)));
        PetSkills = GetPetSkill();
        QVUtils.BubbleSort(PetSkills, (a, b) => Battle.GetPetIndex(Side, a.Sid).CompareTo(Battle.GetPetIndex(Side, b.Sid)));
    }

    protected override void ResetSkills()
    {
        base.ResetSkills();
        InitSkillsList(GhostSkills);
        InitSkillsList(PetSkills);
    }

    private void Order(SkillData skill, bool isAuto) => Scene.Cmd.PushCmd(new UseSkillCmd
    {
        ExecutorUid = BindSceneObject.Uid,
        SkillSid = skill.Sid,
        IsAuto = isAuto,
    }, 1, false);

    // A method of its own: a closure in the loops above would cost something in every frame.
    private void DoNextFrame(Action<BaseBattle, ETeamType> action)
    {
        var (battle, side) = (Battle, Side);
        Scene.Cmd.PushCmd(new NextFrameDoCmd { callBack = () => action(battle, side) }, 1, false);
    }
}
