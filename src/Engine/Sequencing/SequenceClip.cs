namespace Engine.Sequencing;

/// <summary>All times are in seconds.</summary>
public abstract class SequenceClip : DataAsset
{
    [Stored] public double Start { get; set; }
    [Stored] public double Duration { get; set; } = 5;

    /// <summary>The own time with which it begins.</summary>
    [Stored] public double ClipIn { get; set; }
    [Stored] public double Speed { get; set; } = 1;

    internal double EndTime => Start + Duration;

    public abstract SequenceBehaviour? Create(Director director);

    /// <summary>The own time at a time of the sequence.</summary>
    internal double TimeAt(double time) => ClipIn + (Math.Min(time, EndTime) - Start) * Speed;
}
