public sealed class EffDoSkillid : BaseEffect
{
    public bool IsInfluenceCD;
    public long[]? Skillids;
}
