namespace Game.Audio;

/// <summary>
/// All that the game lets sound: effects on a fixed number of sources in turn, loops on sources of their own, and one
/// piece of music.
/// </summary>
public sealed partial class AudioManager : ComponentSingleton<AudioManager>
{
    public static readonly int MixSoundNum = 20;

    private const int mClearCacheTimeLimit = 10;

    /// <summary>The one started longest ago comes first.</summary>
    private readonly Queue<SoundPlayer> SoundSourceQueue = new();
    private readonly List<LoopSoundSource> LoopDynamicSoundList = [];
    private SoundPlayer MusicSource = null!;
    private float audioVolume = 1, musicVolume = 1, sinceClearing;
    private bool audioMute, musicMute, areEffectsPaused;

    public float AudioVolume
    {
        get => audioVolume;
        set
        {
            audioVolume = value;
            foreach (var source in SoundSourceQueue) source.Volume = value;
            foreach (var loop in LoopDynamicSoundList) loop.ThisAudioSource.Volume = value;
        }
    }

    public bool AudioMute
    {
        get => audioMute;
        set
        {
            audioMute = value;
            foreach (var source in SoundSourceQueue) source.Muted = value;
            foreach (var loop in LoopDynamicSoundList) loop.ThisAudioSource.Muted = value;
        }
    }

    /// <summary>Fades move the source's volume, never this one.</summary>
    public float MusicVolume
    {
        get => musicVolume;
        set => MusicSource.Volume = musicVolume = value;
    }

    public bool MusicMute
    {
        get => musicMute;
        set => MusicSource.Muted = musicMute = value;
    }

    public override void Init()
    {
        base.Init();
        Node.Add<SoundListener>();
        for (var i = 0; i < MixSoundNum; i++) SoundSourceQueue.Enqueue(AddSource(AudioVolume));
        MusicSource = AddSource(MusicVolume);
        MusicSource.Loop = true;
    }

    public void StopAllSound()
    {
        areEffectsPaused = false;
        foreach (var source in SoundSourceQueue) source.Stop();
        foreach (var loop in LoopDynamicSoundList) loop.ThisAudioSource.Stop();
    }

    public void PauseAllSound()
    {
        areEffectsPaused = true;
        foreach (var source in SoundSourceQueue) source.Pause();
        foreach (var loop in LoopDynamicSoundList) loop.ThisAudioSource.Pause();
    }

    public void ContinueAllSound()
    {
        areEffectsPaused = false;
        foreach (var source in SoundSourceQueue) source.Resume();
        foreach (var loop in LoopDynamicSoundList) loop.ThisAudioSource.Resume();
    }

    public void PlayAllSound()
    {
        areEffectsPaused = false;
        foreach (var source in SoundSourceQueue) source.Play();
        foreach (var loop in LoopDynamicSoundList) loop.ThisAudioSource.Play();
    }

    /// <summary>Lets go of every clip, the music's too.</summary>
    public void ClearAllSound()
    {
        foreach (var source in SoundSourceQueue) source.Sound = null;
        foreach (var loop in LoopDynamicSoundList) loop.Discard();
        MusicSource.Sound = null;
        musicNowAssetPath = "";
        musiNowAssetRef?.Release();
        musiNowAssetRef = null;
    }

    public void ChangeBm(float pitch) { }

    public void DoPlayOneSound() { }

    /// <summary>Not a timer: those all go when the game starts again.</summary>
    protected override void OnUpdate()
    {
        sinceClearing += Clock.Delta;
        if (sinceClearing < mClearCacheTimeLimit) return;
        sinceClearing = 0;
        ClearOldSounds();
    }

    private SoundPlayer AddSource(float volume)
    {
        var source = Node.Add<SoundPlayer>();
        source.Volume = volume;
        return source;
    }
}
