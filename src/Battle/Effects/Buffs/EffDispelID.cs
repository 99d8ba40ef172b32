public sealed class EffDispelID : BaseEffect
{
    public long[]? BuffSid;
}
