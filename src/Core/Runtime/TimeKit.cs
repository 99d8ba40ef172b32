namespace TamselCore;

/// <summary>The server's time between its messages, and calendar values counted from 1970-01-01 08:00.</summary>
public static class TimeKit
{
    private const int SecondsPerDay = 86400;
    private const int SecondsPerHour = 3600;
    private const int DaysPerWeek = 7;

    private static readonly DateTime initTime = new(1970, 1, 1, 8, 0, 0);

    /// <summary>The server's Unix time at the start of the program, in milliseconds.</summary>
    public static long LastServerMillisecond { get; private set; }

    /// <summary>The same moment in whole seconds.</summary>
    public static long LoginServerTime { get; private set; }

    private static float Realtime => ConnectManager.manager().RealtimeSinceStartup;

    private static long RealtimeMillis => (long)(Realtime * 1000f);

    public static void ModifyTime(long millisecond)
    {
        LastServerMillisecond = millisecond - RealtimeMillis;
        LoginServerTime = LastServerMillisecond / 1000;
    }

    public static long GetNowUnixTimeMillis() => LastServerMillisecond + RealtimeMillis;

    public static long GetNowUnixTime() => LoginServerTime + (long)Realtime;

    public static int GetSecondTime() => unchecked((int)GetNowUnixTime());

    public static DateTime GetNowDateTime() => GetDateTimeMillis(GetNowUnixTimeMillis());

    /// <summary>0 for Sunday to 6 for Saturday.</summary>
    public static int GetWeekDay() => (int)GetNowDateTime().DayOfWeek;

    public static int GetCurHour() => GetNowDateTime().Hour;

    /// <summary>Seconds until the next given weekday (1 Monday to 7 Sunday) and time. Once its hour has begun, that is next week.</summary>
    public static int GetWeekTimeOff(int weekDay, int hour, int minute, int second)
    {
        var now = GetNowDateTime();
        var today = now.DayOfWeek == DayOfWeek.Sunday ? DaysPerWeek : (int)now.DayOfWeek;
        if (weekDay < today || (weekDay == today && now.Hour >= hour)) weekDay += DaysPerWeek;
        return ((weekDay - today) * SecondsPerDay) + ((hour - now.Hour) * SecondsPerHour)
            + ((minute - now.Minute) * 60) + (second - now.Second);
    }

    /// <summary>0 means the server's now.</summary>
    public static DateTime GetDateTime(int time) =>
        initTime.AddTicks((time == 0 ? GetSecondTime() : time) * TimeSpan.TicksPerSecond);

    public static DateTime GetDateTimeMillis(long time) => initTime.AddTicks(time * TimeSpan.TicksPerMillisecond);

    public static DateTime GetDateTimeMin(int time) => initTime.AddTicks(time / 60 * TimeSpan.TicksPerMinute);

    public static DateTime GetFirstDayOfMonth(int Year, int Month) => new(Year, Month, 1);

    public static DateTime GetLastDayOfMonth(int Year, int Month) => new(Year, Month, DateTime.DaysInMonth(Year, Month));

    public static long CurrentTimeMillis() => (long)Math.Round((DateTime.Now - initTime).TotalMilliseconds);

    public static long CurrentTimeTicks() => DateTime.Now.Ticks;
}
