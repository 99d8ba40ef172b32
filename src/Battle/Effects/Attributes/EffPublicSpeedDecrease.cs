using static BattleDef;

public sealed class EffPublicSpeedDecrease() : PropChangeEffect(
    MinusTriggerEffectState.EffPublicSpeedDecrease, EFightProp.EffPublicSpeedDecreasePercent)
{
    public long DecreaseValue;

    protected override long Amount => DecreaseValue;
}
