using static BattleDef;

public sealed class EffDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffDmgChange, EFightProp.EffDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
