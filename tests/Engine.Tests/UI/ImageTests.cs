/*
 * Checks the meshes that Image makes for its types and fills, mostly without drawing: Probe gives
 * access to the protected BuildMesh, and Bounds turns the result into short texts for place and
 * texture area. The sprite covers 50 x 50 pixels at (100, 0) of a 200 x 100 texture, so its
 * texture area runs from 0.5,0 to 0.75,0.5. Only the test of the limits runs frames and counts
 * what reaches the device.
 */
namespace Engine.Tests.UI;

public sealed class ImageTests : IDisposable
{
    private readonly UiWorld world = new();
    private readonly Probe image;

    public ImageTests()
    {
        image = UiWorld.New<Probe>(world.NewCanvas().Transform, "Image", 0, 0, 100, 40);
        image.Sprite = new(new Texture(200, 100), new(100, 0, 50, 50), new(0.5f), border: new(10, 10, 10, 10));
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// A quarter from the left ends at x = 25 and at 0.5 + 0.25 x 0.25 = 0.5625 in the texture, so
    /// the picture is cut and not squeezed. NaN and negative amounts give an empty mesh, and 7
    /// counts as full.
    /// </summary>
    [Theory]
    [InlineData(FillMethod.Horizontal, false, 0.25f, "0,0 25,40", "0.5,0 0.5625,0.5")]
    [InlineData(FillMethod.Horizontal, true, 0.25f, "75,0 100,40", "0.6875,0 0.75,0.5")]
    [InlineData(FillMethod.Vertical, false, 0.5f, "0,0 100,20", "0.5,0 0.75,0.25")]
    [InlineData(FillMethod.Radial, false, 0.25f, "50,20 100,40", "0.625,0.25 0.75,0.5")]
    [InlineData(FillMethod.Radial, true, 0.25f, "0,20 50,40", "0.5,0.25 0.625,0.5")]
    [InlineData(FillMethod.Horizontal, false, float.NaN, "", "")]
    [InlineData(FillMethod.Vertical, false, -3, "", "")]
    [InlineData(FillMethod.Radial, false, 7, "0,0 100,40", "0.5,0 0.75,0.5")]
    public void A_fill_ends_in_place_and_picture_alike(FillMethod method, bool fromEnd, float amount, string place, string picture)
    {
        (image.Type, image.FillMethod, image.FillFromEnd, image.FillAmount) = (ImageType.Filled, method, fromEnd, amount);
        Assert.Equal((place, picture), Bounds(image.Build()));
    }

    /// <summary>
    /// Sliced makes nine quads, 36 vertices. At a width of 12 the two borders of 10 shrink to 6
    /// each and the middle column vanishes, leaving 24. Tiles are 50 wide and high, so 120 x 60
    /// needs 3 x 2 quads. A width of 500000 would need 10000 tiles, or 40000 vertices; it stops at
    /// 16384 but still covers the rectangle.
    /// </summary>
    [Theory]
    [InlineData(ImageType.Simple, 100, 40, 4, 0)]
    [InlineData(ImageType.Sliced, 100, 40, 36, 10)]
    [InlineData(ImageType.Sliced, 12, 40, 24, 6)]
    [InlineData(ImageType.Tiled, 100, 40, 8, 0)]
    [InlineData(ImageType.Tiled, 120, 60, 24, 0)]
    [InlineData(ImageType.Tiled, 500000, 40, 16384, 0)]
    public void Each_type_covers_the_rectangle(ImageType type, float width, float height, int vertices, float border)
    {
        image.UiRect.SizeDelta = new(width, height);
        image.Type = type;
        var mesh = image.Build();
        Assert.Equal(vertices, mesh.VertexCount);
        Assert.Equal($"0,0 {width},{height}", Bounds(mesh).Place);
        if (border > 0) Assert.Equal(border, mesh[2].Position.X, 0.001f);
    }

    /// <summary>A tiled picture has thousands of corners, and an outline five times those of what it surrounds.</summary>
    [Theory]
    [InlineData(1, 6, 1)]
    [InlineData(400, 0, 1)]
    public void What_multiplies_has_an_end(int pictures, int outlines, int errors)
    {
        // One picture has 16384 corners. Six outlines would multiply them by five each time, and
        // 400 pictures add up to about 6.5 million; both exceed the bound of 1 << 21, and a single
        // error is expected.
        var all = image.Node;
        image.UiRect.SizeDelta = new(500000, 40);
        image.Type = ImageType.Tiled;
        for (; outlines > 0; outlines--) all.Add<Outline>();
        for (; pictures > 1; pictures--) all.Clone(all.Transform.Parent);
        int Corners() => world.Device.Passes.SelectMany(pass => pass.Draws).Sum(draw => draw.Indices) / 6 * 4;
        world.Run();
        Assert.InRange(Corners(), 100_000, 1 << 21);
        Assert.Equal(errors, world.TakeErrors().Length);
        while (all.Transform.Parent!.ChildCount > 1) all.Transform.Parent.Child(1).Node.DestroyNow();
        // Once the sizes are small again something must be drawn, so having met the limit may not
        // leave the canvas empty for good.
        image.UiRect.SizeDelta = new(5000, 40);
        all.Clone(all.Transform.Parent);
        world.Run();
        Assert.True(Corners() > 0);
    }

    [Fact]
    public void An_outline_stands_behind()
    {
        image.Node.Add<Outline>();
        var mesh = image.Build();
        // Build runs only the image's own step, so the effect is applied by hand.
        image.Node.Get<Outline>()!.ModifyMesh(mesh);
        var corners = new List<Vertex>();
        mesh.GetTriangles(corners);
        Assert.Equal(5 * 6, corners.Count);
        // Triangles are drawn in order, so the half clear black copies come first and the white
        // picture last, on top of them.
        Assert.Equal(new Color32(0, 0, 0, 128), corners[0].Color);
        Assert.Equal(new Color32(255, 255, 255), corners[^1].Color);
    }

    private static (string Place, string Picture) Bounds(UiMesh mesh)
    {
        if (mesh.VertexCount == 0) return ("", "");
        var all = Enumerable.Range(0, mesh.VertexCount).Select(i => mesh[i]).ToArray();
        string Text(Func<Vertex, (float X, float Y)> part)
        {
            // Adding 0.0 turns a negative zero into a plain one, which would otherwise be written
            // as "-0" and fail the comparison.
            var points = all.Select(part).Select(p => (X: Math.Round(p.X, 4) + 0.0, Y: Math.Round(p.Y, 4) + 0.0)).ToArray();
            return FormattableString.Invariant($"{points.Min(p => p.X)},{points.Min(p => p.Y)} {points.Max(p => p.X)},{points.Max(p => p.Y)}");
        }
        return (Text(v => (v.Position.X, v.Position.Y)), Text(v => (v.Uv0.X, v.Uv0.Y)));
    }

    private sealed class Probe : Image
    {
        public UiMesh Build()
        {
            var mesh = new UiMesh();
            BuildMesh(mesh);
            return mesh;
        }
    }
}
