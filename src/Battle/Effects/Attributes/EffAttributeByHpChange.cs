public sealed class EffAttributeByHpChange : BaseEffect
{
    public double HpPercent;
    public int[]? PropsType;
    public double[]? PropsPercent;
}
