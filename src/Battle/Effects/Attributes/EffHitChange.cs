using static BattleDef;

public sealed class EffHitChange() : PropChangeEffect(MinusTriggerEffectState.EffHitChange, EFightProp.EffHitRate)
{
    public long HitRate;

    protected override long Amount => HitRate;
}
