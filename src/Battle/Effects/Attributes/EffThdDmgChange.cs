public sealed class EffThdDmgChange : BaseEffect
{
    public long DmgChangePercent;
}
