/*
 * Checks the order and the moment in which component hooks run while nodes are created, switched,
 * cloned, moved and destroyed. The tests drive a TestWorld with RunFrames and compare the text log
 * that Recorder components write into one static list. Recorder.Take hands over the log and
 * empties it, so an expected text holds only what came since the last Take or Clear. Sleeping,
 * Tree and DestroyWhileSleeping build the node trees, and a Label, once set, stands before the
 * hook names of its component.
 */
namespace Engine.Tests.Objects;

public sealed class LifeTests : IDisposable
{
    private readonly TestWorld world = new();

    /// <summary>
    /// The list of calls is static and outlives a test, so entries left by an earlier one have to
    /// go before this one logs anything.
    /// </summary>
    public LifeTests() => Recorder.Calls.Clear();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Each row is a name for the failure message, the deeds, and the whole log expected from them.
    /// An empty text means that no hook may run.
    /// </summary>
    public static TheoryData<string, Action, string> Cases => new()
    {
        { "added to an active node", () => new Node().Add<Recorder>(), "create enable" },
        { "added to an inactive node", () => Sleeping(), "" },
        { "activated later", () => Sleeping().Active = true, "create enable" },
        { "activated while disabled", () => { var n = Sleeping(); n.Get<Recorder>()!.Enabled = false; n.Active = true; }, "create" },
        { "cloned", () => { var n = Sleeping(); n.Clone().Active = true; n.DestroyNow(); }, "create enable destroy" },
        { "off and on in one call", () => { var n = new Node(); n.Add<Recorder>(); n.Active = false; n.Active = true; }, "create enable disable enable" },
        { "disabled only", () => new Node().Add<Recorder>().Enabled = false, "create enable disable" },
        { "destroyed", () => { var n = new Node(); n.Add<Recorder>(); n.DestroyNow(); }, "create enable disable destroy" },
        { "component destroyed", () => new Node().Add<Recorder>().DestroyNow(), "create enable disable destroy" },
        { "destroyed without ever being active", () => Sleeping().DestroyNow(), "destroy" },
        { "a tree goes from the top down", () => Tree().DestroyNow(), "a.create a.enable b.create b.enable a.disable b.disable a.destroy b.destroy" },
        { "a tree sleeps and wakes from the top down", () => { var n = Tree(); n.Active = false; n.Active = true; },
            "a.create a.enable b.create b.enable a.disable b.disable a.enable b.enable" },
        { "destroyed while it is being switched off, with a part that goes first", () => DestroyWhileSleeping(Tree()),
            "a.create a.enable b.create b.enable create enable a.disable b.disable b.destroy c.disable c.destroy" },
    };

    /// <summary>
    /// The rows hold delegates, which cannot be serialized for discovery, so they are made when the
    /// test runs.
    /// </summary>
    [Theory(DisableDiscoveryEnumeration = true)]
    [MemberData(nameof(Cases))]
    public void Hooks_come_in_one_order(string what, Action act, string expected)
    {
        act();
        // Comparing inside Assert.True lets the name of the row be the failure message.
        Assert.True(Recorder.Take() == expected, what);
    }

    [Fact]
    public void A_whole_life_in_one_text()
    {
        var source = Tree();
        source.Name = "Tree";
        world.RunFrames(1);
        // A phase passes through all components before the next one begins, hence a.start b.start
        // and not a.start a.fixed.
        Assert.Equal("a.create a.enable b.create b.enable a.start b.start a.fixed b.fixed a.update b.update a.late b.late", Recorder.Take());

        var copy = source.Clone();
        copy.Active = false;
        world.RunFrames(1);
        // The copy was created and enabled inside Clone, but switched off before a frame came, so
        // its start is still owed. The frame hooks here are those of the source, which does not
        // start twice.
        Assert.Equal("a.create a.enable b.create b.enable a.disable b.disable a.fixed b.fixed a.update b.update a.late b.late", Recorder.Take());

        source.Active = false;
        copy.Active = true;
        // Destroy only marks the copy. It still gets its late start and a full frame, and its
        // disable and destroy come last in the log.
        copy.Destroy();
        world.RunFrames(1);
        Assert.Equal(
            "a.disable b.disable a.enable b.enable a.start b.start a.fixed b.fixed a.update b.update a.late b.late a.disable b.disable a.destroy b.destroy",
            Recorder.Take());
        // The comparison is the engine's own and calls a destroyed object null, though the
        // reference still points to it and its name can be read.
        Assert.True(copy == null);
        Assert.Equal("Tree(Clone)", copy!.Name);
    }

    /// <summary>
    /// The first value is the phase in which the component is made, the second the hooks that it
    /// still gets in that frame after its start. One born in late gets none, and its start waits
    /// for the next frame.
    /// </summary>
    [Theory]
    [InlineData("fixed", "update late")]
    [InlineData("update", "late")]
    [InlineData("routine", "late")]
    [InlineData("late", "")]
    public void A_component_born_in_a_frame_starts_once_and_never_inside_the_call(string born, string sameFrame)
    {
        Recorder? newborn = null;
        var starts = 0;
        void Create()
        {
            // The hook of the parent comes back in later frames, and only the first call may
            // create.
            if (newborn is not null) return;
            newborn = new Node("Newborn").Add<Recorder>();
            // The label is set after Add, so create and enable are logged without "new." and drop
            // out of the comparison below.
            newborn.Label = "new.";
            newborn.On = (_, hook) => starts += hook == "start" ? 1 : 0;
            Assert.DoesNotContain("new.start", Recorder.Calls);
        }

        var parent = new Node("Parent").Add<Recorder>();
        // A delayed call of zero seconds runs between update and late, so its newborn misses
        // update but gets start and late.
        if (born == "routine") parent.RunAfter(0, Create);
        else parent.On = (_, hook) => { if (hook == born) Create(); };
        world.RunFrames(1);

        var expected = sameFrame == "" ? [] : $"start {sameFrame}".Split(' ');
        // Cuts off the four characters of "new.", so "new.start" becomes "start".
        Assert.Equal(expected, Recorder.Calls.Where(c => c.StartsWith("new.")).Select(c => c[4..]));
        world.RunFrames(2);
        Assert.Equal(1, starts);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Run_order_comes_before_the_order_of_enabling()
    {
        // Late is enabled before the others, yet its RunOrder attribute must put it behind them in
        // the update phase.
        new Node().Add<Late>();
        var first = new Node().Add<Recorder>();
        first.Label = "1.";
        new Node().Add<Recorder>().Label = "2.";
        // Enabling again puts the first behind the second, which turns the order of updates into
        // 2, 1.
        first.Enabled = false;
        first.Enabled = true;
        world.RunFrames(1);
        // The late hooks follow "late!" in the log and are cut out, so that the text ends with the
        // update phase.
        Assert.EndsWith("2.update 1.update late!", Recorder.Take().Replace(" 2.late 1.late", ""));
    }

    [Fact]
    public void Whoever_is_switched_off_or_destroyed_is_not_called_any_more_in_that_phase()
    {
        Recorder first = new Node().Add<Recorder>(), second = new Node().Add<Recorder>(), third = new Node().Add<Recorder>();
        first.On = (_, hook) =>
        {
            if (hook != "update") return;
            // Being enabled again within the phase does not give back the turn: the second is next
            // called one frame later.
            second.Enabled = false;
            second.Enabled = true;
            third.Node.DestroyNow();
        };
        second.Label = "second.";
        third.Label = "third.";
        world.RunFrames(1);
        Assert.DoesNotContain("second.update", Recorder.Calls);
        Assert.DoesNotContain("third.update", Recorder.Calls);
        // Without this the second would lose its turn again, and third.Node would throw, since
        // third is destroyed.
        first.On = null;
        world.RunFrames(1);
        // Nothing has emptied the log since the first frame, so a single entry means none then and
        // one now.
        Assert.Single(Recorder.Calls, "second.update");
    }

    [Fact]
    public void Destroy_waits_for_the_end_of_the_frame_and_DestroyNow_does_not()
    {
        var top = new Node("Top").Transform;
        for (var i = 0; i < 4; i++) new Node($"{i}", top);
        // The count is read anew on each pass and the loop reaches all four only because Destroy
        // takes no child away yet.
        for (var i = 0; i < top.ChildCount; i++) top.Child(i).Node.Destroy();
        Assert.Equal(4, top.ChildCount);
        // DestroyNow works on a node already marked by Destroy. The next child moves up to index
        // 0, and the frame must cope with a mark whose node is gone.
        top.Child(0).Node.DestroyNow();
        Assert.Equal("1", top.Child(0).Name);
        world.RunFrames(1);
        Assert.Equal(0, top.ChildCount);

        var later = new Node("Later");
        // Two frames together stay below 0.1 seconds, and the third reaches it.
        later.Destroy(0.1f);
        world.RunFrames(2);
        Assert.True(later != null);
        world.RunFrames(1);
        Assert.True(later == null);
    }

    [Fact]
    public void A_borrowed_node_is_saved_from_the_destruction_of_its_holder()
    {
        var pool = new Node("Pool").Transform;
        var holder = new Node("Holder").Add<Recorder>();
        var middle = new Node("Middle", holder.Transform);
        var borrowed = new Node("Borrowed", middle.Transform).Add<Recorder>();
        borrowed.Label = "borrowed.";
        // Holder and borrowed are both disabled before this hook runs. Moving the borrowed node
        // under the active pool takes it out of the doomed tree and enables it again, while the
        // node between them, which stays, is destroyed.
        holder.On = (self, hook) =>
        {
            if (hook != "destroy") return;
            Assert.False(self.Running);
            borrowed.Transform.SetParent(pool, false);
        };
        Recorder.Calls.Clear();
        holder.Node.DestroyNow();
        Assert.Equal("disable borrowed.disable destroy borrowed.enable", Recorder.Take());
        Assert.True(middle == null);
        Assert.True(borrowed.Running);
        Assert.Equal(pool, borrowed.Transform.Parent);
    }

    [Fact]
    public void A_destroyed_object_is_null_everywhere()
    {
        var recorder = new Node("Gone").Add<Recorder>();
        object plain = recorder;
        var map = new Dictionary<string, Recorder> { ["x"] = recorder };
        recorder.Label = "kept";
        recorder.Node.DestroyNow();

        Assert.True(recorder == null);
        Assert.True(null == map["x"]);
        // A variable of type object would be compared by reference with ==, which knows nothing of
        // destruction, so IsNull has to be asked.
        Assert.True(EngineObject.IsNull(plain));
        Assert.True(recorder!.Equals(null));
        // Plain fields and the name stay readable after destruction, whereas Node throws and names
        // the object in its message.
        Assert.Equal(("kept", "Gone"), (recorder!.Label, recorder.Name));
        Assert.Contains("Gone", Assert.Throws<NullReferenceException>(() => recorder.Node).Message);
        // Destroying something twice is allowed and reports no error.
        recorder.Destroy();
        recorder.DestroyNow();
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Who_holds_a_piece_of_a_destroyed_tree_does_not_keep_the_rest()
    {
        var (piece, other) = DestroyTree();
        world.RunFrames(1);
        GC.Collect();
        Assert.False(other.IsAlive);
        // Reading the piece after the collection also keeps it reachable during it; otherwise the
        // test would not show that holding it leaves the rest free.
        Assert.Equal("Below", piece.Name);
    }

    [Fact]
    public void Opening_a_scene_keeps_only_persistent_roots()
    {
        var template = Node.NewTemplate("Scene");
        var finder = new Node("Environment", template.Transform).Add<Finder>();
        // Wanted points into the template. After opening it has to point to the matching node in
        // the scene, which is checked below.
        finder.Wanted = new Node("UIRoot", template.Transform);
        new Node("Old");
        new Node("Launcher").Persistent = true;
        Scene.Open(template);
        // Open only asks for the change: both old roots are still there until the frame runs.
        Assert.Equal(2, Scene.Roots.Count);
        world.RunFrames(1);
        Assert.Equal(["Launcher", "Environment", "UIRoot"], Scene.Roots.Select(r => r.Name));
        // Found was taken in OnCreate as the last root. That it is UIRoot shows that all new roots
        // stood in the scene before the first create hook ran.
        Assert.Equal((Scene.Roots[2], Scene.Roots[2]), (Scene.First<Finder>()!.Wanted, Scene.First<Finder>()!.Found));
        Scene.Open(null);
        world.RunFrames(1);
        Assert.Equal("Launcher", Assert.Single(Scene.Roots).Name);
    }

    private static Node Sleeping()
    {
        // The node is switched off before the component is added, so no hook has run when the
        // caller gets it.
        var node = new Node { Active = false };
        node.Add<Recorder>();
        return node;
    }

    private static void DestroyWhileSleeping(Node top)
    {
        var below = top.Transform.Child(0).Node;
        below.Add<Recorder>().Label = "c.";
        top.Get<Recorder>()!.On = (_, hook) => { if (hook == "disable") below.DestroyNow(); };
        below.Get<Recorder>()!.On = (self, hook) => { if (hook == "disable") self.DestroyNow(); };
        top.Active = false;
    }

    private static Node Tree()
    {
        // Built while inactive, so the labels are set before create and enable are logged.
        var top = new Node("Top") { Active = false };
        top.Add<Recorder>().Label = "a.";
        new Node("Below", top.Transform).Add<Recorder>().Label = "b.";
        top.Active = true;
        return top;
    }

    /// <summary>
    /// Without inlining, the local references to the tree end with this call and cannot keep it
    /// alive in the caller while the garbage is collected.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private static (Transform Piece, WeakReference Other) DestroyTree()
    {
        var top = Tree();
        var (piece, other) = (top.Transform.Child(0), new WeakReference(top.Get<Recorder>()));
        top.DestroyNow();
        return (piece, other);
    }

    private sealed class Finder : Component
    {
        public Node? Wanted;
        [NotStored] public Node? Found;

        protected override void OnCreate() => Found = Scene.Roots[^1];
    }

    [RunOrder(RunOrder.FollowsCamera)]
    private sealed class Late : Component
    {
        protected override void OnUpdate() => Recorder.Calls.Add("late!");
    }
}
