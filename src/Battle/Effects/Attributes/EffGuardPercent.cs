using static BattleDef;

public sealed class EffGuardPercent() : PropChangeEffect(MinusTriggerEffectState.EffGuardPercent, EFightProp.EffAddGuardPercent)
{
    public long AddPercent;

    protected override long Amount => AddPercent;
}
