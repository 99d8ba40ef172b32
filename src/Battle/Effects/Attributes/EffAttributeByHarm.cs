using static BattleDef;

public sealed class EffAttributeByHarm : BaseEffect
{
    public EHarmType HarmType;
    public double HarmPercent;
    public int[]? PropsType;
    public double[]? PropsPercent;
    public double[]? PropsPercentLimit;
}
