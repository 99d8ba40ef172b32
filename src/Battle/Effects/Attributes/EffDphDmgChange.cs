public sealed class EffDphDmgChange : BaseEffect
{
    public long DmgChangePercent;
}
