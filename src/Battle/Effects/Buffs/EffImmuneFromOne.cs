public sealed class EffImmuneFromOne : BaseEffect
{
    public int ImmuneType;
    public int TargetType;
    public int[]? BuffIds;
    public double Rate;
}
