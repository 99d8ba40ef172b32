namespace Engine.Animation;

/// <summary>A clip under the name by which it is asked for.</summary>
[Stored]
public class ClipState
{
    public string Name = "";
    public AnimationClip? Clip;
    public float Speed = 1;

    /// <summary>Of the clip, in seconds.</summary>
    public float Length => Clip is { } clip && clip != null ? clip.Length : 0;
}
