namespace Game.Audio;

public sealed partial class AudioManager
{
    public void PlayLoopSound(string path)
    {
        var loop = FindLoop(path) ?? FindLoop("");
        if (loop is null)
        {
            loop = new(path, AddSource(AudioVolume));
            loop.ThisAudioSource.Muted = AudioMute;
            loop.ThisAudioSource.Loop = true;
            LoopDynamicSoundList.Add(loop);
            LoadLoop(loop, path);
            return;
        }
        loop.IsNeedPlay = true;
        if (loop.ThisAudioPath == path)
        {
            if (!loop.ThisAudioSource.IsPlaying) loop.ThisAudioSource.Play();
            return;
        }
        loop.ThisAudioPath = path;
        LoadLoop(loop, path);
    }

    public void StopLoopSound(string path) => FindLoop(path)?.Stop();

    public void PauseLoopSound(string path) => FindLoop(path)?.Pause();

    public void DiscardLoopSound(string path) => FindLoop(path)?.Discard();

    private LoopSoundSource? FindLoop(string path) => LoopDynamicSoundList.Find(entry => entry.ThisAudioPath == path);

    /// <summary>By the time the clip is there, its source may have been given to another.</summary>
    private static void LoadLoop(LoopSoundSource loop, string path) => ResourceManager.Instance.LoadAudioClip(path, (clip, use) =>
    {
        if (clip == null) Log.Error("音效缺失: ", path);
        if (clip == null || loop.ThisAudioPath != path || loop.mResRef is not null)
        {
            use?.Release();
            return;
        }
        loop.mResRef = use;
        loop.ThisAudioSource.Sound = clip;
        if (loop.IsNeedPlay) loop.ThisAudioSource.Play();
    });
}
