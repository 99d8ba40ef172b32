using static BattleDef;

public sealed class EffFireDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffFireDmgChange, EFightProp.EffFireDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
