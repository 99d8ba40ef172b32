/// <summary>A fighter, and the skill that it is about.</summary>
public readonly record struct FighterSkill(SceneObject Fighter, SkillData? Skill) : IEventMessage
{
    public object[] ToArray() => [Fighter, Skill!];
}
