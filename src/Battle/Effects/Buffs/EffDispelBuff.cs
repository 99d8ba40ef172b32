public sealed class EffDispelBuff : BaseEffect
{
    public int DispelCount;
}
