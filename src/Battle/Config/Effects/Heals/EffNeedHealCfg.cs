/*
 * Makes EffNeedHeal effects from a calculation type, a percentage and a result type. The
 * percentage sits between the two types, so the order in the row matters.
 */
using static BattleDef;

public sealed class EffNeedHealCfg : EffectCfg<EffNeedHeal>
{
    public readonly ENeedHealCalculateType CalculateType;
    public readonly double Percent;
    public readonly ENeedHealResultType ResultType;

    public EffNeedHealCfg(battle_effect_cfg row) : base(row, 3)
    {
        // Cut toward zero and cast unchecked.
        CalculateType = (ENeedHealCalculateType)Whole(0);
        Percent = Plain(1);
        ResultType = (ENeedHealResultType)Whole(2);
    }

    protected override void Fill(EffNeedHeal effect)
    {
        effect.CalculateType = CalculateType;
        effect.Percent = Percent;
        effect.ResultType = ResultType;
    }
}
