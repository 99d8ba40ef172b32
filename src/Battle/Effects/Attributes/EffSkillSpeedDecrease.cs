using static BattleDef;

public sealed class EffSkillSpeedDecrease() : PropChangeEffect(EFightProp.EffSkillSpeedDecreasePercent)
{
    public long DecreaseValue;

    protected override long Amount => DecreaseValue;
}
