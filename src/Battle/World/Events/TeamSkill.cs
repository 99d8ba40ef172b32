using static BattleDef;

/// <summary>A side casts one of its own skills.</summary>
public readonly record struct TeamSkill(ETeamType Side, SkillData Skill) : IEventMessage
{
    public object[] ToArray() => [Side, Skill];
}
