public sealed class EffCriDmgChange : BaseEffect
{
    public long CriDmgPercent;
}
