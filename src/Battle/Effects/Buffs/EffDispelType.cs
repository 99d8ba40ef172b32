using static BattleDef;

public sealed class EffDispelType : BaseEffect
{
    public ESkillEffectType[]? BuffEffectTypeArr;
}
