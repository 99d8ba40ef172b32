public sealed class EffAvdChange : BaseEffect
{
    public long AvdRate;
}
