public sealed class EffWaterDmgChange : BaseEffect
{
    public long DmgChangePercent;
}
