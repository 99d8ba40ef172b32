using static BattleDef;

public sealed class EffPublicSpeedChange() : PropChangeEffect(MinusTriggerEffectState.EffPublicSpeedChange, EFightProp.EffPublicSpeedPercent)
{
    public long IncreasePercent;

    protected override long Amount => IncreasePercent;
}
