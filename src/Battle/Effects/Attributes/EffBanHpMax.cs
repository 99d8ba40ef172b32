using static BattleDef;

public sealed class EffBanHpMax() : PropChangeEffect(EFightProp.BanHpPercent)
{
    public long BanHpPercent;

    protected override long Amount => BanHpPercent;
}
