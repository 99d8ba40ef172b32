namespace Engine.Animation;

/// <summary>
/// Calls a public method of every component on the player's node that is marked <see cref="CalledByClipsAttribute"/> and has
/// this name and one argument: the text, or without a text the whole number.
/// </summary>
[Stored]
public sealed class ClipEvent
{
    public float Time;
    public string Method = "";
    public string? Text;
    public int Number;
}
