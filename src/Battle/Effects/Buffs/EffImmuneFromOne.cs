public sealed class EffImmuneFromOne : BaseEffect
{
    public int ImmuneType;
    public int TargetType;
    public int[]? BuffIds;
    public double Rate;

    public static bool IsImmunsFromOne(EffectSys container, BaseEffect effect) => false;
}
