using static BattleDef;

public sealed class EffCriDmgRChange() : PropChangeEffect(MinusTriggerEffectState.EffCriDmgRChange, EFightProp.EffCriDmgRChangePercent)
{
    public long CriDmgRPercent;

    protected override long Amount => CriDmgRPercent;
}
