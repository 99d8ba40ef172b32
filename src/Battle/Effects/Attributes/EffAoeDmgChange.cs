public sealed class EffAoeDmgChange : BaseEffect
{
    public long DmgChangePercent;
}
