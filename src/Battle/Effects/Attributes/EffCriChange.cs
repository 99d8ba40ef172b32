using static BattleDef;

public sealed class EffCriChange() : PropChangeEffect(MinusTriggerEffectState.EffCriChange, EFightProp.EffCriRate)
{
    public long CriRate;

    protected override long Amount => CriRate;
}
