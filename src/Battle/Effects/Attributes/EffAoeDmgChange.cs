using static BattleDef;

public sealed class EffAoeDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffAoeDmgChange, EFightProp.EffAoeDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
