namespace Engine.Animation;

/// <summary>A movement: placements and members over time, and calls at marked times.</summary>
public sealed class AnimationClip : DataAsset
{
    /// <summary>In seconds.</summary>
    [Stored] public float Length { get; init; }
    [Stored] public bool Loop { get; init; }

    /// <summary>Placements of nodes, one track for each of position, rotation and scale.</summary>
    [Stored] public TransformTrack[] Tracks { get; init; } = [];

    /// <summary>Single numbers and switches of nodes and components.</summary>
    [Stored] public MemberTrack[] Members { get; init; } = [];
    [Stored] public ClipEvent[] Events { get; init; } = [];

    public override string ToString() => $"{Name} ({Length} s)";
}
