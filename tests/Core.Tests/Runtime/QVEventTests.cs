namespace Core.Tests.Runtime;

public class QVEventTests : IDisposable
{
    private readonly QVEvent _events = new();
    private readonly List<string> _calls = [];
    private readonly EventCallBack _a;
    private readonly EventCallBack _b;
    private readonly EventCallBack _c;

    public QVEventTests()
    {
        _a = _ => _calls.Add("A");
        _b = _ => _calls.Add("B");
        _c = _ => _calls.Add("C");
        QVEvent.HostDispatchEventHandler = (key, args) => _calls.Add($"{key}:{string.Join(",", args)}");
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
        Add(_a, _b, _c, _a);
        _events.DispatchEvent(Sound.Hit, 5, "x");
        _events.DispatchEvent(Light.On);
        Assert.Equal(["A", "C", "B", "Hit:5,x", "On:"], _calls);
    }

    [Fact]
    public void Removing_an_older_listener_runs_the_remover_twice()
    {
        EventCallBack remover = _ =>
        {
            _calls.Add("C");
            _events.RemoveEvent(Sound.Hit, _a);
        };
        Add(_a, _b, remover);
        _events.DispatchEvent(Sound.Hit);
        Assert.Equal(["C", "C", "B", "Hit:"], _calls);
    }

    [Fact]
    public void Boxed_and_typed_keys_are_the_same()
    {
        Add(_a);
        _events.DispatchEvent((Enum)Sound.Hit, []);
        Assert.True(_events.ContainedEvent(Sound.Hit) && _events.ContainedEvent((Enum)Sound.Hit));
        Assert.False(_events.ContainedEvent(Light.On));
        Assert.Equal("A", _calls[0]);
    }

    [Fact]
    public void Posts_keep_the_latest_arguments_at_the_place_of_the_first()
    {
        _events.DispatchEventAsyn(Sound.Hit, 1);
        _events.DispatchEventAsyn(Sound.Miss);
        _events.DispatchEventAsyn(Sound.Hit, 2);
        _events.Update();
        _events.Update();
        Assert.Equal(["Hit:2", "Miss:"], _calls);
    }

    [Fact]
    public void Post_made_while_posts_run_is_not_lost()
    {
        _events.AddEvent(Sound.Hit, args =>
        {
            if ((int)args[0] < 3)
            {
                _events.DispatchEventAsyn(Sound.Hit, (int)args[0] + 1);
                _events.DispatchEventAsyn(Sound.Miss);
            }
        });
        _events.DispatchEventAsyn(Sound.Hit, 1);
        _events.Update();
        Assert.Equal(["Hit:1", "Miss:"], _calls);
        _events.Update();
        Assert.Equal(["Hit:1", "Miss:", "Hit:2", "Miss:"], _calls);
    }

    [Fact]
    public void Hook_hears_nothing_from_other_threads()
    {
        Add(_a);
        var thread = new Thread(() => _events.DispatchEvent(Sound.Hit, 1));
        thread.Start();
        thread.Join();
        Assert.Equal(["A"], _calls);
    }

    [Fact]
    public void Unheard_dispatch_allocates_nothing()
    {
        QVEvent.HostDispatchEventHandler = null;
        Add(_a);
        _events.DispatchEvent(Sound.Miss, 1L, this);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0L; i < 1000; i++)
        {
            _events.DispatchEvent(Sound.Miss, i, this);
        }
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200);
    }

    private void Add(params EventCallBack[] listeners) =>
        Array.ForEach(listeners, listener => _events.AddEvent(Sound.Hit, listener));
}
