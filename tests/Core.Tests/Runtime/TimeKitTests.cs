/*
 * Checks TimeKit against a server time set by hand, with the manager's realtime as the running
 * clock.
 */
namespace Core.Tests.Runtime;

public class TimeKitTests : IDisposable
{
    // 1970-01-05 was a Monday; the calendar starts at 08:00.
    private const long MondayMidnight = (4 * 86400L) - (8 * 3600);

    public void Dispose() => SetServer(0, 0);

    /// <summary>
    /// Seconds are not derived from the milliseconds: 1999 plus half a second gives 2499 ms, yet
    /// the seconds stay at 1. Negative times are cut towards zero, so -1500 gives -1.
    /// </summary>
    [Theory]
    [InlineData(1999, 0f, 0.5f, 2499, 1)]
    [InlineData(900, 0.25f, 0.25f, 900, 0)]
    [InlineData(-1500, 0f, 0f, -1500, -1)]
    public void Seconds_and_milliseconds_run_apart(long server, float then, float now, long millis, long seconds)
    {
        SetServer(server, then);
        ConnectManager.manager().RealtimeSinceStartup = now;
        Assert.Equal((millis, seconds), (TimeKit.GetNowUnixTimeMillis(), TimeKit.GetNowUnixTime()));
    }

    /// <summary>
    /// At Monday 05:20 the target 05:00 has passed, so the wait is a week less 20 minutes.
    /// </summary>
    [Theory]
    [InlineData(5, 20, 1, 5, (7 * 86400) - (20 * 60))]
    [InlineData(4, 59, 1, 5, 60)]
    [InlineData(4, 59, 7, 4, (6 * 86400) - (59 * 60))]
    public void Next_weekday_time_counts_whole_hours(int hour, int minute, int weekDay, int targetHour, int expected)
    {
        SetServer((MondayMidnight + (hour * 3600) + (minute * 60)) * 1000, 0);
        Assert.Equal(expected, TimeKit.GetWeekTimeOff(weekDay, targetHour, 0, 0));
    }

    private static void SetServer(long millis, float realtime)
    {
        // ModifyTime ties the server time to the current realtime, so that must be set first.
        ConnectManager.manager().RealtimeSinceStartup = realtime;
        TimeKit.ModifyTime(millis);
    }
}
