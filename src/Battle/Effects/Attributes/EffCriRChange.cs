public sealed class EffCriRChange : BaseEffect
{
    public long CriDrRate;
}
