/*
 * Adds to the bearer's EffPublicSpeedDecreasePercent for each stack, with the gate raised, until
 * the end.
 */
using static BattleDef;

public sealed class EffPublicSpeedDecreaseCfg : EffectCfg<EffPublicSpeedDecrease>
{
    public readonly long DecreaseValue;

    public EffPublicSpeedDecreaseCfg(battle_effect_cfg row) : base(row, 1)
    {
        // The amount is kept positive whatever the sign in the row: -20% is stored as 20%.
        DecreaseValue = Math.Abs(TenThousandths(0));
    }

    protected override void Fill(EffPublicSpeedDecrease effect) => effect.DecreaseValue = DecreaseValue;
}

public sealed class EffPublicSpeedDecrease() : PropChangeEffect(
    MinusTriggerEffectState.EffPublicSpeedDecrease, EFightProp.EffPublicSpeedDecreasePercent)
{
    public long DecreaseValue;

    protected override long Amount => DecreaseValue;
}
