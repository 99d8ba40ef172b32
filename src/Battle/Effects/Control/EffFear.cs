public sealed class EffFear : BaseEffect
{
    public double Percent;
}
