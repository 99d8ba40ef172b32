namespace Engine.Animation;

/// <summary>A clip together with the places in a <see cref="Rig"/> that it drives.</summary>
internal sealed class BoundClip(AnimationClip clip, int[] tracks, int[] members)
{
    public AnimationClip Clip => clip;

    /// <summary>For each track and member its place, or -1 where the tree lacks it.</summary>
    public int[] Tracks => tracks;
    public int[] Members => members;

    public ClipEvent[] Events { get; } = [.. clip.Events.OrderBy(mark => mark.Time)];
}
