/*
 * Applies one configured slowdown to the public, event and skill speed decreases at once, by
 * giving PropChangeEffect the same Amount for the three.
 */
using static BattleDef;

public sealed class EffAllSpeedDecreaseCfg : EffectCfg<EffAllSpeedDecrease>
{
    public readonly long DecreaseValue;

    public EffAllSpeedDecreaseCfg(battle_effect_cfg row) : base(row, 1)
    {
        // The sign is dropped, so -2000 and 2000 both slow by 2000.
        DecreaseValue = Math.Abs(TenThousandths(0));
    }

    protected override void Fill(EffAllSpeedDecrease effect) => effect.DecreaseValue = DecreaseValue;
}

public sealed class EffAllSpeedDecrease() : PropChangeEffect(
    EFightProp.EffPublicSpeedDecreasePercent, EFightProp.EffEventSpeedDecreasePercent, EFightProp.EffSkillSpeedDecreasePercent)
{
    public long DecreaseValue;

    protected override long Amount => DecreaseValue;
}
