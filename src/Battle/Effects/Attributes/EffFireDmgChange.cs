public sealed class EffFireDmgChange : BaseEffect
{
    public long DmgChangePercent;
}
