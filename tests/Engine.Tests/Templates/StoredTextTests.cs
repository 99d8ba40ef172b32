/*
 * Checks the text form of node trees and of single objects, and the bindings that set members by
 * path. Read turns JSON into a template, with Assets standing between asset paths and objects.
 * Mistakes in a text are not thrown but logged, so most tests check both the result and the number
 * of lines taken from the world. Types are found by their plain names, which needs the
 * registration in the constructor before anything is read.
 */
using System.Text;

namespace Engine.Tests.Templates;

public sealed class StoredTextTests : IDisposable
{
    private readonly TestWorld world = new();
    private readonly Assets assets = new();

    public StoredTextTests() => StoredTypes.Register(typeof(StoredTextTests).Assembly);

    public void Dispose() => world.Dispose();

    private Node? Read(string text) => (Node?)StoredText.Read(Encoding.UTF8.GetBytes(text), assets);

    /// <summary>
    /// An array in place of an object fills the members in order, and members left out keep their
    /// defaults, as in the key [0.5, 4]. A plain number takes no array, so "Real": [1] is the one
    /// error.
    /// </summary>
    [Fact]
    public void Small_records_may_be_written_as_their_values_alone()
    {
        var read = Read("""
            { "name": "a", "parts": [{ "type": "Everything", "fields": {
                "Way": [[0, 1, 2, 3], [0.5, 4]], "Box": [[1, 2, 3], [4, 5, 6]], "Records": [["r", [1, 2]], { "Name": "s" }], "Real": [1] } }] }
            """)!.Get<Everything>()!;
        Assert.Equal([new CurveKey(0, 1, 2, 3), new CurveKey(0.5f, 4)], read.Way.Keys);
        Assert.Equal(new Bounds(new(1, 2, 3), new(4, 5, 6)), read.Box);
        Assert.Equal(("r", 2, "s"), (read.Records[0].Name, read.Records[0].Amounts.Count, read.Records[1].Name));
        Assert.Single(world.TakeErrors());
    }

    /// <summary>
    /// Writes a tree, reads it, clones the template and compares. References are checked one by
    /// one; the plain values are covered by writing the clone again and comparing the two texts.
    /// </summary>
    [Fact]
    public void A_tree_with_every_kind_of_value_comes_back_as_it_was()
    {
        var shared = DataAsset.Create<Recipe>();
        // With a path known to the lookup, this asset is written as a reference and comes back as
        // the same object. The one made below has no path, so its content is stored and a new
        // object returns.
        assets.Known["data/tea"] = shared;
        var source = Node.NewTemplate("Source");
        source.Transform.LocalPosition = new(1, 2, 3);
        source.Transform.LocalEuler = new(10, 20, 30);
        // Both children are called Bar, so a reference to one of them has to say which.
        Node bar = new("Bar", source.Transform) { Active = false, Layer = 5 }, second = new("Bar", source.Transform) { Tag = "x" };
        var rect = second.Add<UiRect>();
        (rect.AnchorMax, rect.SizeDelta, rect.AnchoredPosition3D) = (Vector2.One, new(200, 24), new(1, 2, 3));
        // The name contains the signs that references use for parts and indices, and must not be
        // mistaken for them.
        var odd = new Node("a:b[1]", second.Transform);
        odd.Add<Everything>();
        // The second part of the same type on this node, so the type alone does not identify it.
        var target = odd.Add<Everything>();
        var own = DataAsset.Create<Recipe>();
        own.Steps = ["stir"];
        var all = source.Add<Everything>();
        all.Enabled = false;
        all.Number = -3;
        all.Big = ulong.MaxValue;
        all.Real = 0.1f;
        all.Endless = float.PositiveInfinity;
        all.Yes = true;
        all.Text = "茶 \"tea\"\n";
        all.Day = DayOfWeek.Friday;
        all.Place = new(1, 2, 3);
        all.Turn = new(0.5f, 0.5f, 0.5f, 0.5f);
        all.Tint = new(0.1f, 0.2f, 0.3f, 0.4f);
        all.Pixel = new(1, 2, 3, 4);
        all.Area = new(1, 2, 3, 4);
        all.Box = new(new(1, 2, 3), new(4, 5, 6));
        all.Way = new(new CurveKey(0, 1, 2, float.PositiveInfinity), new CurveKey(1, 3));
        all.Points = [new(1, 2), new(3, 4)];
        all.Nodes = [bar, second, odd, source, null];
        all.Other = target;
        all.Shared = shared;
        all.Own = own;
        all.Records = [new() { Name = "r", Amounts = [1, 2], Who = second }];

        var text = StoredText.Write(source, assets);
        var copy = ((Node)StoredText.Read(text, assets)!).Clone();
        // The clone gets the source's name, as the texts compared at the end include it.
        copy.Name = "Source";
        Assert.Empty(world.TakeErrors());
        var read = copy.Get<Everything>()!;
        var (readBar, readSecond) = (copy.Transform.Child(0).Node, copy.Transform.Child(1).Node);
        var readOdd = readSecond.Transform.Child(0).Node;
        Assert.Equal([readBar, readSecond, readOdd, copy, null], read.Nodes);
        Assert.Same(readOdd.GetAll<Everything>()[1], read.Other);
        Assert.Same(shared, read.Shared);
        Assert.NotSame(own, read.Own);
        Assert.Equal("stir", read.Own!.Steps[0]);
        Assert.Equal(readSecond, read.Records[0].Who);
        Assert.Equal((new(200, 24), new(1, 2, 3)), (((UiRect)readSecond.Transform).SizeDelta, ((UiRect)readSecond.Transform).AnchoredPosition3D));
        Assert.Equal((false, 5, "x", false), (readBar.Active, readBar.Layer, readSecond.Tag, read.Enabled));
        Assert.Equal(Encoding.UTF8.GetString(text), Encoding.UTF8.GetString(StoredText.Write(copy, assets)));
    }

    /// <summary>
    /// Three mistakes give three lines, each led by the root's name: a type that is not registered,
    /// the misspelled field and an asset that is not found. The rest is loaded, including the
    /// reference to a part on the child.
    /// </summary>
    [Fact]
    public void What_is_unknown_is_logged_and_the_rest_is_loaded()
    {
        var root = Read("""
            { "name": "Card", "layer": "UI",
              "parts": [
                { "type": "System.Diagnostics.Process" },
                { "type": "Everything", "fields": { "Nmber": 3, "Number": 4, "Shared": "asset:none", "Other": "#Bar:Everything" } } ],
              "children": [ { "name": "Bar", "parts": [ { "type": "Everything" } ] } ] }
            """)!;
        var errors = world.TakeErrors();
        Assert.Equal(3, errors.Length);
        Assert.All(errors, e => Assert.StartsWith("Card: ", e));
        var part = Assert.Single(root.GetAll<Everything>());
        Assert.Equal((4, 5, true), (part.Number, root.Layer, root.IsTemplate));
        Assert.Same(root.Transform.Child(0).Node.Get<Everything>(), part.Other);
        // A template that was read does not enter the scene.
        Assert.Empty(Scene.Roots);
    }

    /// <summary>
    /// Covers broken JSON, a root that is no object and an object of a foreign type.
    /// </summary>
    [Theory]
    [InlineData("{ \"name\": ")]
    [InlineData("[]")]
    [InlineData("{ \"type\": \"System.String\", \"name\": \"x\" }")]
    public void A_text_that_is_no_template_gives_null_and_one_line(string text)
    {
        Assert.Null(Read(text));
        Assert.Single(world.TakeErrors());
    }

    [Theory]
    [InlineData(128, true)]
    [InlineData(129, false)]
    public void Trees_have_a_greatest_depth(int levels, bool loads)
    {
        // Nests as many nodes as asked, each the only child of the one before.
        var text = string.Concat(Enumerable.Repeat("{\"name\":\"n\",\"children\":[", levels)) + string.Concat(Enumerable.Repeat("]}", levels));
        Assert.Equal(loads, Read(text) != null);
    }

    /// <summary>
    /// The entries are zeros and thus no usable parts, so only their number decides: 1024 still
    /// give a node, 1025 do not.
    /// </summary>
    [Theory]
    [InlineData(1024, true)]
    [InlineData(1025, false)]
    public void A_node_has_only_so_many_parts(int parts, bool loads) =>
        Assert.Equal(loads, Read($$"""{ "parts": [{{string.Join(',', Enumerable.Repeat(0, parts))}}] }""") != null);

    /// <summary>
    /// Each unknown field costs one line. Up to 2000 the template still loads; beyond that reading
    /// gives up, and 3000 mistakes leave 2001 lines instead of 3000.
    /// </summary>
    [Theory]
    [InlineData(2000, true, 2000)]
    [InlineData(3000, false, 2001)]
    public void What_has_too_many_mistakes_is_no_template(int mistakes, bool loads, int lines)
    {
        var fields = string.Join(',', Enumerable.Repeat("\"x\":0", mistakes));
        Assert.Equal(loads, Read($$"""{ "parts": [{ "type": "Everything", "fields": { "Records": [{ {{fields}} }] } }] }""") != null);
        Assert.Equal(lines, world.TakeErrors().Length);
    }

    [Fact]
    public void Many_references_into_a_wide_tree_are_found_at_once()
    {
        const int nodes = 60_000;
        // Names come in pairs: children 4 and 5 are both called 2 and are referred to as #2[0] and
        // #2[1].
        var children = string.Join(',', Enumerable.Range(0, nodes).Select(i => $$"""{"name":"{{i / 2}}"}"""));
        var references = string.Join(',', Enumerable.Range(0, nodes).Select(i => $"\"#{i / 2}[{i % 2}]\""));
        var before = Environment.CpuUsage.TotalTime;
        var root = Read($$"""{ "parts": [{ "type": "Everything", "fields": { "Nodes": [{{references}}] } }], "children": [{{children}}] }""")!;
        // Processor time is measured, not time on the clock, so waiting does not count. Searching
        // all children for each reference would take up to 60,000 * 60,000 = 3.6 billion steps.
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 5);
        Assert.Equal(Enumerable.Range(0, nodes).Select(i => root.Transform.Child(i).Node), root.Get<Everything>()!.Nodes);
    }

    [Fact]
    public void Fields_of_a_living_object_go_out_and_back()
    {
        var source = new Node("A").Add<Everything>();
        source.Number = 5;
        source.Other = source;
        source.Nodes = [source.Node, new Node("Gone")];
        var text = StoredText.WriteFields(source);
        // Destroyed between writing and reading, so its reference must come back as null.
        source.Nodes[1]!.DestroyNow();
        var target = new Node("B").Add<Everything>();
        StoredText.ReadFields(target, text);
        // References name living objects, so Other still points to source and not to the part it
        // was read into.
        Assert.Equal((5, source), (target.Number, target.Other));
        Assert.Equal([source.Node, null], target.Nodes);
        // Only fields named in the text are changed; Other keeps its value.
        StoredText.ReadFields(target, "{\"Number\":6}");
        Assert.Equal((6, source), (target.Number, target.Other));
    }

    [Fact]
    public void Bindings_reach_single_numbers()
    {
        var node = new Node("Bound");
        var all = node.Add<Everything>();
        (EngineObject Owner, string Path, float Value, Func<object> Read, object Expected)[] cases =
        [
            (all, "Real", 0.25f, () => all.Real, 0.25f),
            (all, "Number", 2.6f, () => all.Number, 3),
            (all, "Yes", 0.6f, () => all.Yes, true),
            (all, "Day", 5, () => all.Day, DayOfWeek.Friday),
            (all, "Tint.a", 0.5f, () => all.Tint, new Color(0, 0, 0, 0.5f)),
            (all, "Watched", 2, () => all.Sets, 1),
            (all, "Enabled", 0, () => all.Enabled, false),
            (node.Transform, "LocalPosition.x", 7, () => node.Transform.Position, new Vector3(7, 0, 0)),
            (node, "Active", 0, () => node.Active, false),
        ];
        // Each case writes a float and reads the member afterwards through its delegate. Whole
        // numbers are rounded, 2.6 to 3, and 0.6 counts as true.
        foreach (var (owner, path, value, read, expected) in cases)
        {
            var binding = MemberBinding.Bind(owner, path);
            Assert.True(binding is not null, path);
            binding.Value = value;
            Assert.Equal(expected, read());
            // Compared after rounding because the member may hold less than was written: 2.6 reads
            // back as 3, and true as 1 for 0.6.
            Assert.Equal(MathF.Round(value), MathF.Round(binding.Value));
        }
        // No binding for a missing member, a missing component of a colour, or a member that is
        // not a number.
        Assert.Null(MemberBinding.Bind(all, "Nothing"));
        Assert.Null(MemberBinding.Bind(all, "Tint.q"));
        Assert.Null(MemberBinding.Bind(all, "Text"));
    }

    private sealed class Assets : IAssetLookup
    {
        public readonly Dictionary<string, EngineObject> Known = [];

        public EngineObject? Find(string path, Type type) => Known.GetValueOrDefault(path);
        /// <summary>
        /// Compares by reference. An asset that is not listed gives the default pair, whose key is
        /// null.
        /// </summary>
        public string? PathOf(EngineObject asset) => Known.FirstOrDefault(k => ReferenceEquals(k.Value, asset)).Key;
    }
}
