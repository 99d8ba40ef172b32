using System.Diagnostics;
using Engine.Assets;

namespace Engine.Loop;

/// <summary>
/// On a screen that hides the world until it is ready. The world gets the time: frames follow each other quickly, without a pause while
/// something is being loaded, and only some of them are drawn.
/// </summary>
public sealed class LoadingCover : Component
{
    private const double Pause = 1.0 / 240, PauseOfWork = 1.0 / 1000, BetweenPictures = 1.0 / 30, BetweenPicturesOfWork = 1.0 / 10;

    private static int count;
    private static long lastPicture;

    internal static bool IsUp => count > 0;

    /// <summary>Seconds from frame to frame.</summary>
    internal static double Period => PendingLoads.HasWork ? PauseOfWork : Pause;

    /// <summary>Asked once in each frame.</summary>
    internal static bool WantsPicture()
    {
        var pause = PendingLoads.HasWork ? BetweenPicturesOfWork : BetweenPictures;
        if (IsUp && lastPicture != 0 && Stopwatch.GetElapsedTime(lastPicture).TotalSeconds < pause) return false;
        lastPicture = Stopwatch.GetTimestamp();
        return true;
    }

    internal static void Reset() => (count, lastPicture) = (0, 0);

    /// <summary>A new cover is seen at once.</summary>
    protected override void OnEnable() => (count, lastPicture) = (count + 1, 0);

    protected override void OnDisable() => count--;
}
