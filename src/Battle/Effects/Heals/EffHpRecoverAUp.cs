/*
 * Heals from the author's maximum hit points: the row gives the percentage and the limit, Fill
 * hands them on, and LimitedHealEffect calls Measure for the base in TakeBeginValues, so later
 * changes do not count.
 */
using static BattleDef;

public sealed class EffHpRecoverAUpCfg : EffectCfg<EffHpRecoverAUp>
{
    public readonly double EffHpPercent;
    public readonly double LimitPercent;

    public EffHpRecoverAUpCfg(battle_effect_cfg row) : base(row, 2)
    {
        EffHpPercent = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffHpRecoverAUp effect)
    {
        effect.EffHpPercent = EffHpPercent;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By the author's maximum.</summary>
public sealed class EffHpRecoverAUp : LimitedHealEffect
{
    protected override long Measure(FighterData author, FighterData bearer) => author[EFightProp.MaxHp];
}
