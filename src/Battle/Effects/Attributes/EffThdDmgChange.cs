using static BattleDef;

public sealed class EffThdDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffThdDmgChange, EFightProp.EffThdDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
