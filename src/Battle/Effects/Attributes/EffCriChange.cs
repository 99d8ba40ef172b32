/*
 * Passes a rate in ten-thousandths from the row through Fill to Amount, which PropChangeEffect
 * uses for EffCriRate and the EffCriChange trigger state.
 */
using static BattleDef;

public sealed class EffCriChangeCfg : EffectCfg<EffCriChange>
{
    public readonly long CriRate;

    public EffCriChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        CriRate = TenThousandths(0);
    }

    protected override void Fill(EffCriChange effect) => effect.CriRate = CriRate;
}

public sealed class EffCriChange() : PropChangeEffect(MinusTriggerEffectState.EffCriChange, EFightProp.EffCriRate)
{
    public long CriRate;

    protected override long Amount => CriRate;
}
