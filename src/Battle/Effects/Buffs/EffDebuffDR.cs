public sealed class EffDebuffDR : BaseEffect
{
    public double Rate;

    public static bool IsDebuffDR(EffectSys container) => false;
}
