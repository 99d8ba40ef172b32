/*
 * Checks which hierarchy changes reach a listening component, and that listeners may destroy
 * things while being told. Listener logs its calls and Take hands them over, while Passing and
 * Fatal destroy themselves or their whole tree from within a callback. The tests change parents
 * and children, then read the log or the state left behind.
 */
namespace Engine.Tests.Objects;

public sealed class HierarchyListenerTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Listeners_hear_of_changes_above_and_of_their_own_children()
    {
        Node top = new("Top"), other = new("Other");
        var listener = new Node("Listener", top.Transform).Add<Listener>();

        var child = new Node("Child", listener.Transform);
        Assert.Equal("children", listener.Take());
        // Gives two calls, one for the new child and one for its move to the front.
        new Node("Second", listener.Transform).Transform.SiblingIndex = 0;
        Assert.Equal("children children", listener.Take());
        child.DestroyNow();
        Assert.Equal("children", listener.Take());
        // The listener's own parent stays the same; the change happens one level further up and is
        // still heard.
        top.Transform.SetParent(other.Transform, true);
        Assert.Equal("parent", listener.Take());
        // Copies an ancestor of the listener to a place below that listener, which hears of one
        // new child however much the copy contains.
        child = other.Clone(listener.Transform);
        Assert.Equal("children", listener.Take());
    }

    [Fact]
    public void One_that_goes_when_it_hears_leaves_its_neighbour_the_turn()
    {
        var node = new Node("Node");
        // Added before the listener, so it is told first and removes itself during the round.
        // Going on by index alone would then skip the listener.
        node.Add<Passing>();
        var listener = node.Add<Listener>();
        new Node("Child", node.Transform);
        Assert.Equal("children", listener.Take());
    }

    [Fact]
    public void One_that_destroys_its_new_place_is_switched_off_before_it_goes()
    {
        var moved = new Node("Moved").Add<Fatal>();
        // The move leads under an inactive node, and ParentChanged destroys the tree's root, so
        // being switched off and being destroyed meet in one call.
        moved.Transform.SetParent(new Node("Closed") { Active = false }.Transform, false);
        Assert.True(moved == null);
        // The object can still be read after its destruction, and IsOff shows that OnDisable was
        // not left out.
        Assert.True(moved!.IsOff);
    }

    private sealed class Fatal : Component, IHierarchyListener
    {
        public bool IsOff { get; private set; }

        public void ParentChanged() => Transform.Root.Node.DestroyNow();
        public void ChildrenChanged() { }
        protected override void OnDisable() => IsOff = true;
    }

    private sealed class Passing : Component, IHierarchyListener
    {
        public void ParentChanged() { }
        public void ChildrenChanged() => DestroyNow();
    }

    private sealed class Listener : Component, IHierarchyListener
    {
        private readonly List<string> heard = [];

        public void ParentChanged() => heard.Add("parent");
        public void ChildrenChanged() => heard.Add("children");

        /// <summary>
        /// Empties the log as it is read, so each check sees only the calls since the one before.
        /// </summary>
        public string Take()
        {
            var text = string.Join(" ", heard);
            heard.Clear();
            return text;
        }
    }
}
