using static BattleDef;

public sealed class EffBreChange() : PropChangeEffect(EFightProp.EffBreChangePercent)
{
    public long BreChangePercent;

    protected override long Amount => BreChangePercent;
}
