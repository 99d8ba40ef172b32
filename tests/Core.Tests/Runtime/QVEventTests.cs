namespace Core.Tests.Runtime;

public class QVEventTests : IDisposable
{
    private readonly QVEvent events = new();
    private readonly List<string> calls = [];
    private readonly EventCallBack a;
    private readonly EventCallBack b;
    private readonly EventCallBack c;

    public QVEventTests()
    {
        a = _ => calls.Add("A");
        b = _ => calls.Add("B");
        c = _ => calls.Add("C");
        QVEvent.HostDispatchEventHandler = (key, args) => calls.Add($"{key}:{string.Join(",", args)}");
    }

    private enum Sound
    {
        Hit = 3,
        Miss = 4,
    }

    private enum Light
    {
        On = 3,
    }

    public void Dispose() => QVEvent.HostDispatchEventHandler = null;

    [Fact]
    public void Newest_listener_runs_first_and_the_hook_last()
    {
        Add(a, b, c, a);
        events.DispatchEvent(Sound.Hit, 5, "x");
        events.DispatchEvent(Light.On);
        Assert.Equal(["A", "C", "B", "Hit:5,x", "On:"], calls);
    }

    [Fact]
    public void Removing_an_older_listener_runs_the_remover_twice()
    {
        EventCallBack remover = _ =>
        {
            calls.Add("C");
            events.RemoveEvent(Sound.Hit, a);
        };
        Add(a, b, remover);
        events.DispatchEvent(Sound.Hit);
        Assert.Equal(["C", "C", "B", "Hit:"], calls);
    }

    [Fact]
    public void Boxed_and_typed_keys_are_the_same()
    {
        Add(a);
        events.DispatchEvent((Enum)Sound.Hit, []);
        Assert.True(events.ContainedEvent(Sound.Hit) && events.ContainedEvent((Enum)Sound.Hit));
        Assert.False(events.ContainedEvent(Light.On));
        Assert.Equal("A", calls[0]);
    }

    [Fact]
    public void Posts_keep_the_latest_arguments_at_the_place_of_the_first()
    {
        events.DispatchEventAsyn(Sound.Hit, 1);
        events.DispatchEventAsyn(Sound.Miss);
        events.DispatchEventAsyn(Sound.Hit, 2);
        events.Update();
        events.Update();
        Assert.Equal(["Hit:2", "Miss:"], calls);
    }

    [Fact]
    public void Post_made_while_posts_run_is_not_lost()
    {
        events.AddEvent(Sound.Hit, args =>
        {
            if ((int)args[0] < 3)
            {
                events.DispatchEventAsyn(Sound.Hit, (int)args[0] + 1);
                events.DispatchEventAsyn(Sound.Miss);
            }
        });
        events.DispatchEventAsyn(Sound.Hit, 1);
        events.Update();
        Assert.Equal(["Hit:1", "Miss:"], calls);
        events.Update();
        Assert.Equal(["Hit:1", "Miss:", "Hit:2", "Miss:"], calls);
    }

    [Fact]
    public void Hook_hears_nothing_from_other_threads()
    {
        Add(a);
        var thread = new Thread(() => events.DispatchEvent(Sound.Hit, 1));
        thread.Start();
        thread.Join();
        Assert.Equal(["A"], calls);
    }

    [Fact]
    public void Unheard_dispatch_allocates_nothing()
    {
        QVEvent.HostDispatchEventHandler = null;
        Add(a);
        events.DispatchEvent(Sound.Miss, 1L, this);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0L; i < 1000; i++) events.DispatchEvent(Sound.Miss, i, this);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200);
    }

    private void Add(params EventCallBack[] listeners) =>
        Array.ForEach(listeners, listener => events.AddEvent(Sound.Hit, listener));
}
