namespace Engine.Sequencing;

/// <summary>What a clip or a track does while a director plays it.</summary>
public abstract class SequenceBehaviour
{
    /// <summary>The clip begins. Tracks get no beginning and no end.</summary>
    public virtual void OnPlay() { }

    /// <summary>In every frame, with the clip's own time or, for a track, that of the sequence.</summary>
    public virtual void OnFrame(double time) { }
    public virtual void OnStop() { }
    public virtual void OnDestroy() { }
}
