public sealed class EffBuffDR : BaseEffect
{
    public double Rate;

    public static bool IsBuffDR(EffectSys container) => false;
}
