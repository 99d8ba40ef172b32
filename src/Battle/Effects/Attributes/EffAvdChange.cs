using static BattleDef;

public sealed class EffAvdChange() : PropChangeEffect(MinusTriggerEffectState.EffAvdChange, EFightProp.EffAvdRate)
{
    public long AvdRate;

    protected override long Amount => AvdRate;
}
