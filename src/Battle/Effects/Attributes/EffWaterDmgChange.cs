using static BattleDef;

public sealed class EffWaterDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffWaterDmgChange, EFightProp.EffWaterDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
