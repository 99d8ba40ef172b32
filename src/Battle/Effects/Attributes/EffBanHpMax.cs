public sealed class EffBanHpMax : BaseEffect
{
    public long BanHpPercent;
}
