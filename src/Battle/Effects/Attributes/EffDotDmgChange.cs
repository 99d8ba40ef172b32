public sealed class EffDotDmgChange : BaseEffect
{
    public long DmgChangePercent;
}
