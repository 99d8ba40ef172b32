public abstract class EffBaseDRChange : BaseEffect
{
    public long DrChangePercent;
}
