public sealed class EffStealAttribute : BaseEffect
{
    public int StealType;
    public double Percent;
    public double LimitPercent;
    public double ReservePercent;
    public double LimitReservePercent;
    public int[]? PropsType;
    public long[]? LimitValue;
    public long[]? LimitReserveValue;
    public long[]? CurReserveValue;
}
