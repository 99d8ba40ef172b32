public sealed class EffCriChange : BaseEffect
{
    public long CriRate;
}
