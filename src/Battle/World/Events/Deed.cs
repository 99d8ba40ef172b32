/// <summary>What the statistics count: damage, heals and guards.</summary>
public readonly record struct Deed(long Amount, Fighter? Author, Fighter? Target, SkillData? Skill) : IEventMessage
{
    public object[] ToArray() => [Amount, Author!, Target!, Skill!];
}
