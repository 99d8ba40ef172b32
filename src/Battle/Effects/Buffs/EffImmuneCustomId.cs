public sealed class EffImmuneCustomId : BaseEffect
{
    public int[]? CustomIdArr;
    public double Rate;

    public static bool IsImmuneCustomId(EffectSys container, int[]? customId) => false;
}
