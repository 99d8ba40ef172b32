/*
 * Passes a share in ten-thousandths from the row's first parameter through Fill to Amount, which
 * PropChangeEffect uses for EffCriDmgRChangePercent and the EffCriDmgRChange trigger state.
 */
using static BattleDef;

public sealed class EffCriDmgRChangeCfg : EffectCfg<EffCriDmgRChange>
{
    public readonly long CriDmgRPercent;

    public EffCriDmgRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        CriDmgRPercent = TenThousandths(0);
    }

    protected override void Fill(EffCriDmgRChange effect) => effect.CriDmgRPercent = CriDmgRPercent;
}

public sealed class EffCriDmgRChange() : PropChangeEffect(MinusTriggerEffectState.EffCriDmgRChange, EFightProp.EffCriDmgRChangePercent)
{
    public long CriDmgRPercent;

    protected override long Amount => CriDmgRPercent;
}
