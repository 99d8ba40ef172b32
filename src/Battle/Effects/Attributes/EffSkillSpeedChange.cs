public sealed class EffSkillSpeedChange : BaseEffect
{
    public long IncreasePercent;
}
