/*
 * Checks how components and nodes are found: by reach from a node, by path below a transform, and
 * by path or tag in the whole scene. Tree and Marked build nodes with Mark components, where one
 * node is inactive and one component is disabled, so that the tests can tell the two apart. A last
 * test covers which types a node accepts as components.
 */
namespace Engine.Tests.Objects;

public sealed class SearchTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Top > (Off > Deep), (On > Last); marks on Top, Off, Deep, On (disabled) and Last.</summary>
    private static Node Tree()
    {
        var top = Marked("Top", null);
        Marked("Deep", Marked("Off", top.Transform).Transform);
        var on = Marked("On", top.Transform);
        Marked("Last", on.Transform);
        top.Transform.Child(0).Node.Active = false;
        on.Get<Mark>()!.Enabled = false;
        return top;
    }

    private static Node Marked(string name, Transform? parent)
    {
        var node = new Node(name, parent);
        node.Add<Mark>();
        return node;
    }

    /// <summary>
    /// The empty path gives Top itself. Below and Above leave out what is inactive in the tree,
    /// even the node asked, so Below from Off is empty and Above from Off/Deep starts at Top. The
    /// disabled component on On is still found. Upward searches list the nearest first.
    /// </summary>
    [Theory]
    [InlineData("", Reach.Self, "Top")]
    [InlineData("", Reach.Below, "Top On Last")]
    [InlineData("", Reach.AllBelow, "Top Off Deep On Last")]
    [InlineData("Off", Reach.Self, "Off")]
    [InlineData("Off", Reach.Below, "")]
    [InlineData("Off/Deep", Reach.Above, "Top")]
    [InlineData("Off/Deep", Reach.AllAbove, "Deep Off Top")]
    [InlineData("On/Last", Reach.Above, "Last On Top")]
    public void Each_reach_has_its_order(string from, Reach reach, string expected)
    {
        var node = Tree().Transform.Find(from)!.Node;
        string[] names = [.. node.GetAll<IMark>(reach).Select(m => ((Mark)m).Name)];
        Assert.Equal(expected, string.Join(" ", names));
        // Get must agree with the first of GetAll, and with an empty result both sides are null.
        Assert.Equal(names.FirstOrDefault(), (node.Get<IMark>(reach) as Mark)?.Name);
        Assert.Equal(names, node.GetAll(typeof(Mark), reach).Select(m => m.Name));
        Assert.Null(node.Get<Recorder>(reach));
    }

    /// <summary>
    /// Find goes step by step from the direct children, minds case and also finds inactive nodes.
    /// "Main Camera" alone fails because that node lies one level deeper.
    /// </summary>
    [Theory]
    [InlineData("@_obj_Glow", true)]
    [InlineData("$_list/Main Camera", true)]
    [InlineData("$_list/main camera", false)]
    [InlineData("Main Camera", false)]
    public void Paths_take_names_as_they_are(string path, bool found)
    {
        var top = new Node("Top").Transform;
        new Node("@_obj_Glow", top).Active = false;
        new Node("Main Camera", new Node("$_list", top).Transform);
        var hit = top.Find(path);
        Assert.Equal(found, hit != null);
        if (found) Assert.Equal("Top/" + path, hit!.Node.Path);
    }

    [Fact]
    public void The_scene_finds_active_nodes_only()
    {
        new Node("Holder") { Active = false }.Transform.SetParent(null, false);
        // Holder is the only root so far, so this is a decoy with the same path under an inactive
        // root.
        new Node("VideoLayer", new Node("UIRoot", Scene.Roots[0].Transform).Transform);
        var wanted = new Node("VideoLayer", new Node("UIRoot", new Node("Other").Transform).Transform) { Tag = "Film" };
        // The path may begin at any depth: the match here lies below Other.
        Assert.Equal(wanted, Scene.Find("UIRoot/VideoLayer"));
        Assert.Equal(wanted, Scene.FindTagged("Film"));
        wanted.Active = false;
        Assert.Null(Scene.Find("UIRoot/VideoLayer"));
        Assert.Null(Scene.FindTagged("Film"));
    }

    [Fact]
    public void Only_concrete_components_can_be_added()
    {
        var node = new Node();
        // Throws accepts the exact exception type only, which is why null, with its derived
        // exception, is checked apart.
        foreach (var type in new[] { typeof(Component), typeof(string), typeof(IMark) })
            Assert.Throws<ArgumentException>(() => node.Add(type));
        Assert.Throws<ArgumentNullException>(() => node.Add(null!));
        node.Add<Mark>();
        node.Add<Mark>();
        Assert.Equal(2, node.GetAll<Mark>().Length);
    }

    /// <summary>
    /// Lets the tests search by an interface as well as by the component's own type.
    /// </summary>
    private interface IMark;

    private sealed class Mark : Component, IMark;
}
