public sealed class EffGiveSkillid : BaseEffect
{
    public long[]? SkillArr;
}
