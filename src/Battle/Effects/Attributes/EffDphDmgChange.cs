/*
 * Passes a share in ten-thousandths from the row's first parameter through Fill to Amount, which
 * PropChangeEffect uses for EffDphDmgChangePercent and the EffDphDmgChange trigger state.
 */
using static BattleDef;

public sealed class EffDphDmgChangeCfg : EffectCfg<EffDphDmgChange>
{
    public readonly long DmgChangePercent;

    public EffDphDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffDphDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}

public sealed class EffDphDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffDphDmgChange, EFightProp.EffDphDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
