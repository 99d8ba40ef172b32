/// <summary>Runs a passive cast beside whatever its caster is doing.</summary>
public sealed class DoPassiveSkillEffect : BaseEffect
{
    public long SkillSid;

    public static DoPassiveSkillEffect? Do(SceneObject target, long skillSid) => null;
}
