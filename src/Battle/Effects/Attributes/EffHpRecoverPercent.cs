public sealed class EffHpRecoverPercent : BaseEffect
{
    public long EffHpPercent;
}
