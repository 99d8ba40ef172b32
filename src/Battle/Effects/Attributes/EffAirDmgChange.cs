using static BattleDef;

public sealed class EffAirDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffAirDmgChange, EFightProp.EffAirDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
