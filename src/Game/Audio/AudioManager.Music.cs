using System.Collections;

namespace Game.Audio;

public sealed partial class AudioManager
{
    private readonly List<Routine> fades = [];

    /// <summary>What was asked for last, also while it still loads.</summary>
    private string CurrentMusicPath = "";

    /// <summary>What the source holds.</summary>
    private string musicNowAssetPath = "";
    private ResRef? musiNowAssetRef;
    private bool IsStopMusic;
    private float mFadeInMusicTime, mFadeOutMusicTime;

    /// <summary>Only the newest fade moves the volume. Fades take real time: a pause does not hold them, a fast fight does not cut them short.</summary>
    private int newestFade;

    public void PlayMusic(string path)
    {
        CurrentMusicPath = path;
        IsStopMusic = false;
        if (!IsSame(path)) LoadMusic(path, "音效缺失:", StartMusic);
        else if (!IsPlaying()) StartMusic();
        else
        {
            EndFades();
            MusicSource.Volume = MusicVolume;
        }
    }

    public void PlayfadeinMusic(string path, float _FadeInTime, bool isLoop)
    {
        if (string.IsNullOrEmpty(path)) return;
        CurrentMusicPath = path;
        IsStopMusic = false;
        if (!IsSame(path))
        {
            LoadMusic(path, "音效缺失: ", () => StartFadedIn(_FadeInTime), () => MusicSource.Loop = isLoop);
            return;
        }
        MusicSource.Stop();
        MusicSource.Loop = isLoop;
        StartFadedIn(_FadeInTime);
    }

    public void JustLoadMusic(string path)
    {
        CurrentMusicPath = path;
        if (!IsSame(path)) LoadMusic(path, "音效缺失: ", null);
    }

    public void StopMusic()
    {
        IsStopMusic = true;
        EndFades();
        MusicSource.Stop();
    }

    public void PauseMusic()
    {
        if (MusicSource.Sound != null) MusicSource.Pause();
    }

    public void ContinueMusic()
    {
        if (MusicSource.Sound != null) MusicSource.Resume();
    }

    /// <summary>Goes on in silence, for a fade-in after a pause.</summary>
    public void ZeroContinueMusic()
    {
        if (MusicSource.Sound == null) return;
        MusicSource.Volume = 0;
        MusicSource.Resume();
    }

    /// <summary>Silent one second before the given time is over; the music runs on unheard.</summary>
    public void FadeOutlMusic(float _FadeOutTime, CallBack<bool>? callBack)
    {
        mFadeOutMusicTime = _FadeOutTime - 1;
        if (IsPlaying()) StartFade(FadeOutVolume(callBack));
    }

    public void FadeInMusic(float _FadeInTime, CallBack<bool>? callBack)
    {
        mFadeInMusicTime = _FadeInTime;
        MusicSource.Volume = 0;
        if (IsPlaying()) StartFade(FadeInVolume(callBack));
    }

    public bool IsSame(string path) => MusicSource.Sound != null && musicNowAssetPath == path;

    public bool IsPlaying() => MusicSource.IsPlaying;

    public string GetCurrentMusicPath() => CurrentMusicPath;

    private void LoadMusic(string path, string missing, Action? start, Action? prepare = null) => ResourceManager.Instance.LoadAudioClip(path, (clip, use) =>
    {
        if (clip == null) Log.Error(missing, path);
        if (clip == null || path != CurrentMusicPath)
        {
            use?.Release();
            return;
        }
        musiNowAssetRef?.Release();
        musiNowAssetRef = use;
        musicNowAssetPath = path;
        MusicSource.Sound = clip;
        prepare?.Invoke();
        if (!IsStopMusic) start?.Invoke();
    });

    private void StartMusic()
    {
        newestFade++;
        MusicSource.Volume = MusicVolume;
        MusicSource.Play();
    }

    private void StartFadedIn(float seconds)
    {
        mFadeInMusicTime = seconds;
        MusicSource.Volume = 0;
        MusicSource.Play();
        StartFade(FadeInVolume(null));
    }

    /// <summary>Nobody is told of their end.</summary>
    private void EndFades()
    {
        foreach (var fade in fades) StopRoutine(fade);
        fades.Clear();
    }

    private void StartFade(IEnumerator steps)
    {
        fades.RemoveAll(static fade => fade.IsDone);
        newestFade++;
        fades.Add(StartRoutine(steps));
    }

    private IEnumerator FadeOutVolume(CallBack<bool>? callBack)
    {
        var fade = newestFade;
        var volume = mFadeOutMusicTime > 0 ? MusicVolume : 0;
        var rate = MusicVolume / mFadeOutMusicTime;
        while (volume > 0 && (volume -= rate * Clock.RealDelta) > 0)
        {
            SetFaded(fade, volume);
            yield return null;
        }
        SetFaded(fade, 0);
        callBack?.Invoke(true);
    }

    private IEnumerator FadeInVolume(CallBack<bool>? callBack)
    {
        var fade = newestFade;
        var volume = 0f;
        var rate = mFadeInMusicTime > 0 ? MusicVolume / mFadeInMusicTime : float.PositiveInfinity;
        while ((volume += rate * Clock.RealDelta) < MusicVolume)
        {
            SetFaded(fade, volume);
            yield return null;
        }
        SetFaded(fade, MusicVolume);
        callBack?.Invoke(true);
    }

    private void SetFaded(int fade, float volume)
    {
        if (fade == newestFade) MusicSource.Volume = volume;
    }
}
