/*
 * Runs timers, singletons, manager requests, events, script texts and models inside a GameWorld.
 * The test class is built anew for each test, so each one gets its own world and disposes it
 * afterwards. Time advances only when a test calls RunFrames, which makes the frame counts part of
 * what is checked. Several subjects keep a static instance, and the tests follow how it is
 * created, defended against a twin and released.
 */
using Game.App;
using Game.App.Texts;
using Game.App.View;
using Game.Script;
using TamselCore;

namespace Game.Tests.App;

public sealed class FrameworkTests : IDisposable
{
    private readonly GameWorld game = new();

    private enum Happening { Hit, Miss }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Scaled_timers_follow_the_time_scale()
    {
        game.World.RunFrames();
        game.Root.TimeScale = 2;
        var fired = new List<string>();
        TimerManager.AddTimer(2, () => fired.Add("game"), once: true, ignoreScale: false, 0);
        TimerManager.AddTimer(2, () => fired.Add("real"), once: true, ignoreScale: true, 0);
        // Some 30 frames make a second. At double scale the two-second timer is due after one real
        // second: not yet at 29 frames, but by 33. The unscaled one takes the full two seconds and
        // has fired by 63.
        game.World.RunFrames(29);
        Assert.Empty(fired);
        game.World.RunFrames(4);
        Assert.Equal(["game"], fired);
        game.World.RunFrames(30);
        Assert.Equal(["game", "real"], fired);
    }

    [Fact]
    public void A_second_root_goes_and_leaves_the_first_in_charge()
    {
        var second = new Node("Main").Add<QVApplication>();
        game.World.RunFrames();
        // Uses == because Assert.Null looks at the bare reference and would bypass an operator
        // that treats destroyed components as null.
        Assert.True(second == null);
        Assert.Same(game.Root, QVApplication.Instance);
        Assert.Contains("Main is existed", Assert.Single(game.World.TakeErrors()));
        TimerManager.AddTimer(0, () => second = game.Root, once: true, ignoreScale: false, 0);
        game.World.RunFrames();
        Assert.NotNull(second);
    }

    [Fact]
    public void Requests_wait_for_their_manager_and_die_with_it()
    {
        var done = new List<string>();
        Lights.Request(() => done.Add("lost"));
        var unborn = Lights.Create();
        // This manager dies before its __init, and the waiting request goes with it: "lost" never
        // shows up in the list, not even after a later manager starts.
        unborn.Node.DestroyNow();

        Lights.Request(() => done.Add("first"));
        Lights.Request(() => done.Add("second"));
        var lights = Lights.Create();
        game.World.RunFrames(3);
        Assert.Empty(done);
        // init adds to Ready, so the list must be set before __init runs. The frames above show
        // that passing time alone doesn't release the requests.
        lights.Ready = done;
        lights.__init();
        game.World.RunFrames(2);
        Assert.Equal(["init", "first", "second"], done);
        // Once the manager is initialised a request runs inside the call itself, with no frame in
        // between.
        Lights.Request(() => done.Add("now"));
        Assert.Equal("now", done[^1]);

        var twin = new Node().Add<Lights>();
        game.World.RunFrames();
        Assert.True(twin == null && lights != null);
    }

    [Fact]
    public void A_component_singleton_outlives_its_twins_only()
    {
        var keeper = Keeper.Instance;
        Assert.Equal(("Keeper", "Boot", true), (keeper.Name, keeper.Transform.Parent!.Name, keeper.Transform.Parent.Node.Persistent));
        // Destroying a twin must leave the shared instance alone. Destroying the keeper itself
        // leaves Instance null instead of building a new one, until the world starts again.
        new Node().Add<Keeper>().Node.DestroyNow();
        Assert.Same(keeper, Keeper.Instance);
        keeper.Node.DestroyNow();
        Assert.Null(Keeper.Instance);

        game.World.Start();
        Assert.NotNull(Keeper.Instance);
    }

    [Fact]
    public void Events_call_the_first_ones_first_and_queued_ones_newest_first()
    {
        var bus = FEventManager.Inst;
        var called = new List<object>();
        foreach (var (name, isFirst) in new[] { ("A", false), ("B", false), ("C", true), ("D", true) })
            bus.AddEvent(Happening.Hit, _ => called.Add(name), isFirst: isFirst);
        bus.DispatchEvent(Happening.Hit);
        // Each isFirst handler goes to the very front, so D, added after C, comes before it. The
        // others keep the order in which they were added.
        Assert.Equal(["D", "C", "A", "B"], called);

        called.Clear();
        bus.AddEvent(Happening.Miss, args => called.Add((int)args[0] == 300 ? throw new InvalidOperationException() : args[0]));
        for (var i = 0; i < 600; i++) bus.DispatchAsyncEvent(Happening.Miss, i);
        game.World.RunFrames();
        // A frame handles 500 queued events, newest first: 599 down to 100. The handler throws for
        // 300 before it adds anything, which leaves 499 entries. The next frame brings the last
        // 100, ending with 0, and the exception neither stops the queue nor reaches the error log.
        Assert.Equal((499, 599, 100), (called.Count, called[0], called[^1]));
        game.World.RunFrames();
        Assert.Equal((599, 0), (called.Count, called[^1]));
        Assert.Empty(game.World.TakeErrors());
    }

    [Fact]
    public void Texts_by_number_come_from_the_present_scripts()
    {
        Assert.Equal("", Ask());
        var scripts = LuaManager.Instance;
        Assert.Equal("", Ask());
        scripts.SafeDoString("function TryGetLangValue(key, name) return 'old ' .. key .. name end");
        Assert.Equal("old 7!", Ask());
        // Restart discards the script state. The lookup must follow it, since a function kept from
        // the old state would go on answering "old 7!".
        scripts.Restart();
        Assert.Equal("", Ask());
        scripts.SafeDoString("function TryGetLangValue(key) return 'new ' .. key end");
        Assert.Equal("new 7", Ask());
        Assert.Equal("new 7", GameUtility.GetLanguageString(7));

        static string Ask()
        {
            Lang.TryGetLanguageValue(7, out var text, "!");
            return text;
        }
    }

    [Fact]
    public void Models_live_until_all_are_disposed()
    {
        Runtime.SetAssemblyList([typeof(Launcher).Assembly]);
        var model = ShaderModel.Inst;
        Assert.Same(model, SingleManager.Instance.GetInstance(typeof(ShaderModel)));
        SingleManager.Instance.RegisterModel<ShaderModel>();
        Assert.Equal(["ShaderModel 注册多次"], game.World.TakeErrors());
        // Disposing the manager drops its models, so the next use of Inst builds a new one.
        SingleManager.Instance.Dispose();
        Assert.NotSame(model, ShaderModel.Inst);
        Assert.Null(Runtime.GetType("System.IO.File, System.Runtime", false));
    }

    private sealed class Keeper : ComponentSingleton<Keeper>;

    private sealed class Lights : ManagerBase
    {
        /// <summary>
        /// The base class methods take this slot by reference, so creation, requests and both
        /// checks work on the same static instance.
        /// </summary>
        private static Lights? instance;
        public List<string>? Ready;

        public static Lights Create() => CreateInstance(ref instance, "Lights", null);

        public static void Request(Action action) => Request(ref instance, action);

        protected override void OnCreate() => VerifyUniqueOnInit(ref instance, this);

        protected override void OnDestroy() => VerifyUniqueOnDispose(ref instance, this);

        protected override void init() => Ready!.Add("init");
    }
}
