public sealed class EffDmgChange : BaseEffect
{
    public long DmgChangePercent;
}
