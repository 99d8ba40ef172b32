/*
 * Loads a rate, a rebound type and its list for an EffReboundBuff, reusing EImmuneDispelType to
 * say how the list is read.
 */
using static BattleDef;

public sealed class EffReboundBuffCfg : EffectCfg<EffReboundBuff>
{
    public readonly EImmuneDispelType reboundType;
    public readonly ESkillEffectType[]? effectTypes;
    public readonly EEffectTransType[]? transTypes;
    public readonly double Rate;

    public EffReboundBuffCfg(battle_effect_cfg row) : base(row, 3)
    {
        reboundType = (EImmuneDispelType)Whole(1);
        // The list starts at parameter 2, after rate and type. Types other than these two leave
        // both arrays null.
        effectTypes = reboundType == EImmuneDispelType.EffectType ? ListFrom(2, value => (ESkillEffectType)value) : null;
        transTypes = reboundType == EImmuneDispelType.SubtractAddControl ? ListFrom(2, value => (EEffectTransType)value) : null;
        Rate = Plain(0);
    }

    protected override void Fill(EffReboundBuff effect)
    {
        effect.reboundType = reboundType;
        effect.effectTypes = effectTypes;
        effect.transTypes = transTypes;
        effect.Rate = Rate;
    }
}
