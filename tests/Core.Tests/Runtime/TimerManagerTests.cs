/*
 * Checks when and in what order TimerManager fires, using a clock that moves only when a test sets
 * it. Timers run inside Update, the newest first, and several tests rely on that by adding the
 * interfering timer last. The manager is static, so each test starts it with its own clock and
 * disposes it afterwards.
 */
namespace Core.Tests.Runtime;

public class TimerManagerTests : IDisposable
{
    private readonly HandClock clock = new();
    private readonly List<string> fired = [];

    public TimerManagerTests() => TimerManager.Init(clock);

    public void Dispose() => TimerManager.Dispose();

    [Fact]
    public void Repeating_timer_never_catches_up()
    {
        TimerManager.AddTimer(1, () => fired.Add($"{clock.Time}"), false, false, 0);
        // The next due time counts from the actual firing. After 1.2 it is 2.2, so 3.5 fires once
        // and not twice; the next is 4.5, which is why 4 stays silent.
        foreach (var time in new[] { 0.5f, 1.2f, 3.5f, 4f, 4.5f })
        {
            clock.Time = time;
            TimerManager.Update();
        }
        Assert.Equal(["1.2", "3.5", "4.5"], fired);
    }

    [Fact]
    public void Failing_timer_stops_neither_the_others_nor_later_updates()
    {
        using var log = new LogRecorder();
        Add("old");
        Add("middle");
        // Added last, the failing timer runs first, so the other two show that Update went on. It
        // is a one-time timer, and the second Update logs nothing more.
        TimerManager.AddTimer(0, () => throw new InvalidOperationException(), true, false, 0);
        TimerManager.Update();
        TimerManager.Update();
        Assert.Equal(["middle", "old"], fired);
        Assert.Single(log.Texts);
    }

    [Fact]
    public void Removal_works_by_callback_and_by_tag_also_from_inside()
    {
        CallBack call = () => fired.Add("removed");
        TimerManager.AddTimer(0, call, false, false, 1);
        // The same callback is added twice, and one RemoveTimer has to take out both.
        TimerManager.AddTimer(0, call, false, false, 1);
        TimerManager.AddTimer(0, () => fired.Add("tagged"), false, false, 7);
        // The two removers are newer than their targets and therefore run before them in the same
        // Update.
        TimerManager.AddTimer(0, () => TimerManager.RemoveTimer(call), true, false, 0);
        TimerManager.AddTimer(0, () => TimerManager.RemoveAllTimer(7), true, false, 0);
        TimerManager.Update();
        Assert.Empty(fired);
        Assert.False(TimerManager.ContainsTimer(1) || TimerManager.ContainsTimer(7));
    }

    [Fact]
    public void Callback_may_dispose_the_manager()
    {
        Add("old");
        // Dispose runs before the older timer, which must then not fire in the rest of that
        // Update.
        TimerManager.AddTimer(0, TimerManager.Dispose, false, false, 0);
        TimerManager.Update();
        Assert.Empty(fired);
    }

    [Fact]
    public void Stand_alone_clock_fires_by_itself_until_another_clock_is_set()
    {
        using var fired = new AutoResetEvent(false);
        // With this clock timers fire without any call of Update, so the test only waits for the
        // signal.
        TimerManager.Init(new SystemGetTime());
        TimerManager.AddTimer(0, () => fired.Set(), false, false, 0);
        Assert.True(fired.WaitOne(10_000));
        TimerManager.Init(clock);
        // A last firing may have left the signal set, so it is cleared before checking that no
        // more come.
        fired.Reset();
        Assert.False(fired.WaitOne(50));
    }

    /// <summary>
    /// Delay 0 makes the timer due at the next Update, and the first flag lets it fire only once.
    /// </summary>
    private void Add(string name) => TimerManager.AddTimer(0, () => fired.Add(name), true, false, 0);

    private sealed class HandClock : IGetTime
    {
        public float Time { get; set; }

        public float GetTime() => Time;

        public float GetUnscaledTime() => Time;
    }
}
