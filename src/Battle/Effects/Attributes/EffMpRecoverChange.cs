using static BattleDef;

public sealed class EffMpRecoverChange() : PropChangeEffect(MinusTriggerEffectState.EffMpRecoverChange, EFightProp.EffMpRecoverChangePercent)
{
    public long ChangePercent;

    protected override long Amount => ChangePercent;
}
