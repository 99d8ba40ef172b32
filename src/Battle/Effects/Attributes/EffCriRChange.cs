using static BattleDef;

public sealed class EffCriRChange() : PropChangeEffect(MinusTriggerEffectState.EffCriRChange, EFightProp.EffCriDrRate)
{
    public long CriDrRate;

    protected override long Amount => CriDrRate;
}
