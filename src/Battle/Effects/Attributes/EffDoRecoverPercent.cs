public sealed class EffDoRecoverPercent : BaseEffect
{
    public long EffDoHpPercent;
}
