using static BattleDef;

public sealed class EffAtkSpeedDecrease() : PropChangeEffect(
    MinusTriggerEffectState.EffAtkSpeedDecrease, EFightProp.EffPublicSpeedDecreasePercent, EFightProp.EffEventSpeedDecreasePercent)
{
    public long DecreaseValue;

    protected override long Amount => DecreaseValue;
}
