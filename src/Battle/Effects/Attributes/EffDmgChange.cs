/*
 * Passes a share in ten-thousandths from the row's first parameter through Fill to Amount, which
 * PropChangeEffect uses for EffDmgChangePercent and the EffDmgChange trigger state.
 */
using static BattleDef;

public sealed class EffDmgChangeCfg : EffectCfg<EffDmgChange>
{
    public readonly long DmgChangePercent;

    public EffDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}

public sealed class EffDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffDmgChange, EFightProp.EffDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
