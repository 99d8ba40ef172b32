using static BattleDef;

public sealed class EffAllSpeedChange() : PropChangeEffect(
    EFightProp.EffPublicSpeedPercent, EFightProp.EffEventSpeedPercent, EFightProp.EffSkillSpeedPercent)
{
    public long IncreasePercent;

    protected override long Amount => IncreasePercent;
}
