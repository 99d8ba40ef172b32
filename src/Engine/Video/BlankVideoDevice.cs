namespace Engine.Video;

/// <summary>Shows every film as black pictures that follow the clock.</summary>
public sealed class BlankVideoDevice : IVideoDevice
{
    /// <summary>Seconds that each film lasts.</summary>
    public double FilmLength { get; set; } = 1;

    public double Measure(string file) => FilmLength;

    public IVideoPlayer Open(string file) => new BlankVideoPlayer(FilmLength);

    public void Dispose() { }
}
