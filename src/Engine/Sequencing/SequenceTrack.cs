namespace Engine.Sequencing;

/// <summary>Its name is the key of the thing that it is bound to.</summary>
public abstract class SequenceTrack : DataAsset
{
    [Stored] public List<SequenceClip> Clips { get; init; } = [];

    /// <summary>What goes along with the whole track; null when its clips do everything.</summary>
    public virtual SequenceBehaviour? Create(Director director) => null;
}
