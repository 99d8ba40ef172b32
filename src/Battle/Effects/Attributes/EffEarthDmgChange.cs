public sealed class EffEarthDmgChange : BaseEffect
{
    public long DmgChangePercent;
}
