/*
 * Plays without decoding: position follows the real clock, and the picture number is derived from
 * it. Settle adds the time since its last call, so members that depend on the present state call
 * it first. TakeFrame succeeds only when the number differs from the one last taken.
 */
namespace Engine.Video;

/// <summary>A film of black pictures, 30 a second.</summary>
internal sealed class BlankVideoPlayer(double length) : IVideoPlayer
{
    private const int Rate = 30, Size = 16;
    private static readonly byte[] Black = [.. Enumerable.Range(0, Size * Size * 4).Select(i => (byte)(i % 4 == 3 ? 255 : 0))];

    private double position;
    private double since;
    private float speed = 1;
    private long shown = -1;
    private VideoState state = VideoState.Ready;

    public float Volume { get; set; }
    public string? Error => null;
    /// <summary>
    /// Follows the pictures taken, not position; before the first, shown is -1 and this gives 0.
    /// </summary>
    public double Time => Math.Max(0, shown) / (double)Rate;

    public float Speed
    {
        get => speed;
        set
        {
            // Counts the time so far at the old speed before the new one applies.
            Settle();
            speed = value;
        }
    }

    public VideoState State
    {
        get
        {
            Settle();
            return state;
        }
    }

    /// <summary>
    /// One second ends at picture 29; a film of no length still has picture 0.
    /// </summary>
    private long Last => Math.Max(0, (long)Math.Round(length * Rate) - 1);
    /// <summary>
    /// The small addition keeps a position of n / 30 from rounding down to picture n - 1.
    /// </summary>
    private long Current => Math.Min(Last, (long)(position * Rate + 1e-6));

    public void Play()
    {
        Settle();
        if (state == VideoState.Ended) Restart();
        state = VideoState.Playing;
    }

    public void Pause()
    {
        Settle();
        if (state == VideoState.Playing) state = VideoState.Paused;
    }

    public void Step()
    {
        Pause();
        position = (Current + 1.0) / Rate;
    }

    public void Restart()
    {
        position = 0;
        // Otherwise the next Settle would add time from before the restart.
        since = Clock.RealNow;
        shown = -1;
        state = VideoState.Playing;
    }

    public bool TakeFrame(out VideoFrame frame)
    {
        Settle();
        frame = new(Current, Size, Size, Black);
        if (shown == frame.Index) return false;
        shown = frame.Index;
        return true;
    }

    public void Dispose() { }

    private void Settle()
    {
        var now = Clock.RealNow;
        if (state == VideoState.Playing) position += (now - since) * speed;
        since = now;
        // Checked after moving on, so the end is noticed only when somebody asks.
        if (state == VideoState.Playing && position >= length) state = VideoState.Ended;
    }
}
