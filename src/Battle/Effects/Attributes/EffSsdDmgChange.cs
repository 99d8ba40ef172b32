public sealed class EffSsdDmgChange : BaseEffect
{
    public long DmgChangePercent;
}
