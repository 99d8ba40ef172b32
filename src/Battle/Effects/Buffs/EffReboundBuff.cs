using static BattleDef;

public sealed class EffReboundBuff : BaseEffect
{
    public EImmuneDispelType reboundType;
    public ESkillEffectType[]? effectTypes;
    public EEffectTransType[]? transTypes;
    public double Rate;

    public bool TryDoRebound(BaseEffect effect) => false;
}
