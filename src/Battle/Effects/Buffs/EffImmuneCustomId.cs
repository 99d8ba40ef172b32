public sealed class EffImmuneCustomId : BaseEffect
{
    public int[]? CustomIdArr;
    public double Rate;
}
