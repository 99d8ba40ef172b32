/*
 * Checks ray queries against boxes, balls and capsules, and point tests on flat shapes. A test
 * places shapes with Add, then asks Rays.First or Rays.All and compares shape and distance with
 * known numbers. Except in one test no frame is run, so the answers have to come from the scene as
 * it stands at the call. xUnit builds a new instance for each case, so each has its own TestWorld,
 * which Dispose ends.
 */
using Engine.Physics;

namespace Engine.Tests.Physics;

public sealed class RayTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Each shape stands at (0, 0, 10), twice as large and turned by 45 degrees around y; the ray comes along z.</summary>
    [Theory]
    [InlineData(typeof(HitBox), 0, 10 - 1.41421f)]
    [InlineData(typeof(HitBox), 1.2f, 10 - 0.21421f)]
    [InlineData(typeof(HitBox), 1.5f, null)]
    [InlineData(typeof(HitBall), 0, 9f)]
    [InlineData(typeof(HitBall), 0.6f, 9.2f)]
    [InlineData(typeof(HitCapsule), 0, 9f)]
    [InlineData(typeof(HitCapsule), 0.6f, 9.2f)]
    [InlineData(typeof(HitCapsule), 1.1f, null)]
    public void Meets_turned_and_scaled_shapes(Type type, float x, float? distance)
    {
        // Doubled, the box has half sides of 1, so its turned corner reaches 1.41421 towards the
        // ray; at x = 1.2 the slanted face is met 1.41421 - 1.2 = 0.21421 before the centre, and
        // 1.5 passes the corner. Ball and capsule have radius 1: at x = 0.6 the surface lies
        // sqrt(1 - 0.36) = 0.8 before the centre, hence 9.2.
        var shape = Add(type, new(0, 0, 10));
        shape.Transform.Euler = new(0, 45, 0);
        shape.Transform.LocalScale = new(2, 2, 2);

        var isHit = Rays.First(new(new(x, 0, 0), Vector3.UnitZ), out var hit);
        Assert.Equal(distance.HasValue, isHit);
        if (distance is not { } expected) return;
        Assert.Same(shape, hit.Shape);
        Assert.Equal(expected, hit.Distance, 1e-3);
        Assert.Equal(expected, hit.Point.Z, 1e-3);
    }

    [Fact]
    public void A_capsule_ends_in_round_caps()
    {
        Add(typeof(HitCapsule), new(0, 0, 10));
        // The cap is centred at y = 0.5 with radius 0.5, so 0.4 above that its surface lies
        // sqrt(0.25 - 0.16) = 0.3 before the axis; at 1.01 the ray passes over the top.
        Assert.True(Rays.First(new(new(0, 0.9f, 0), Vector3.UnitZ), out var hit));
        Assert.Equal(10 - 0.3f, hit.Distance, 1e-3);
        Assert.False(Rays.First(new(new(0, 1.01f, 0), Vector3.UnitZ), out _));
    }

    [Fact]
    public void Gives_the_nearest_in_order_and_as_many_as_fit()
    {
        var boxes = new[] { 30, 10, 50, 20, 40 }.ToDictionary(z => z, z => Add(typeof(HitBox), new(0, 0, z)));
        Span<RayHit> hits = new RayHit[3];
        Assert.Equal(3, Rays.All(Along, hits));
        Assert.Equal([boxes[10], boxes[20], boxes[30]], hits.ToArray().Select(h => h.Shape));
        // Only the box at 10, whose front is at 9.5, begins within 15; the next front is at 19.5.
        Assert.Equal(1, Rays.All(Along, hits, distance: 15));

        boxes[10].Node.Layer = 2;
        // Layer 2 is outside the default mask, so the ray goes on to the box at 20.
        Assert.True(Rays.First(Along, out var first));
        Assert.Same(boxes[20], first.Shape);
        Assert.True(Rays.First(Along, out first, layers: 1 << 2));
        Assert.Same(boxes[10], first.Shape);
    }

    [Fact]
    public void Sees_the_scene_as_it_is_at_the_call()
    {
        Clock.Scale = 0;
        world.RunFrames();
        var box = Add(typeof(HitBox), new(0, 0, 5));
        Assert.True(Rays.First(Along, out _));
        box.Transform.Position = new(3, 0, 5);
        Assert.False(Rays.First(Along, out _));
        // The box now reaches from -0.3 to 0.7 along z and holds the ray's origin.
        box.Transform.Position = new(0, 0, 0.2f);
        Assert.False(Rays.First(Along, out _), "a start inside is no hit");
        box.Transform.Position = new(0, 0, 5);
        ((HitBox)box).Size = new(1, 0, 1);
        Assert.False(Rays.First(Along, out _), "without a size there is nothing to hit");
        ((HitBox)box).Size = Vector3.One;
        box.Node.Active = false;
        Assert.False(Rays.First(Along, out _));
    }

    /// <summary>Far things keep the shape's box in the tree from being renewed by chance.</summary>
    [Fact]
    public void Hits_a_moved_shape_whose_bounds_were_read_before()
    {
        var box = Add(typeof(HitBox), new(500, 0, 5));
        for (var i = 1; i < 5; i++) Add(typeof(HitBox), new(100 * i, 50, 0));
        Assert.False(Rays.First(Along, out _));
        box.Transform.Position = new(0, 0, 5);
        // Reading Bounds between the move and the ray must not use up the notice of the move.
        Assert.Equal(new(0, 0, 5), box.Bounds.Center);
        Assert.True(Rays.First(Along, out _));
    }

    [Fact]
    public void Follows_a_node_that_gets_a_rectangle()
    {
        var box = Add(typeof(HitBox), new(0, 0, 5));
        Assert.True(Rays.First(Along, out _));
        box.Node.Add<UiRect>();
        Assert.True(Rays.First(Along, out _));
        box.Transform.Position = new(9, 0, 5);
        Assert.False(Rays.First(Along, out _));
        box.Transform.Position = new(0, 0, 5);
        Assert.True(Rays.First(Along, out _));
    }

    [Fact]
    public void Flat_shapes_follow_their_node_and_ignore_depth()
    {
        var node = new Node();
        node.Transform.Position = new(10, 0, 77);
        node.Transform.Euler = new(0, 0, 90);
        var box = node.Add<FlatBox>();
        (box.Center, box.Size) = (new(1, 0), new(4, 2));
        // Turned by 90 degrees, the box covers x 9 to 11 and y -1 to 3; unturned it would hold
        // (12, 0) as well.
        Assert.True(box.Contains(new(10.9f, 2.9f)));
        Assert.False(box.Contains(new(12, 0)));

        var arrow = node.Add<FlatPolygon>();
        arrow.Points = [new(0, 0), new(4, 2), new(2, 0), new(4, -2)];
        Assert.True(arrow.Contains(new(10, 1)));
        // In the node's own axes this is (3, 0), in the notch between the two tips, so a hollow
        // counts as outside.
        Assert.False(arrow.Contains(new(10, 3)));
    }

    private static Ray Along => new(Vector3.Zero, Vector3.UnitZ);

    private static HitShape Add(Type type, Vector3 position)
    {
        var node = new Node();
        node.Transform.Position = position;
        return (HitShape)node.Add(type);
    }
}
