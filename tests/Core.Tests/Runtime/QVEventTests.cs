/*
 * Checks the order and timing in which QVEvent calls its listeners, for plain arguments, typed
 * messages and posts that wait for Update. The listeners and the static hook write to one list of
 * calls, so a single comparison shows who ran and in what order. The hook is set for each test and
 * cleared afterwards.
 */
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

    private readonly record struct Noise(int Volume, string Word) : IEventMessage
    {
        public object[] ToArray() => [Volume, Word];
    }

    /// <summary>
    /// Hit shares its number with Light.On, so events told apart by number alone would be mixed up.
    /// </summary>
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
        // Adding a again moves it to the newest place and does not double it: a, b, c becomes b,
        // c, a, which runs backwards as A, C, B. Light.On reaches only the hook.
        Add(a, b, c, a);
        events.DispatchEvent(Sound.Hit, 5, "x");
        events.DispatchEvent(Light.On);
        Assert.Equal(["A", "C", "B", "Hit:5,x", "On:"], calls);
    }

    /// <summary>Whoever wants the array, and the hook, get the values in the order of the record.</summary>
    [Fact]
    public void A_message_reaches_listeners_by_name_in_the_common_order()
    {
        var heard = new Subscriptions();
        heard.Add<Noise>(events, Sound.Hit, noise => calls.Add($"{noise.Word} {noise.Volume}"));
        heard.Add(events, Sound.Hit, args => calls.Add($"{args.Length} values"));
        heard.Add(events, Sound.Hit, () => calls.Add("noise"));
        events.DispatchEvent(Sound.Hit, new Noise(5, "bang"));
        // Ending the subscriptions removes all three listeners, so the second message is heard by
        // the hook alone.
        heard.End();
        events.DispatchEvent(Sound.Hit, new Noise(6, "hush"));
        Assert.Equal(["noise", "2 values", "bang 5", "Hit:5,bang", "Hit:6,hush"], calls);
    }

    [Fact]
    public void A_listener_of_another_message_is_a_mistake_that_shows()
    {
        // The listener expects a string while the event carries a Noise; this must throw and not
        // be skipped silently.
        events.Hear<string>(Sound.Hit, calls.Add);
        Assert.Throws<InvalidOperationException>(() => events.DispatchEvent(Sound.Hit, new Noise(5, "bang")));
    }

    [Fact]
    public void Removing_an_older_listener_runs_the_remover_twice()
    {
        // Listeners run by index from the end. The remover at index 2 takes a out of index 0, so
        // it slides down to index 1 itself and is called again before b.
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
        // The second post of Hit replaces the waiting arguments 1 with 2 but keeps its place
        // before Miss. The second Update finds nothing left.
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
                // Hit is being delivered, so its new post waits for the next Update. Miss is not
                // waiting yet and still runs within the current one.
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
        // Listeners run on whichever thread dispatches, while the hook stays silent there. Join
        // makes the list complete before it is read.
        var thread = new Thread(() => events.DispatchEvent(Sound.Hit, 1));
        thread.Start();
        thread.Join();
        Assert.Equal(["A"], calls);
    }

    [Fact]
    public void Messages_allocate_nothing_without_a_listener_to_arrays()
    {
        // The hook takes its arguments as an array, and building that would allocate.
        QVEvent.HostDispatchEventHandler = null;
        var volume = 0;
        events.Hear<Noise>(Sound.Hit, noise => volume += noise.Volume);
        // One dispatch of each kind beforehand keeps first-use costs out of the measured loop.
        events.DispatchEvent(Sound.Miss, new Noise(1, ""));
        events.DispatchEvent(Sound.Hit, new Noise(1, ""));
        Assert.Equal(0, Allocations.Least(() =>
        {
            for (var i = 0; i < 1000; i++)
            {
                events.DispatchEvent(Sound.Miss, new Noise(i, ""));
                events.DispatchEvent(Sound.Hit, new Noise(i, ""));
            }
        }));
    }

    private void Add(params EventCallBack[] listeners) =>
        Array.ForEach(listeners, listener => events.AddEvent(Sound.Hit, listener));
}
