public sealed class EffMaxHpChange : BaseEffect
{
    public long AddPercent;
}
