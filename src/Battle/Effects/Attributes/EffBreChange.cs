/*
 * Passes a share in ten-thousandths from the row through Fill to Amount, which PropChangeEffect
 * uses for EffBreChangePercent; no trigger state is named.
 */
using static BattleDef;

public sealed class EffBreChangeCfg : EffectCfg<EffBreChange>
{
    public readonly long BreChangePercent;

    public EffBreChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        BreChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffBreChange effect) => effect.BreChangePercent = BreChangePercent;
}

public sealed class EffBreChange() : PropChangeEffect(EFightProp.EffBreChangePercent)
{
    public long BreChangePercent;

    protected override long Amount => BreChangePercent;
}
