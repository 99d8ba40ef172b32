/*
 * Checks what a clone takes over, what it shares, and when its hooks run. Holder carries one
 * member of each kind to be copied or left out, with Remark and Pair as nested values; Counter and
 * Recorder show the time and order of hooks. Each test builds a source or a template, clones it
 * and looks at both sides. Recorder's log is static and has to be cleared before use.
 */
namespace Engine.Tests.Objects;

public sealed class CloneTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_copy_is_led_to_its_own_parts_and_shares_only_what_is_outside()
    {
        var outside = new Node("Outside");
        var source = new Node("Source") { Layer = 5, Tag = "t" };
        var inner = new Node("Inner", source.Transform);
        var holder = source.Add<Holder>();
        holder.Inside = inner;
        holder.Outside = outside;
        // Mixes a transform inside the source with one outside it, so the array must be copied and
        // its entries handled one by one: the first is led to the copy, the second stays.
        holder.Parts = [inner.Transform, outside.Transform];
        holder.Numbers = [1, 2];
        holder.Notes = [new() { Text = "x", Who = inner, Lines = ["a"] }];
        holder.Pairs = [new() { Target = inner, Amount = 3 }];
        holder.Changed += () => { };
        holder.SetSecret(7);
        holder.Enabled = false;
        source.Transform.Position = new(1, 2, 3);

        var copy = source.Clone(outside.Transform);
        var copied = copy.Get<Holder>()!;
        var copiedInner = copy.Transform.Child(0).Node;
        Assert.Equal(("Source(Clone)", 5, "t", false), (copy.Name, copy.Layer, copy.Tag, copied.Enabled));
        // The position is carried over as a local one, relative to the new parent.
        Assert.Equal(new(1, 2, 3), copy.Transform.LocalPosition);
        Assert.Equal((copiedInner, outside), (copied.Inside, copied.Outside));
        Assert.Equal([copiedInner.Transform, outside.Transform], copied.Parts);
        Assert.Equal([1, 2], copied.Numbers);
        Assert.NotSame(holder.Numbers, copied.Numbers);
        Assert.NotSame(holder.Notes[0], copied.Notes[0]);
        // Copying goes down through nested objects: the list, the Remark in it and that Remark's
        // own list are all new.
        Assert.NotSame(holder.Notes[0].Lines, copied.Notes[0].Lines);
        Assert.Equal(("x", copiedInner, "a"), (copied.Notes[0].Text, copied.Notes[0].Who, copied.Notes[0].Lines[0]));
        Assert.Equal((copiedInner, 3), (copied.Pairs[0].Target, copied.Pairs[0].Amount));
        Assert.False(copied.HasListeners);
        Assert.Equal(0, copied.Secret);
        Assert.Same(holder, copied.Source);
    }

    [Fact]
    public void The_whole_copy_exists_before_its_first_hook_and_an_inactive_one_sleeps_on()
    {
        Recorder.Calls.Clear();
        // An inactive source gives an inactive copy, and neither has run a hook, so the log stays
        // empty.
        var source = new Node("Source") { Active = false };
        source.Add<Recorder>();
        new Node("Inner", source.Transform).Add<Recorder>().Label = "inner.";
        var copy = source.Clone();
        Assert.False(copy.Active);
        Assert.Equal("", Recorder.Take());

        var template = Node.NewTemplate("Template");
        template.Add<Counter>();
        new Node("Inner", template.Transform).Add<Counter>();
        // The outer Counter finds itself and the inner one during its own OnCreate, so both nodes
        // were already there. The template's Counter stays at 0, as no hook runs on a template.
        Assert.Equal(2, template.Clone().Get<Counter>()!.Found);
        Assert.Equal(0, template.Get<Counter>()!.Found);
    }

    [Fact]
    public void Of_a_destroyed_template_only_what_its_members_took_is_given_back()
    {
        Recorder.Calls.Clear();
        var template = Node.NewTemplate("Template");
        template.Add<Recorder>().Label = "part.";
        // Label is copied too, which is why the clone's hooks are logged with "part." in front.
        template.Clone().DestroyNow();
        Assert.Equal("part.create part.enable part.disable part.destroy", Recorder.Take());
        // The template's Recorder was never created or enabled, so destroying it calls neither
        // disable nor destroy.
        template.DestroyNow();
        Assert.Equal("", Recorder.Take());
    }

    private sealed class Counter : Component
    {
        /// <summary>
        /// Set only in OnCreate, so 0 shows that the hook has not run.
        /// </summary>
        [NotStored] public int Found;

        protected override void OnCreate() => Found = Node.GetAll<Counter>(Reach.Below).Length;
    }

    [Stored]
    public sealed class Remark
    {
        public string Text = "";
        public Node? Who;
        public List<string> Lines = [];
    }

    /// <summary>
    /// A struct in an array, whose node reference must still be led to the copy.
    /// </summary>
    [Stored]
    public struct Pair
    {
        public Node? Target;
        public int Amount;
    }

    public sealed class Holder : Component, ICopied
    {
        public Node? Inside, Outside;
        public Transform[] Parts = [];
        public List<int> Numbers = [];
        public List<Remark> Notes = [];
        public Pair[] Pairs = [];

        /// <summary>
        /// Listeners stay with the source, so a copy begins with none.
        /// </summary>
        public event Action? Changed;
        public bool HasListeners => Changed is not null;
        /// <summary>
        /// Has a private setter and is not copied: the source holds 7, its copy 0.
        /// </summary>
        public int Secret { get; private set; }
        public Component? Source { get; private set; }

        public void SetSecret(int value) => Secret = value;
        /// <summary>
        /// Called on the copy with the component it was made from, which the test finds again in
        /// Source.
        /// </summary>
        public void CopiedFrom(Component source) => Source = source;
    }
}
