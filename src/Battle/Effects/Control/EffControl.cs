public sealed class EffControl : BaseEffect
{
    public double Percent;
}
