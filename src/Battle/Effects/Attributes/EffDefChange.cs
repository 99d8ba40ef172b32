/*
 * Passes a share in ten-thousandths from the row through Fill to Amount, which PropChangeEffect
 * uses for EffDefPercent; no trigger state is named.
 */
using static BattleDef;

public sealed class EffDefChangeCfg : EffectCfg<EffDefChange>
{
    public readonly long DefPercent;

    public EffDefChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DefPercent = TenThousandths(0);
    }

    protected override void Fill(EffDefChange effect) => effect.DefPercent = DefPercent;
}

public sealed class EffDefChange() : PropChangeEffect(EFightProp.EffDefPercent)
{
    public long DefPercent;

    protected override long Amount => DefPercent;
}
