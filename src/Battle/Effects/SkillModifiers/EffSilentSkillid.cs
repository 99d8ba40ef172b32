public sealed class EffSilentSkillid : BaseEffect
{
    public long[]? SilentSkillid;
}
