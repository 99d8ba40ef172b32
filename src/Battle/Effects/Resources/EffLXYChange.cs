public sealed class EffLXYChange : BaseEffect
{
    public long RecoverCount;
}
