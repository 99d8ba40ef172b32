public sealed class EffAtkChange : BaseEffect
{
    public long AtkPercent;
}
