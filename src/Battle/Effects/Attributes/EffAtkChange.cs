using static BattleDef;

public sealed class EffAtkChange() : PropChangeEffect(EFightProp.EffAtkPercent)
{
    public long AtkPercent;

    protected override long Amount => AtkPercent;
}
