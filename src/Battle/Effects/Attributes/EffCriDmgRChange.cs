public sealed class EffCriDmgRChange : BaseEffect
{
    public long CriDmgRPercent;
}
