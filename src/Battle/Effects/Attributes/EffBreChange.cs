public sealed class EffBreChange : BaseEffect
{
    public long BreChangePercent;
}
