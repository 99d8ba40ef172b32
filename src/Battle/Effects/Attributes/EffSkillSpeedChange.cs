using static BattleDef;

public sealed class EffSkillSpeedChange() : PropChangeEffect(EFightProp.EffSkillSpeedPercent)
{
    public long IncreasePercent;

    protected override long Amount => IncreasePercent;
}
