/*
 * Checks the geometry of UiRect: its several views of one rectangle, its size notices, and the
 * change of a plain node into a rectangle. The tests start from a 400 by 300 parent whose lower
 * left corner is at the origin, so expected numbers follow from anchors and offsets alone. No
 * frame is run in them, which means that results and notices must be there as soon as a setter
 * returns.
 */
namespace Engine.Tests.UI;

public sealed class UiRectTests : IDisposable
{
    private readonly UiWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void All_views_describe_one_rectangle()
    {
        var parent = UiWorld.NewRect(new Node("Top").Transform, "Parent", 0, 0, 400, 300);
        // Stretched over the parent, the size is 400 - 10 - 30 = 360 by 300 - 20 - 40 = 240.
        // SizeDelta is that size less the parent's, and the centred pivot puts AnchoredPosition at
        // 10 - 40 / 2 = -10 and 20 - 60 / 2 = -10.
        var rect = new Node("Child", parent).Add<UiRect>();
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        (rect.OffsetMin, rect.OffsetMax) = (new(10, 20), new(-30, -40));
        var expected = (new Vector2(360, 240), new Vector2(-40, -60), new Vector2(-10, -10));
        Assert.Equal(expected, (rect.Rect.Size, rect.SizeDelta, rect.AnchoredPosition));

        // Writing back what was read through any of these views must not move the rectangle. In
        // the tuple writes both values are read before the first setter runs.
        Action<UiRect>[] writes =
        [
            r => (r.OffsetMin, r.OffsetMax) = (r.OffsetMin, r.OffsetMax),
            r => r.LocalPosition = r.LocalPosition,
            r => r.Position = r.Position,
            r => (r.SizeDelta, r.AnchoredPosition) = (new(-40, -60), new(-10, -10)),
        ];
        foreach (var write in writes)
        {
            write(rect);
            Assert.Equal(expected, (rect.Rect.Size, rect.SizeDelta, rect.AnchoredPosition));
        }
        // Corner 0 is the lower left and corner 2 the upper right: 10 + 360 = 370 and 20 + 240 =
        // 260.
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        Assert.Equal((new Vector3(10, 20, 0), new Vector3(370, 260, 0)), (corners[0], corners[2]));
    }

    [Fact]
    public void Only_a_changed_size_is_told_once_and_inside_the_call()
    {
        var parent = UiWorld.NewRect(new Node("Top").Transform, "Parent", 0, 0, 400, 300);
        var stretched = new Node("Stretched", parent).Add<SizeNotes>();
        (stretched.UiRect.AnchorMin, stretched.UiRect.AnchorMax, stretched.UiRect.SizeDelta) = (Vector2.Zero, Vector2.One, new(-40, 0));
        var plain = new Node("Fixed", parent).Add<SizeNotes>();
        // Setting up the rectangles can raise notices too, so counting starts here.
        stretched.Count = plain.Count = 0;

        // Axis 0 is the width. The stretched child follows to 500 - 40 = 460, while the one with
        // fixed anchors keeps its size and hears nothing.
        parent.SetSize(0, 500);
        Assert.Equal((460, 1, 0), (stretched.UiRect.Rect.Width, stretched.Count, plain.Count));
        // An inactive node still gets its new width, 600 - 40 = 560, but isn't told.
        stretched.Node.Active = false;
        parent.SetSize(0, 600);
        Assert.Equal((560, 1), (stretched.UiRect.Rect.Width, stretched.Count));
        plain.Transform.SetParent(null, false);
        Assert.Equal(0, plain.Count);
    }

    [Fact]
    public void A_plain_node_becomes_a_rectangle_where_it_stands()
    {
        var parent = UiWorld.NewRect(new Node("Top").Transform, "Parent", 0, 0, 400, 300);
        var node = new Node("Plain", parent);
        node.Transform.LocalPosition = new(5, 6, 7);
        var child = new Node("Inner", node.Transform).Add<UiRect>();
        (child.AnchorMin, child.AnchorMax, child.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        var old = node.Transform;
        node.Add<Image>();

        // The variable still holds a reference; the comparison is true because a replaced
        // transform counts as null.
        Assert.True(old == null);
        Assert.Equal(new(5, 6, 7), node.Transform.LocalPosition);
        // The new rectangle starts at 100 by 100, and the child stretched over it takes that size.
        Assert.Equal(new Vector2(100), child.Rect.Size);
        Assert.Same(node.Transform, child.Parent);

        var copy = node.Clone(parent);
        Assert.Equal(new(5, 6, 7), copy.Transform.LocalPosition);
    }

    /// <summary>
    /// Counts the size notices that reach its node.
    /// </summary>
    private sealed class SizeNotes : UiComponent
    {
        [NotStored] public int Count;
        public override void RectSizeChanged() => Count++;
    }
}
