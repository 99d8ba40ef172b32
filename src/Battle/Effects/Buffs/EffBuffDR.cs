public sealed class EffBuffDR : BaseEffect
{
    public double Rate;
}
