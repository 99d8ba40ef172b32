using static BattleDef;

public sealed class EffHpRecoverPercent() : PropChangeEffect(MinusTriggerEffectState.EffHpRecoverPercent, EFightProp.EffHpPercent)
{
    public long EffHpPercent;

    protected override long Amount => EffHpPercent;
}
