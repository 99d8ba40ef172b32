/*
 * Passes a share in ten-thousandths from the row through Fill to Amount, which PropChangeEffect
 * uses for EffAtkPercent; no trigger state is named.
 */
using static BattleDef;

public sealed class EffAtkChangeCfg : EffectCfg<EffAtkChange>
{
    public readonly long AtkPercent;

    public EffAtkChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        AtkPercent = TenThousandths(0);
    }

    protected override void Fill(EffAtkChange effect) => effect.AtkPercent = AtkPercent;
}

public sealed class EffAtkChange() : PropChangeEffect(EFightProp.EffAtkPercent)
{
    public long AtkPercent;

    protected override long Amount => AtkPercent;
}
