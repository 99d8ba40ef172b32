public sealed class EffDispelSign : BaseEffect
{
    public long EffectSID;
    public int ChangeCount;
}
