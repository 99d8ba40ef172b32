namespace Game.App;

/// <summary>Unix seconds and local time, by the zone's offset of 1970 in both directions.</summary>
public static class SystemTime
{
    public static readonly DateTime UtcTime = new(1970, 1, 1);

    private static DateTime LocalStart => TimeZoneInfo.ConvertTimeFromUtc(UtcTime, TimeZoneInfo.Local);

    public static DateTime ToDateTime(int time) => LocalStart.AddTicks(time * TimeSpan.TicksPerSecond);

    public static int Timestamp(DateTime time) => (int)((time - LocalStart).Ticks / TimeSpan.TicksPerSecond);
}
