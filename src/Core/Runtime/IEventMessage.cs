namespace TamselCore;

/// <summary>What an event tells, when it is more than one value: a small record with names.</summary>
public interface IEventMessage
{
    /// <summary>The same values in the order that scripts know.</summary>
    object[] ToArray();
}
