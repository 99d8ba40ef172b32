namespace Game.Story.Cinema;

/// <summary>For authors: what an event does, and how its message is written.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CinemaEventResponseInfoAttribute(string info, string parmInfo) : Attribute
{
    public string info { get; } = info;
    public string parmInfo { get; } = parmInfo;
}
