namespace Engine.Events;

/// <summary>Something that happened to a node of the UI.</summary>
public class UiEvent
{
    /// <summary>Somebody has taken care of it.</summary>
    public bool Used { get; private set; }

    public void Use() => Used = true;

    internal void Reset() => Used = false;
}
