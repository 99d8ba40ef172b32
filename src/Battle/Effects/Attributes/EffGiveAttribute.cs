public sealed class EffGiveAttribute : BaseEffect
{
    public double Percent;
    public int[]? PropsType;
}
