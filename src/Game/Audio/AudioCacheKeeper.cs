namespace Game.Audio;

/// <summary>An effect that was played lately.</summary>
public sealed class AudioCacheKeeper(int startTime, string path, Sound clip, ResRef? reference)
{
    /// <summary>When it was last asked for, in seconds of the server's clock.</summary>
    public int StartTime = startTime;
    public readonly string AssetPath = path;
    public readonly Sound Clip = clip;
    public readonly ResRef? mResRef = reference;

    /// <summary>The caller's own source that played it last.</summary>
    public SoundPlayer? SelfSource;
}
