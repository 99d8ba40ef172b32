/*
 * Passes a share in ten-thousandths from the row's first parameter through Fill to Amount, which
 * PropChangeEffect uses for EffDotDmgChangePercent and the EffDotDmgChange trigger state.
 */
using static BattleDef;

public sealed class EffDotDmgChangeCfg : EffectCfg<EffDotDmgChange>
{
    public readonly long DmgChangePercent;

    public EffDotDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffDotDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}

public sealed class EffDotDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffDotDmgChange, EFightProp.EffDotDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
