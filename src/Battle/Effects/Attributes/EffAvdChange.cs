/*
 * Passes a rate in ten-thousandths from the row through Fill to Amount, which PropChangeEffect
 * uses for EffAvdRate and the EffAvdChange trigger state.
 */
using static BattleDef;

public sealed class EffAvdChangeCfg : EffectCfg<EffAvdChange>
{
    public readonly long AvdRate;

    public EffAvdChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        AvdRate = TenThousandths(0);
    }

    protected override void Fill(EffAvdChange effect) => effect.AvdRate = AvdRate;
}

public sealed class EffAvdChange() : PropChangeEffect(MinusTriggerEffectState.EffAvdChange, EFightProp.EffAvdRate)
{
    public long AvdRate;

    protected override long Amount => AvdRate;
}
