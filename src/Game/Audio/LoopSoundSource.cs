namespace Game.Audio;

/// <summary>A source for one looping sound at a time. Without a path it is free for the next one.</summary>
public sealed class LoopSoundSource(string path, SoundPlayer source)
{
    public string ThisAudioPath = path;
    public readonly SoundPlayer ThisAudioSource = source;

    /// <summary>It starts as soon as it has loaded.</summary>
    public bool IsNeedPlay = true;
    public ResRef? mResRef;

    public void Discard()
    {
        Stop();
        ThisAudioSource.Sound = null;
        ThisAudioPath = "";
        mResRef?.Release();
        mResRef = null;
    }

    public void Stop()
    {
        ThisAudioSource.Stop();
        IsNeedPlay = false;
    }

    public void Pause()
    {
        if (ThisAudioSource.IsPlaying) ThisAudioSource.Pause();
        IsNeedPlay = false;
    }
}
