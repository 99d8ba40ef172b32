using static BattleDef;

public abstract partial class BaseEffect
{
    public void SetBaseData(battle_effect_cfg cfg, BaseEffect? parent, SkillData? data) { }

    public void SetBaseData(missle_cfg cfg, BaseEffect? parent, SkillData? data) { }

    public void SetBaseData(summon_cfg cfg, BaseEffect? parent, SkillData? data) { }

    public static long[] GetNewAttackProps() => new long[(int)EFightProp.MaxCount];
}
