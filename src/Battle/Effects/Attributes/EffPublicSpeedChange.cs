/*
 * PropChangeEffect multiplies IncreasePercent, parameter 0 of the row, by the stacks and adds it
 * to the bearer's EffPublicSpeedPercent, with the gate raised until the end takes both back.
 */
using static BattleDef;

public sealed class EffPublicSpeedChangeCfg : EffectCfg<EffPublicSpeedChange>
{
    public readonly long IncreasePercent;

    public EffPublicSpeedChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        IncreasePercent = TenThousandths(0);
    }

    protected override void Fill(EffPublicSpeedChange effect) => effect.IncreasePercent = IncreasePercent;
}

public sealed class EffPublicSpeedChange() : PropChangeEffect(MinusTriggerEffectState.EffPublicSpeedChange, EFightProp.EffPublicSpeedPercent)
{
    public long IncreasePercent;

    protected override long Amount => IncreasePercent;
}
