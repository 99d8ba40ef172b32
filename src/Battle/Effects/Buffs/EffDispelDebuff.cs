public sealed class EffDispelDebuff : BaseEffect
{
    public int DispelCount;
}
