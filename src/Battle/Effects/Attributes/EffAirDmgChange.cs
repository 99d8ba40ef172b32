public sealed class EffAirDmgChange : BaseEffect
{
    public long DmgChangePercent;
}
