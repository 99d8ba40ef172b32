namespace Engine.Animation;

/// <summary>States of which one plays at a time. A later layer lies over the earlier ones in what it drives.</summary>
[Stored]
public sealed class ControllerLayer
{
    public string Name = "";

    /// <summary>How much of it counts where an earlier layer drives the same.</summary>
    public float Weight = 1;

    /// <summary>"" for a layer that shows nothing until it is asked.</summary>
    public string DefaultState = "";
    public ControllerState[] States = [];

    /// <summary>The first that fits wins.</summary>
    public ControllerTransition[] Transitions = [];
}
