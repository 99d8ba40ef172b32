namespace Game.Audio;

public sealed partial class AudioManager
{
    /// <summary>In the order of loading.</summary>
    private readonly List<AudioCacheKeeper> CacheSound = [];

    /// <summary>Out of the cache, but still heard: their clips stay until they have ended.</summary>
    private readonly List<AudioCacheKeeper> leavingSounds = [];

    public void PlaySound(string path, CallBack<Sound>? callBack = null, float volumeAdj = 1, SoundPlayer? selfSource = null, float pitch = 1)
    {
        if (string.IsNullOrEmpty(path)) return;
        if (FindCached(path) is { } cached)
        {
            cached.StartTime = TimeKit.GetSecondTime();
            Play(cached, volumeAdj, selfSource, pitch);
            callBack?.Invoke(cached.Clip);
        }
        else LoadSound(path, callBack, volumeAdj, selfSource, pitch);
    }

    public void PlaySound(Sound? clip, float volumeAdj = 1, SoundPlayer? selfSource = null)
    {
        if (clip != null) AudioSourcePlay(clip, volumeAdj, selfSource, 1);
    }

    /// <summary>Without an own source the one started longest ago is taken, whatever it plays.</summary>
    public void AudioSourcePlay(Sound? clip, float volumeAdj, SoundPlayer? selfSource, float pitch)
    {
        if (clip == null)
        {
            Log.Error("clip is null.");
            return;
        }
        var source = selfSource != null ? selfSource : SoundSourceQueue.Dequeue();
        source.Sound = clip;
        source.Muted = AudioMute;
        source.Volume = AudioVolume * volumeAdj;
        source.Pitch = pitch;
        source.Play();
        if (selfSource == null) SoundSourceQueue.Enqueue(source);
    }

    /// <summary>The clip of a path that was played lately; it then stays longer.</summary>
    public Sound? isCached(string path)
    {
        if (FindCached(path) is not { } cached) return null;
        cached.StartTime = TimeKit.GetSecondTime();
        return cached.Clip;
    }

    public bool IsInCacheSound(string path) => FindCached(path) is not null;

    public void ClearSoundSourceCache()
    {
        foreach (var cached in CacheSound) LetGo(cached);
        CacheSound.Clear();
    }

    /// <summary>The first effect and the first loop that play a clip of the path's last name.</summary>
    public void StopSound(string path)
    {
        if (string.IsNullOrEmpty(path)) return;
        if (FindPlaying(path) is { } effect) effect.Stop();
        if (FindPlayingLoop(path) is { } loop) loop.Stop();
    }

    public void ChangePitchSound(string path, float pitch)
    {
        if (string.IsNullOrEmpty(path)) return;
        if (FindPlaying(path) is { } effect) effect.Pitch = pitch;
        if (FindPlayingLoop(path) is { } loop) loop.Pitch = pitch;
    }

    public bool CheckSoundIsPlay(string clipName)
    {
        foreach (var source in SoundSourceQueue)
            if (source.Sound != null && source.Sound.Name == clipName) return source.IsPlaying;
        return false;
    }

    private void LoadSound(string path, CallBack<Sound>? callBack, float volumeAdj, SoundPlayer? selfSource, float pitch) =>
        ResourceManager.Instance.LoadAudioClip(path, (clip, use) =>
        {
            if (clip == null)
            {
                Log.Error("音效缺失： ", path);
                use?.Release();
                return;
            }
            var loaded = new AudioCacheKeeper(TimeKit.GetSecondTime(), path, clip, use);
            Play(loaded, volumeAdj, selfSource, pitch);
            callBack?.Invoke(clip);
            Keep(loaded);
        });

    private void Play(AudioCacheKeeper sound, float volumeAdj, SoundPlayer? selfSource, float pitch)
    {
        if (sound.Clip.State == SoundState.Unloaded) Log.Error("音频未解码完成。", sound.AssetPath);
        if (sound.Clip.State != SoundState.Loaded) return;
        if (selfSource != null) sound.SelfSource = selfSource;
        AudioSourcePlay(sound.Clip, volumeAdj, selfSource, pitch);
    }

    private void Keep(AudioCacheKeeper loaded)
    {
        if (IsInCacheSound(loaded.AssetPath))
        {
            LetGo(loaded);
            return;
        }
        if (CacheSound.Count > MixSoundNum)
        {
            LetGo(CacheSound[0]);
            CacheSound.RemoveAt(0);
        }
        CacheSound.Add(loaded);
    }

    private void ClearOldSounds()
    {
        var now = TimeKit.GetSecondTime();
        for (var i = leavingSounds.Count - 1; i >= 0; i--)
        {
            if (IsHeard(leavingSounds[i])) continue;
            leavingSounds[i].mResRef?.Release();
            leavingSounds.RemoveAt(i);
        }
        for (var i = CacheSound.Count - 1; i >= 0; i--)
        {
            if (now - CacheSound[i].StartTime <= mClearCacheTimeLimit) continue;
            LetGo(CacheSound[i]);
            CacheSound.RemoveAt(i);
        }
    }

    private void LetGo(AudioCacheKeeper sound)
    {
        if (IsHeard(sound)) leavingSounds.Add(sound);
        else sound.mResRef?.Release();
    }

    private bool IsHeard(AudioCacheKeeper sound)
    {
        if (sound.SelfSource != null && sound.SelfSource.IsPlaying && sound.SelfSource.Sound == sound.Clip) return true;
        foreach (var source in SoundSourceQueue)
            if (source.Sound == sound.Clip && (source.IsPlaying || areEffectsPaused)) return true;
        return false;
    }

    private AudioCacheKeeper? FindCached(string path)
    {
        foreach (var cached in CacheSound)
            if (cached.AssetPath == path) return cached;
        return null;
    }

    private SoundPlayer? FindPlaying(string path)
    {
        var name = ResourceManager.GetAssetName(path);
        foreach (var source in SoundSourceQueue)
            if (source.IsPlaying && source.Sound!.Name == name) return source;
        return null;
    }

    private SoundPlayer? FindPlayingLoop(string path)
    {
        var name = ResourceManager.GetAssetName(path);
        foreach (var loop in LoopDynamicSoundList)
            if (loop.ThisAudioSource.IsPlaying && loop.ThisAudioSource.Sound!.Name == name) return loop.ThisAudioSource;
        return null;
    }
}
