/*
 * Slows public and event speed, but not skill speed, by one share that PropChangeEffect reads as
 * Amount.
 */
using static BattleDef;

public sealed class EffAtkSpeedDecreaseCfg : EffectCfg<EffAtkSpeedDecrease>
{
    public readonly long DecreaseValue;

    public EffAtkSpeedDecreaseCfg(battle_effect_cfg row) : base(row, 1)
    {
        // Only the size counts: -1500 and 1500 in the row both give 1500.
        DecreaseValue = Math.Abs(TenThousandths(0));
    }

    protected override void Fill(EffAtkSpeedDecrease effect) => effect.DecreaseValue = DecreaseValue;
}

public sealed class EffAtkSpeedDecrease() : PropChangeEffect(
    MinusTriggerEffectState.EffAtkSpeedDecrease, EFightProp.EffPublicSpeedDecreasePercent, EFightProp.EffEventSpeedDecreasePercent)
{
    public long DecreaseValue;

    protected override long Amount => DecreaseValue;
}
