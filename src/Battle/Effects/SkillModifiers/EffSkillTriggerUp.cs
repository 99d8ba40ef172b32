public sealed class EffSkillTriggerUp : BaseEffect
{
    public long[]? skillIdArr;
    public double[]? propAddArr;
}
