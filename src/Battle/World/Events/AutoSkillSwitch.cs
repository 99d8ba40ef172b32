using static BattleDef;

/// <summary>A side casts its master skills by itself, or no longer.</summary>
public readonly record struct AutoSkillSwitch(ETeamType Side, FighterAiSkillState State) : IEventMessage
{
    public object[] ToArray() => [Side, State];
}
