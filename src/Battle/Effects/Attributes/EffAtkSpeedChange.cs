/*
 * Passes one share in ten-thousandths from the row to PropChangeEffect, which uses the same Amount
 * for public and event speed; skill speed is not among its properties.
 */
using static BattleDef;

public sealed class EffAtkSpeedChangeCfg : EffectCfg<EffAtkSpeedChange>
{
    public readonly long IncreasePercent;

    public EffAtkSpeedChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        IncreasePercent = TenThousandths(0);
    }

    protected override void Fill(EffAtkSpeedChange effect) => effect.IncreasePercent = IncreasePercent;
}

public sealed class EffAtkSpeedChange() : PropChangeEffect(
    MinusTriggerEffectState.EffAtkSpeedChange, EFightProp.EffPublicSpeedPercent, EFightProp.EffEventSpeedPercent)
{
    public long IncreasePercent;

    protected override long Amount => IncreasePercent;
}
