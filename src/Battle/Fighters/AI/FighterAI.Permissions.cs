using static BattleDef;

public abstract partial class FighterAI
{
    private static readonly EFightState[] HardControl = [EFightState.Freeze, EFightState.Dizz, EFightState.Catch, EFightState.Control, EFightState.Fear];

    public bool CheckControllState() => BindSceneObject.HasState(EFightState.Stone, HardControl);

    /// <summary>Whether the fighter's state allows the skill as an active cast.</summary>
    public bool JudgeSkillState(SkillData sk)
    {
        if (sk.Cfg is not { } cfg) return false;
        if (cfg.CastInControl) return true;
        if (CheckControllState()) return false;

        var fighter = BindSceneObject;
        return cfg.SkillBeControl switch
        {
            ESkillControlType.Normal => !fighter.HasState(EFightState.Disarm),
            ESkillControlType.Skill => !fighter.HasState(EFightState.Silent),
            ESkillControlType.MasterSkill => !fighter.HasState(EFightState.Silent, EFightState.BanStunt),
            _ => true,
        };
    }

    /// <summary>Whether it allows the skill as a passive cast.</summary>
    public bool JudgePassiveSkillState(SkillData? sk)
    {
        if (sk?.Cfg is not { } cfg) return false;

        var fighter = BindSceneObject;
        if (cfg.SkillBeControl == ESkillControlType.PassiveSkill && fighter.HasState(EFightState.BanPassive)) return false;
        if (cfg.CastInControl) return true;
        return !CheckControllState()
            && (cfg.SkillBeControl is not (ESkillControlType.Skill or ESkillControlType.MasterSkill) || !fighter.HasState(EFightState.Silent));
    }

    /// <summary>Whether the AI may choose the skill without being told to.</summary>
    public bool JudgeAiUseSkillState(SkillData skill) => skill.Cfg?.SkillPos switch
    {
        ESkillType.MasterSkill => BindSceneObject.HasState(EFightState.ControlByAi)
            || StatusCheck((uint)fighterAiSkillState, (uint)FighterAiSkillState.MasterSkill),
        ESkillType.GhostSkill or ESkillType.PetSkill => true,
        _ => skill.Cfg?.ReleaseMode == ESkillType3.Queue2,
    };

    /// <summary>Whether the skill is being cast, or the fighter is on its way to cast it.</summary>
    public bool isRunOrReadySkill(long skillid) =>
        SkillOf(BindSceneObject.ReadyDoBehavior)?.Sid == skillid || SkillOf(BindSceneObject.RunningBehavior)?.Sid == skillid;

    private static SkillData? SkillOf(BaseBehavior? behavior) => behavior switch
    {
        SkillBehavior cast => cast.Data,
        RushToNearestFrontBehavior rush => rush.Data,
        _ => null,
    };
}
