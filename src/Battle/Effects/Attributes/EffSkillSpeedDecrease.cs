/*
 * Adds to the bearer's EffSkillSpeedDecreasePercent for each stack, without a gate, until the end.
 */
using static BattleDef;

public sealed class EffSkillSpeedDecreaseCfg : EffectCfg<EffSkillSpeedDecrease>
{
    public readonly long DecreaseValue;

    public EffSkillSpeedDecreaseCfg(battle_effect_cfg row) : base(row, 1)
    {
        // Rows may give either sign: -15% and 15% both become a positive decrease.
        DecreaseValue = Math.Abs(TenThousandths(0));
    }

    protected override void Fill(EffSkillSpeedDecrease effect) => effect.DecreaseValue = DecreaseValue;
}

public sealed class EffSkillSpeedDecrease() : PropChangeEffect(EFightProp.EffSkillSpeedDecreasePercent)
{
    public long DecreaseValue;

    protected override long Amount => DecreaseValue;
}
