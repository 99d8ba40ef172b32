namespace Engine.Animation;

/// <summary>One number or switch that a clip drives, as in "Emission", "m_emissionColor.r" or "Node", "Active".</summary>
[Stored]
public sealed class MemberTrack
{
    /// <summary>From the player's node down; "" is that node.</summary>
    public string Path = "";

    /// <summary>A component class, or "Node".</summary>
    public string Class = "";
    public string Member = "";

    /// <summary>Over seconds.</summary>
    public Curve Curve = new();
}
