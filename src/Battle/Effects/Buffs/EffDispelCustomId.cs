public sealed class EffDispelCustomId : BaseEffect
{
    public int[]? CustomIdArr;
}
