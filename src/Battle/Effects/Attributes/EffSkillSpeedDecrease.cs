public sealed class EffSkillSpeedDecrease : BaseEffect
{
    public long DecreaseValue;
}
