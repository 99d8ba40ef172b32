namespace Engine.Video;

/// <summary>A film being decoded. The component that owns it asks once a frame.</summary>
public interface IVideoPlayer : IDisposable
{
    float Speed { set; }

    /// <summary>0 when muted.</summary>
    float Volume { set; }
    VideoState State { get; }
    string? Error { get; }

    /// <summary>Seconds of the picture that is shown.</summary>
    double Time { get; }

    void Play();
    void Pause();

    /// <summary>Shows the next picture and pauses there.</summary>
    void Step();

    /// <summary>Plays from the beginning.</summary>
    void Restart();

    /// <summary>The newest picture, once.</summary>
    bool TakeFrame(out VideoFrame frame);
}
