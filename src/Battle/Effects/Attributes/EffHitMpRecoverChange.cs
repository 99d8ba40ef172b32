using static BattleDef;

public sealed class EffHitMpRecoverChange() : PropChangeEffect(MinusTriggerEffectState.EffHitMpRecoverChange, EFightProp.EffHitMpRecoverPercent)
{
    public long Percent;

    protected override long Amount => Percent;
}
