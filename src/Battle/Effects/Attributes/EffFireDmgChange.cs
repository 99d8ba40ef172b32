/*
 * Passes a share in ten-thousandths from the row's first parameter through Fill to Amount, which
 * PropChangeEffect uses for EffFireDmgChangePercent and the EffFireDmgChange trigger state.
 */
using static BattleDef;

public sealed class EffFireDmgChangeCfg : EffectCfg<EffFireDmgChange>
{
    public readonly long DmgChangePercent;

    public EffFireDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffFireDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}

public sealed class EffFireDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffFireDmgChange, EFightProp.EffFireDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
