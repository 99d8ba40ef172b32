using static BattleDef;

public sealed class EffAtkSpeedChange() : PropChangeEffect(
    MinusTriggerEffectState.EffAtkSpeedChange, EFightProp.EffPublicSpeedPercent, EFightProp.EffEventSpeedPercent)
{
    public long IncreasePercent;

    protected override long Amount => IncreasePercent;
}
