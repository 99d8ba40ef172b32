using static BattleDef;

public sealed class EffDoRecoverPercent() : PropChangeEffect(MinusTriggerEffectState.EffDoRecoverPercent, EFightProp.EffDoHpPercent)
{
    public long EffDoHpPercent;

    protected override long Amount => EffDoHpPercent;
}
