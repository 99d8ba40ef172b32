public sealed class EffLXYAbsorption : BaseEffect
{
    public double RecoverPercent;
}
