public sealed class EffDamageAttributeChange : BaseEffect
{
    public uint ChangeType;
}
