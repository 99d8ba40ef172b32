public sealed class EffDefChange : BaseEffect
{
    public long DefPercent;
}
