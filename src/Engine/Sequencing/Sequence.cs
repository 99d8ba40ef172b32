namespace Engine.Sequencing;

/// <summary>Clips on tracks: what happens when. A <see cref="Director"/> plays it.</summary>
public sealed class Sequence : DataAsset
{
    [Stored] public List<SequenceTrack> Tracks { get; init; } = [];

    /// <summary>Up to the end of the last clip, in seconds.</summary>
    public double Duration
    {
        get
        {
            double end = 0;
            foreach (var track in Tracks)
                if (track != null)
                    foreach (var clip in track.Clips)
                        if (clip != null) end = Math.Max(end, clip.Start + clip.Duration);
            return end;
        }
    }
}
