/*
 * Passes a rate in ten-thousandths from the row through Fill to Amount, which PropChangeEffect
 * uses for EffCriDrRate and the EffCriRChange trigger state.
 */
using static BattleDef;

public sealed class EffCriRChangeCfg : EffectCfg<EffCriRChange>
{
    public readonly long CriDrRate;

    public EffCriRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        CriDrRate = TenThousandths(0);
    }

    protected override void Fill(EffCriRChange effect) => effect.CriDrRate = CriDrRate;
}

public sealed class EffCriRChange() : PropChangeEffect(MinusTriggerEffectState.EffCriRChange, EFightProp.EffCriDrRate)
{
    public long CriDrRate;

    protected override long Amount => CriDrRate;
}
