/*
 * Passes a share in ten-thousandths from the row's first parameter through Fill to Amount, which
 * PropChangeEffect uses for EffEarthDmgChangePercent and the EffEarthDmgChange trigger state.
 */
using static BattleDef;

public sealed class EffEarthDmgChangeCfg : EffectCfg<EffEarthDmgChange>
{
    public readonly long DmgChangePercent;

    public EffEarthDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffEarthDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}

public sealed class EffEarthDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffEarthDmgChange, EFightProp.EffEarthDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
