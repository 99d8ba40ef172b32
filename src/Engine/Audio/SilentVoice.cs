/*
 * Follows the position of a sound by clock arithmetic alone and outputs nothing. Setting pitch,
 * loop or pause, and asking whether it has ended, first settles the time since the last look under
 * the old settings, so that each stretch counts at its own speed.
 */
namespace Engine.Audio;

/// <summary>A voice of the <see cref="SilentAudioDevice"/>.</summary>
public sealed class SilentVoice : IVoice
{
    private readonly List<SilentVoice> all;
    private double played;
    private double since = Clock.RealNow;
    private float pitch = 1;
    private bool isPaused, isLooping;

    internal SilentVoice(PcmSound sound, List<SilentVoice> all)
    {
        Sound = sound;
        this.all = all;
    }

    public PcmSound Sound { get; }
    public float Volume { get; set; } = 1;

    public float Pitch
    {
        get => pitch;
        set
        {
            Settle();
            pitch = value;
        }
    }

    public bool Loop
    {
        get => isLooping;
        set
        {
            Settle();
            isLooping = value;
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
            return !isLooping && played >= Sound.Length;
        }
    }

    public void Dispose() => all.Remove(this);

    private void Settle()
    {
        var now = Clock.RealNow;
        // Two seconds at pitch 1.5 add 3 to the position. The time stamp below moves on while
        // paused too, so a pause is not counted later.
        if (!isPaused) played += (now - since) * pitch;
        if (isLooping) played %= Sound.Length;
        since = now;
    }
}
