public sealed class EffMaxHpChangeEX : BaseEffect
{
    public long AddPercent;
}
