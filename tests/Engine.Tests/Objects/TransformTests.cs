/*
 * Checks the placement arithmetic of Transform and the tree that it stands in: local and world
 * values, Euler angles, changes of parent, sibling order, versions, and the replacement of a plain
 * transform by a special one. The tests set values on small trees and compare the results, mostly
 * through Near.Equal because rotation brings rounding errors. The special transform is called for
 * by the Requires attribute on a component at the end.
 */
namespace Engine.Tests.Objects;

public sealed class TransformTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_child_stands_where_its_parent_turns_and_scales_it()
    {
        var parent = new Node("Parent").Transform;
        parent.Position = new(1, 0, 0);
        parent.Euler = new(0, 90, 0);
        parent.LocalScale = new(2);
        var child = new Node("Child", parent).Transform;
        child.LocalPosition = new(0, 0, 1);

        // Scale comes first, then rotation, then position: (0, 0, 1) doubles to (0, 0, 2), a
        // quarter turn about y makes it (2, 0, 0), and the parent's place adds 1 to x.
        Near.Equal(new(3, 0, 0), child.Position);
        Near.Equal(new(0, 0, 1), parent.PointToLocal(new(3, 0, 0)));
        Near.Equal(new(2), child.WorldScale);

        // The child's place has been read already, so a value kept from that time would be found
        // out here.
        parent.Position = new(1, 5, 0);
        Near.Equal(new(3, 5, 0), child.Position);
    }

    /// <summary>
    /// With 30 about x, forward becomes (0, -0.5, 0.866), and 45 about y then splits 0.866 into
    /// 0.612 for x and z. A turn about z leaves forward alone, so only up differs between the rows.
    /// </summary>
    [Theory]
    [InlineData(30, 45, 0, 0.612f, -0.5f, 0.612f, 0.354f, 0.866f, 0.354f)]
    [InlineData(30, 45, 60, 0.612f, -0.5f, 0.612f, -0.436f, 0.433f, 0.789f)]
    public void Angles_turn_about_z_then_x_then_y(float x, float y, float z, float fx, float fy, float fz, float ux, float uy, float uz)
    {
        var node = new Node().Transform;
        node.Euler = new(x, y, z);
        Near.Equal(new(fx, fy, fz), node.Forward);
        Near.Equal(new(ux, uy, uz), node.Up);
    }

    /// <summary>
    /// Angles come back from 0 up to 360, so -90 reads as 270. With x straight up or down, y and z
    /// turn about the same line and z is folded into y: 30 - 10 = 20 at 90, and 30 + 10 = 40 at
    /// -90.
    /// </summary>
    [Theory]
    [InlineData(0, -90, 0, 0, 270, 0)]
    [InlineData(30, 45, 60, 30, 45, 60)]
    [InlineData(-10, 0, 359, 350, 0, 359)]
    [InlineData(90, 30, 0, 90, 30, 0)]
    [InlineData(90, 30, 10, 90, 20, 0)]
    [InlineData(-90, 30, 10, 270, 40, 0)]
    public void Angles_read_within_a_full_turn(float x, float y, float z, float rx, float ry, float rz)
    {
        var node = new Node().Transform;
        node.LocalEuler = new(x, y, z);
        Near.Equal(new(rx, ry, rz), node.LocalEuler, 0.05f);
    }

    [Fact]
    public void Looking_somewhere_keeps_the_head_up()
    {
        var node = new Node().Transform;
        node.Position = new(1, 1, 1);
        node.LookAt(new(1, 1, -4));
        Near.Equal(new(0, 180, 0), node.Euler, 0.01f);
        // A target at the node's own place gives no direction, so the rotation has to stay as it
        // was.
        node.LookAt(node.Position);
        Near.Equal(new(0, 180, 0), node.Euler, 0.01f);
        node.Forward = Vector3.UnitY;
        Near.Equal(new(270, 0, 0), node.Euler, 0.05f);

        node.Euler = Vector3.Zero;
        // Both the place and the rotation go round the point: (1, 1, 1) moves to (1, 1, -1), and
        // forward turns from z to x.
        node.TurnAround(Vector3.Zero, Vector3.UnitY, 90);
        Near.Equal(new(1, 1, -1), node.Position);
        Near.Equal(Vector3.UnitX, node.Forward);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Another_parent_keeps_the_chosen_placement(bool keepWorld)
    {
        Transform turned = new Node("Turned").Transform, doubled = new Node("Doubled").Transform, mirrored = new Node("Mirrored").Transform;
        turned.Position = new(4, 5, 6);
        turned.Euler = new(20, 130, 70);
        // The parents scale by equal amounts on all axes, apart from sign, so no skew arises that
        // a position, rotation and scale could not express.
        doubled.LocalScale = new(2);
        mirrored.Euler = new(0, 40, 0);
        mirrored.LocalScale = new(-1, 1, 1);
        var child = new Node("Child", turned).Transform;
        child.LocalPosition = new(1, 2, 3);
        child.LocalEuler = new(10, 20, 30);
        child.LocalScale = new(1, 2, 3);
        var before = Corners();

        // The walk goes through a mirrored parent, no parent and the first one again, always
        // measured against the start, so errors that add up show too.
        foreach (var parent in new[] { doubled, mirrored, null, turned, mirrored, turned })
        {
            child.SetParent(parent, keepWorld);
            var now = Corners();
            for (var i = 0; i < before.Length; i++) Near.Equal(before[i], now[i], 1e-4f);
        }

        // For the world, the origin and the three axis tips are compared, which catches a lost
        // mirroring or scale; otherwise the three local values must stay untouched.
        Vector3[] Corners() => keepWorld
            ? [child.Position, child.PointToWorld(Vector3.UnitX), child.PointToWorld(Vector3.UnitY), child.PointToWorld(Vector3.UnitZ), child.Forward]
            : [child.LocalPosition, child.LocalEuler, child.LocalScale];
    }

    [Fact]
    public void The_version_tells_that_something_above_has_moved()
    {
        var top = new Node("Top").Transform;
        var leaf = new Node("Leaf", new Node("Middle", top).Transform).Transform;
        var version = leaf.Version;
        // Reading the version does not change it.
        Assert.Equal(version, leaf.Version);
        top.LocalPosition = new(1, 0, 0);
        // Arguments are evaluated from left to right: the old version is passed first, then the
        // variable takes the new one for the next step.
        Assert.NotEqual(version, version = leaf.Version);
        top.LocalScale = new(2);
        Assert.NotEqual(version, version = leaf.Version);
        leaf.Parent!.SetParent(null, false);
        Assert.NotEqual(version, leaf.Version);
    }

    [Fact]
    public void Nothing_moves_below_itself_or_into_a_template()
    {
        var top = new Node("Top").Transform;
        var below = new Node("Below", top).Transform;
        top.SetParent(below, false);
        top.SetParent(Node.NewTemplate("Sleeper").Transform, false);
        Assert.Null(top.Parent);
        // The refused moves do not throw but report one error each, and top stays a root.
        Assert.Equal(2, world.TakeErrors().Length);
    }

    [Fact]
    public void Siblings_keep_the_order_that_they_are_given()
    {
        var top = new Node("Top").Transform;
        Transform a = new Node("a", top).Transform, b = new Node("b", top).Transform, c = new Node("c", top).Transform;
        // Indexes out of range are clamped: -5 puts c first (c a b), and the largest integer puts
        // a last (c b a).
        c.SiblingIndex = -5;
        a.SiblingIndex = int.MaxValue;
        Assert.Equal("cba", string.Concat(Enumerable.Range(0, 3).Select(i => top.Child(i).Name)));
        Assert.Equal((0, 1, 2), (c.SiblingIndex, b.SiblingIndex, a.SiblingIndex));
        Assert.Throws<ArgumentOutOfRangeException>(() => top.Child(3));
    }

    [Fact]
    public void A_special_transform_takes_the_place_of_the_plain_one()
    {
        var top = new Node("Top").Transform;
        var node = new Node("Node", top);
        new Node("Last", top);
        var child = new Node("Child", node.Transform);
        child.Transform.LocalPosition = new(1, 0, 0);
        var old = node.Transform;
        old.LocalPosition = new(0, 3, 0);
        Near.Equal(new(1, 3, 0), child.Transform.Position);

        // Adding the component swaps the plain transform for the required one. The old one is
        // destroyed, while sibling index, parent and children pass to the new one.
        node.Add<NeedsSpecialTransform>();
        Assert.True(old == null);
        Assert.IsType<SpecialTransform>(node.Transform);
        Assert.Equal((0, top, node.Transform), (node.Transform.SiblingIndex, node.Transform.Parent, child.Transform.Parent));
        // The child must follow the new transform and not a placement reckoned from the old one.
        node.Transform.LocalPosition = new(0, 4, 0);
        Near.Equal(new(1, 4, 0), child.Transform.Position);
        // The required transform is there already, so a second such component must not bring
        // another.
        node.Add<NeedsSpecialTransform>();
        Assert.Single(node.GetAll<Transform>());
    }

    private sealed class SpecialTransform : Transform;

    [Requires(typeof(SpecialTransform))]
    private sealed class NeedsSpecialTransform : Component;
}
