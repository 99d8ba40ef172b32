using static BattleDef;

public sealed class EffDphDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffDphDmgChange, EFightProp.EffDphDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
