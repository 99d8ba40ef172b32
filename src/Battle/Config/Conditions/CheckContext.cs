/// <summary>What a condition is asked about: whose skill, which one, and what has set the check off.</summary>
public readonly record struct CheckContext(SceneObject Self, SkillData Skill, SkillData? Source, TriggerArgData? Added);
