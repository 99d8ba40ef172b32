using static BattleDef;

public sealed class EffSsdDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffSsdDmgChange, EFightProp.EffSsdDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
