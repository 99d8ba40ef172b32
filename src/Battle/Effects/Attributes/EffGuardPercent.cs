public sealed class EffGuardPercent : BaseEffect
{
    public long AddPercent;
}
