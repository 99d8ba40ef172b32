public sealed class EffDebuffDR : BaseEffect
{
    public double Rate;
}
