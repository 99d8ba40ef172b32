using System.Diagnostics;
using Engine.Assets;

namespace Engine.Loop;

/// <summary>
/// On a screen that hides the world until it is ready. The world gets the time: frames follow each other quickly, without a pause while
/// something is being loaded, and only some of them are drawn. On a node that has no place on the screen: there is nothing to see yet.
/// </summary>
public sealed class LoadingCover : Component
{
    private const double Pause = 1.0 / 240, PauseOfWork = 1.0 / 1000;
    private const double BetweenPictures = 1.0 / 30, BetweenPicturesOfWork = 1.0 / 10, BetweenEmptyPictures = 1;

    /// <summary>One load follows the other.</summary>
    private const double WorkGoesOn = 0.2;

    private static int count, shown;
    private static long lastPicture, lastWork;

    private bool isShown;

    internal static bool IsUp => count > 0;

    /// <summary>Seconds from frame to frame.</summary>
    internal static double Period => PendingLoads.HasWork ? PauseOfWork : Pause;

    /// <summary>Asked once in each frame.</summary>
    internal static bool WantsPicture()
    {
        var now = Stopwatch.GetTimestamp();
        if (PendingLoads.HasWork) lastWork = now;
        var pause = shown == 0 ? BetweenEmptyPictures : SecondsSince(lastWork) < WorkGoesOn ? BetweenPicturesOfWork : BetweenPictures;
        if (IsUp && SecondsSince(lastPicture) < pause) return false;
        lastPicture = now;
        return true;

        double SecondsSince(long then) => Stopwatch.GetElapsedTime(then, now).TotalSeconds;
    }

    internal static void Reset()
    {
        count = shown = 0;
        lastPicture = lastWork = Stopwatch.GetTimestamp();
    }

    protected override void OnEnable()
    {
        count++;
        isShown = Transform is UiRect;
        if (!isShown) return;
        shown++;
        lastPicture = 0;
    }

    protected override void OnDisable()
    {
        count--;
        if (isShown) shown--;
    }
}
