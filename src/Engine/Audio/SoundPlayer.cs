namespace Engine.Audio;

/// <summary>
/// Plays one sound at a time, in real time and without a place in space. Switching the component or its node off stops it.
/// </summary>
public sealed class SoundPlayer : Component
{
    private Sound? sound;
    private IVoice? voice;
    private float volume = 1, pitch = 1;
    private bool muted, loop, isWaiting, isPaused;

    /// <summary>Setting another one stops the player.</summary>
    [Stored]
    public Sound? Sound
    {
        get => sound;
        set
        {
            if (ReferenceEquals(sound, value)) return;
            Stop();
            sound = value;
        }
    }

    /// <summary>0..1</summary>
    [Stored]
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            Tune();
        }
    }

    /// <summary>Speed and pitch together, 0.1..10.</summary>
    [Stored]
    public float Pitch
    {
        get => pitch;
        set
        {
            pitch = Math.Clamp(value, 0.1f, 10);
            if (voice is not null) voice.Pitch = pitch;
        }
    }

    [Stored]
    public bool Muted
    {
        get => muted;
        set
        {
            muted = value;
            Tune();
        }
    }

    [Stored]
    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            if (voice is not null) voice.Loop = value;
        }
    }

    /// <summary>Plays each time the component is switched on.</summary>
    [Stored]
    public bool PlayOnEnable { get; set; }

    /// <summary>False when paused, ended or without a living sound. A sound that is still being decoded counts as playing.</summary>
    public bool IsPlaying => sound != null && !isPaused && (isWaiting ? sound.State != SoundState.Failed : voice is { Ended: false });

    /// <summary>From the beginning, also while playing.</summary>
    public void Play()
    {
        // a neighbour's first hook may ask before this one was switched on; switching it off has to end the sound
        if (Running) Settle();
        Stop();
        if (sound == null || !Running) return;
        sound.Decode();
        isWaiting = true;
        Begin();
    }

    public void Stop()
    {
        voice?.Dispose();
        voice = null;
        isWaiting = isPaused = false;
    }

    public void Pause() => SetPaused(true);

    /// <summary>Goes on after <see cref="Pause"/>; does nothing on a stopped player.</summary>
    public void Resume() => SetPaused(false);

    protected override void OnEnable()
    {
        if (PlayOnEnable) Play();
    }

    protected override void OnUpdate()
    {
        if (isWaiting) Begin();
        if (voice is null) return;
        if (sound == null || voice.Ended) Stop();
        else Tune();
    }

    protected override void OnDisable() => Stop();

    private void SetPaused(bool value)
    {
        if (!isWaiting && voice is null) return;
        isPaused = value;
        if (voice is not null) voice.Paused = value;
    }

    /// <summary>Opens the voice as soon as the sound is decoded.</summary>
    private void Begin()
    {
        if (sound == null || sound.State == SoundState.Failed)
        {
            Stop();
            return;
        }
        if (sound.Pcm is not { } pcm) return;
        isWaiting = false;
        voice = EngineServices.Audio.Open(pcm);
        voice.Pitch = pitch;
        voice.Loop = loop;
        voice.Paused = isPaused;
        Tune();
    }

    private void Tune()
    {
        if (voice is not null) voice.Volume = muted || !SoundListener.IsAny ? 0 : volume;
    }
}
