/*
 * Passes a share in ten-thousandths from the row through Fill to Amount, which PropChangeEffect
 * uses for BanHpPercent; no trigger state is named.
 */
using static BattleDef;

public sealed class EffBanHpMaxCfg : EffectCfg<EffBanHpMax>
{
    public readonly long BanHpPercent;

    public EffBanHpMaxCfg(battle_effect_cfg row) : base(row, 1)
    {
        BanHpPercent = TenThousandths(0);
    }

    protected override void Fill(EffBanHpMax effect) => effect.BanHpPercent = BanHpPercent;
}

public sealed class EffBanHpMax() : PropChangeEffect(EFightProp.BanHpPercent)
{
    public long BanHpPercent;

    protected override long Amount => BanHpPercent;
}
