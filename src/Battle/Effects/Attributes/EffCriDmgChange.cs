using static BattleDef;

public sealed class EffCriDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffCriDmgChange, EFightProp.EffCriDmgChangePercent)
{
    public long CriDmgPercent;

    protected override long Amount => CriDmgPercent;
}
