using static BattleDef;

public sealed class EffImmuneDispel : BaseEffect
{
    public EImmuneDispelType dispelType;
    public ESkillEffectType[]? effectTypes;
    public EEffectTransType[]? transTypes;
}
