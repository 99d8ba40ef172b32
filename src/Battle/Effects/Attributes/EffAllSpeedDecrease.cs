using static BattleDef;

public sealed class EffAllSpeedDecrease() : PropChangeEffect(
    EFightProp.EffPublicSpeedDecreasePercent, EFightProp.EffEventSpeedDecreasePercent, EFightProp.EffSkillSpeedDecreasePercent)
{
    public long DecreaseValue;

    protected override long Amount => DecreaseValue;
}
