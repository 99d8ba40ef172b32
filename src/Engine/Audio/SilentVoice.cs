namespace Engine.Audio;

/// <summary>A voice of the <see cref="SilentAudioDevice"/>.</summary>
public sealed class SilentVoice : IVoice
{
    private readonly List<SilentVoice> all;
    private double played;
    private double since = Clock.RealNow;
    private float pitch = 1;
    private bool isPaused;

    internal SilentVoice(PcmSound sound, List<SilentVoice> all)
    {
        Sound = sound;
        this.all = all;
    }

    public PcmSound Sound { get; }
    public float Volume { get; set; } = 1;
    public bool Loop { get; set; }

    public float Pitch
    {
        get => pitch;
        set
        {
            Settle();
            pitch = value;
        }
    }

    public bool Paused
    {
        get => isPaused;
        set
        {
            Settle();
            isPaused = value;
        }
    }

    public bool Ended
    {
        get
        {
            Settle();
            return !Loop && played >= Sound.Length;
        }
    }

    public void Dispose() => all.Remove(this);

    private void Settle()
    {
        var now = Clock.RealNow;
        if (!isPaused) played += (now - since) * pitch;
        since = now;
    }
}
