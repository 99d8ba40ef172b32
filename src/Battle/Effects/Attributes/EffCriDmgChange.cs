/*
 * Passes a share in ten-thousandths from the row's first parameter through Fill to Amount, which
 * PropChangeEffect uses for EffCriDmgChangePercent and the EffCriDmgChange trigger state.
 */
using static BattleDef;

public sealed class EffCriDmgChangeCfg : EffectCfg<EffCriDmgChange>
{
    public readonly long CriDmgPercent;

    public EffCriDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        CriDmgPercent = TenThousandths(0);
    }

    protected override void Fill(EffCriDmgChange effect) => effect.CriDmgPercent = CriDmgPercent;
}

public sealed class EffCriDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffCriDmgChange, EFightProp.EffCriDmgChangePercent)
{
    public long CriDmgPercent;

    protected override long Amount => CriDmgPercent;
}
