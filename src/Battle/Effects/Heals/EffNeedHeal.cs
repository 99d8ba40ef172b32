/*
 * Holds an amount of healing in LimitValue, set when the effect begins. Block only reads it to
 * tell how much of a heal is swallowed, while Collect lowers it by the whole heal, so asking Block
 * after Collect gives another answer than before.
 */
using static BattleDef;

public sealed class EffNeedHealCfg : EffectCfg<EffNeedHeal>
{
    public readonly ENeedHealCalculateType CalculateType;
    public readonly double Percent;
    public readonly ENeedHealResultType ResultType;

    public EffNeedHealCfg(battle_effect_cfg row) : base(row, 3)
    {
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

/// <summary>The bearer needs so much healing before any of it helps.</summary>
public sealed class EffNeedHeal : BaseEffect
{
    public ENeedHealCalculateType CalculateType;
    public double Percent;
    public ENeedHealResultType ResultType;
    private long LimitValue;

    /// <summary>
    /// A missing fighter or any other CalculateType gives 0. A Percent of 0.5 and a maximum of 1001
    /// make 500.5, which is cut to 500.
    /// </summary>
    public override void OnBegin() => LimitValue = (long)(Percent * (CalculateType switch
    {
        ENeedHealCalculateType.DefenderMapHp => Bearer?.Data[EFightProp.MaxHp],
        ENeedHealCalculateType.AttackerAtk => Attack?.Data[EFightProp.Atk],
        _ => null,
    } ?? 0));

    public override void OnEnd() => Attack = null;

    /// <summary>What it takes from a heal.</summary>
    public long Block(long addValue) => ResultType == ENeedHealResultType.Block ? Math.Min(LimitValue, addValue) : 0;

    /// <summary>Counts the whole heal; returns what is still needed.</summary>
    public long Collect(long addValue) => LimitValue -= addValue;
}
