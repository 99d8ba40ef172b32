using static BattleDef;

/// <summary>A skill is charged or channelled.</summary>
public readonly record struct SkillReading(EReadingBarType Kind, double Seconds) : IEventMessage
{
    public object[] ToArray() => [Kind, Seconds];
}
