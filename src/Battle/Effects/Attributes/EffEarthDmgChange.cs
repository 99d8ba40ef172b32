using static BattleDef;

public sealed class EffEarthDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffEarthDmgChange, EFightProp.EffEarthDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
