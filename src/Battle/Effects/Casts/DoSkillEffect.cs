/// <summary>Runs an active cast of one skill on its caster.</summary>
public sealed class DoSkillEffect : BaseEffect
{
    public long SkillSid;

    public static DoSkillEffect? Do(SceneObject target, long skillSid) => null;
}
