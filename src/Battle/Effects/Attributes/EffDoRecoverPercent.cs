/*
 * Passes a share in ten-thousandths from the row's first parameter through Fill to Amount, which
 * PropChangeEffect uses for EffDoHpPercent and the EffDoRecoverPercent trigger state.
 */
using static BattleDef;

public sealed class EffDoRecoverPercentCfg : EffectCfg<EffDoRecoverPercent>
{
    public readonly long EffDoHpPercent;

    public EffDoRecoverPercentCfg(battle_effect_cfg row) : base(row, 1)
    {
        EffDoHpPercent = TenThousandths(0);
    }

    protected override void Fill(EffDoRecoverPercent effect) => effect.EffDoHpPercent = EffDoHpPercent;
}

public sealed class EffDoRecoverPercent() : PropChangeEffect(MinusTriggerEffectState.EffDoRecoverPercent, EFightProp.EffDoHpPercent)
{
    public long EffDoHpPercent;

    protected override long Amount => EffDoHpPercent;
}
