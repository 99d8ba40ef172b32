using static BattleDef;

/// <summary>A side casts a joint skill by itself, or no longer.</summary>
public readonly record struct AutoGhostSkillSwitch(ETeamType Side, long GhostIndex) : IEventMessage
{
    public object[] ToArray() => [Side, GhostIndex];
}
