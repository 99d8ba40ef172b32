using static BattleDef;

public sealed class EffDotDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffDotDmgChange, EFightProp.EffDotDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
