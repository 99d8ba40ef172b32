namespace Engine.Video;

/// <summary>Opens film files.</summary>
public interface IVideoDevice : IDisposable
{
    /// <summary>Length in seconds, 0 when it cannot be read. Any thread.</summary>
    double Measure(string file);

    IVideoPlayer Open(string file);
}
