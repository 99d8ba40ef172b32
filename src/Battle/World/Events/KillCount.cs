using static BattleDef;

/// <summary>How many a side has beaten in this bout.</summary>
public readonly record struct KillCount(uint Count, ETeamType Side) : IEventMessage
{
    public object[] ToArray() => [Count, Side];
}
