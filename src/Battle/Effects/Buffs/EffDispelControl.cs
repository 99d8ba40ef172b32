public sealed class EffDispelControl : BaseEffect
{
    public int DispelCount;
    public int DispelControlType;
}
