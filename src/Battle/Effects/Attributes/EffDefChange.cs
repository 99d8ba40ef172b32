using static BattleDef;

public sealed class EffDefChange() : PropChangeEffect(EFightProp.EffDefPercent)
{
    public long DefPercent;

    protected override long Amount => DefPercent;
}
