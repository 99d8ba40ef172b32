namespace Engine.Sequencing;

/// <summary>At the end of a sequence: over, standing still at the last moment, or from the beginning.</summary>
public enum DirectorWrap { None, Hold, Loop }

/// <summary>Plays a sequence with the things of its scene, on game time.</summary>
public sealed partial class Director : Component
{
    private Sequence? sequence;
    private double time;

    [Stored]
    public Sequence? Sequence
    {
        get => sequence;
        set
        {
            if (ReferenceEquals(sequence, value)) return;
            Stop();
            sequence = value;
        }
    }

    /// <summary>In seconds. The moment that is set is seen in the same frame, also while paused.</summary>
    public double Time
    {
        get => time;
        set => (time, hasJumped) = (Math.Max(value, 0), true);
    }

    [Stored] public DirectorWrap Wrap { get; set; }
    [Stored] public bool PlayOnEnable { get; set; } = true;
    [Stored] public List<SceneReference> References { get; set; } = [];

    public bool IsPlaying { get; private set; }

    /// <summary>It was playing and is over.</summary>
    public event Action<Director>? Stopped;

    /// <summary>From <see cref="Time"/> on.</summary>
    public void Play()
    {
        if (sequence == null || IsPlaying) return;
        if (!isBuilt) Build(sequence);
        (IsPlaying, hasJumped) = (true, true);
    }

    public void Pause() => IsPlaying = false;

    public void Stop()
    {
        var wasPlaying = IsPlaying;
        IsPlaying = false;
        Dismiss();
        (time, hasJumped) = (0, false);
        if (wasPlaying && Stopped is { } stopped) Boundary.Call("The end of a sequence", () => stopped(this));
    }

    public EngineObject? GetReference(string key)
    {
        foreach (var reference in References)
            if (reference.Key == key) return reference.Target != null ? reference.Target : null;
        return null;
    }

    public void SetReference(string key, EngineObject? value)
    {
        References.RemoveAll(reference => reference.Key == key);
        if (value != null) References.Add(new SceneReference { Key = key, Target = value });
    }

    protected override void OnEnable()
    {
        SequenceLoop.Directors.Join(this);
        if (PlayOnEnable) Play();
    }

    protected override void OnDisable()
    {
        SequenceLoop.Directors.Leave(this);
        Stop();
    }

    protected override void OnDestroy() => Stop();
}

/// <summary>A thing of the scene under the key by which sequences know it.</summary>
[Stored]
public sealed class SceneReference
{
    public string Key = "";
    public EngineObject? Target;
}
