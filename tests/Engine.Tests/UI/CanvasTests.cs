/*
 * Exercises canvases by building node trees with UiWorld, running frames and reading back the
 * draws that the test device recorded. A change to a component shows in the recorded draws only
 * after the next world.Run, so a test changes, runs and then asserts. The draws read are those of
 * the latest frame, as the counts do not grow with the number of frames run. Tests about order
 * give each texture a name and compare the list of names. The test framework makes a new instance
 * for each case, so each starts with its own world and Dispose ends it.
 */
namespace Engine.Tests.UI;

public sealed class CanvasTests : IDisposable
{
    private readonly UiWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The rows fit a reference size of 1280 by 720. For 2560 x 1080 the ratios are 2 and 1.5: a
    /// match value of 1 takes the height, so the root is 2560 / 1.5 = 1706.67 wide. A value of 0.5
    /// on ratios 2 and 1 gives their geometric mean, 1.4142, and not 1.5. Expand takes the smaller
    /// ratio, 0.8 against 1.067, so the root grows to 960 high and nothing of the reference is
    /// lost.
    /// </summary>
    [Theory]
    [InlineData(2560, 1080, ScaleMatch.WidthOrHeight, 1, 1.5, 1706.67, 720)]
    [InlineData(1024, 768, ScaleMatch.WidthOrHeight, 0, 0.8, 1280, 960)]
    [InlineData(2560, 720, ScaleMatch.WidthOrHeight, 0.5, 1.4142, 1810.2, 509.1)]
    [InlineData(1024, 768, ScaleMatch.Expand, 0, 0.8, 1280, 960)]
    public void The_scaler_follows_the_window(int width, int height, ScaleMatch match, float value, float factor, float rootWidth, float rootHeight)
    {
        var canvas = world.NewCanvas();
        var scaler = canvas.Node.Add<CanvasScaler>();
        (scaler.Match, scaler.MatchValue) = (match, value);
        (world.Window.Width, world.Window.Height) = (width, height);
        // The size is noted inside OnUpdate of the first frame, so the root must already be scaled
        // when components update; a scaler that ran after them would leave the old size here.
        var seen = canvas.Node.Add<SizeAtUpdate>();
        world.Run();
        Assert.Equal(factor, canvas.ScaleFactor, 0.001f);
        Assert.Equal(rootWidth, seen.Size.X, 0.1f);
        Assert.Equal(rootHeight, seen.Size.Y, 0.1f);
    }

    [Fact]
    public void A_camera_canvas_fills_the_view()
    {
        // The camera is moved and turned about all three axes, so a canvas placed without regard
        // to its rotation would miss the corners.
        var camera = new Node("Camera").Add<Camera>();
        (camera.Transform.Position, camera.Transform.Euler) = (new(3, 4, 5), new(20, 130, 10));
        var canvas = world.NewCanvas();
        (canvas.Mode, canvas.Camera, canvas.PlaneDistance, canvas.ScaleFactor) = (CanvasMode.Camera, camera, 20, 1.5f);
        // The same canvas goes through both projections, so the second round also shows that it is
        // fitted again when the camera changes.
        foreach (var isFlat in (bool[])[false, true])
        {
            camera.Orthographic = isFlat;
            world.Run();
            var corners = new Vector3[4];
            canvas.UiRect.GetWorldCorners(corners);
            // Corner 0 must land on the lower left of the window and corner 2 on the upper right;
            // the third number is the depth, equal to PlaneDistance.
            Assert.Equal(0, Vector3.Distance(camera.WorldToScreen(corners[0]), new(0, 0, 20)), 0.05f);
            Assert.Equal(0, Vector3.Distance(camera.WorldToScreen(corners[2]), new(1280, 720, 20)), 0.05f);
        }
    }

    [Fact]
    public void Canvases_and_effects_share_one_order()
    {
        var camera = new Node("Camera").Add<Camera>();
        camera.Clear = CameraClear.Color;
        Canvas NewCanvas(string name, int order)
        {
            var canvas = world.NewCanvas(name, order);
            (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, camera);
            UiWorld.New<RawImage>(canvas.Transform, "Picture", 0, 0, 50, 50).Texture = new Texture(4, 4) { Name = name };
            return canvas;
        }
        // The canvas with the higher order is made first, so an order by creation would fail.
        var front = NewCanvas("401", 401);
        var back = NewCanvas("301", 301);
        var effect = new Node("Effect").Add<SpriteRenderer>();
        effect.Transform.Position = new(0, 0, 5);
        (effect.Sprite, effect.SortingOrder) = (new(new Texture(4, 4) { Name = "303" }, new(0, 0, 4, 4), new(0.5f)), 303);

        // A nested canvas without an order of its own reports that of the canvas around it, here
        // 401, and draws right after that canvas's own picture.
        var inner = UiWorld.NewRect(front.Transform, "Inner", 0, 0, 10, 10).Node.Add<Canvas>();
        UiWorld.New<RawImage>(inner.Transform, "Picture", 0, 0, 5, 5).Texture = new Texture(4, 4) { Name = "inner" };
        Assert.Equal(401, inner.SortingOrder);
        world.Run(2);
        Assert.Equal(["301", "303", "401", "inner"], DrawnTextures());

        (inner.OverrideSorting, inner.SortingOrder) = (true, 302);
        world.Run();
        // With its own order of 302 the inner canvas leaves its parent's place and sorts between
        // 301 and the sprite at 303.
        Assert.Equal(["301", "inner", "303", "401"], DrawnTextures());

        // Switching off the outer canvas hides the inner one too, although that one sorts by
        // itself.
        front.Enabled = false;
        world.Run();
        Assert.Equal(["301", "303"], DrawnTextures());
    }

    /// <summary>
    /// Exactly one draw is expected before and after the first canvas goes: none would mean that
    /// the picture was lost, two that both canvases hold it.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Of_two_canvases_on_a_node_the_first_holds_the_pictures(bool isWithin, bool goesHidden)
    {
        var first = world.NewCanvas("Window");
        var window = first.Node;
        if (isWithin) window.Transform.SetParent(world.NewCanvas("Outer").Transform, keepWorld: false);
        UiWorld.New<RawImage>(window.Transform, "Picture", 0, 0, 50, 50);
        window.Add<Canvas>();
        world.Run(2);
        Assert.Single(Draws());

        // In the hidden case the first canvas is destroyed while the window is inactive, so the
        // second one has to take over the picture when the window comes back.
        window.Active = !goesHidden;
        world.Run();
        first.DestroyNow();
        window.Active = true;
        world.Run(2);
        Assert.Single(Draws());
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Masks_cut_what_is_below_them()
    {
        var canvas = world.NewCanvas();
        var outer = UiWorld.New<Image>(canvas.Transform, "Outer", 100, 100, 200, 200);
        // A mask that does not show its graphic still writes the stencil, but adds no visible
        // draw; the inner mask keeps its graphic, which is the third draw in the list below.
        outer.Node.Add<Mask>().ShowGraphic = false;
        var inner = UiWorld.New<Image>(outer.Transform, "Inner", 0, 0, 100, 100);
        inner.Node.Add<Mask>();
        var cut = UiWorld.NewRect(inner.Transform, "Cut", 10, 10, 50, 60);
        cut.Node.Add<RectMask>();
        var picture = UiWorld.New<Image>(cut, "Picture", 0, 0, 500, 500);
        var free = UiWorld.New<Image>(cut, "Free", 0, 0, 30, 30);
        // A canvas that overrides sorting leaves the masks above it: its picture is drawn last,
        // with neither stencil nor scissor.
        var own = free.Node.Add<Canvas>();
        (own.OverrideSorting, own.SortingOrder) = (true, 5);
        // At x = 300 it lies outside the cut, which is 50 wide, so it is culled and absent from
        // the expected draws.
        var lost = UiWorld.New<Image>(cut, "Lost", 300, 0, 30, 30);
        world.Run(2);

        var draws = Draws();
        // Each mask tests the level it finds and raises it, so 0 and 1 lead to contents tested at
        // 2. The levels are taken back in reverse, inner mask first, or later pictures would meet
        // a stencil that is still raised. The scissor starts at 100 + 0 + 10 = 110 on both axes
        // and has the 50 x 60 size of the cut.
        Assert.Equal(
        [
            ("UI/Mask", new(true, 0, StencilChange.Increase), null),
            ("UI/Mask", new(true, 1, StencilChange.Increase), null),
            ("UI/Default", new(true, 2), null),
            ("UI/Default", new(true, 2), new PixelRect(110, 110, 50, 60)),
            ("UI/Mask", new(true, 2, StencilChange.Decrease), null),
            ("UI/Mask", new(true, 1, StencilChange.Decrease), null),
            ("UI/Default", default(StencilState), null),
        ], draws.Select(d => (d.Shader, d.State.Stencil, d.Scissor)));
        // The picture keeps the shared default material; its stencil level shows up in the state
        // of the draw and not in a material of its own.
        Assert.Same(Graphic.DefaultMaterial, picture.DrawMaterial);
        Assert.True(lost.Renderer.Culled);
        Assert.False(picture.Renderer.Culled);
    }

    /// <summary>
    /// The cut stands 5 units before the camera. At a field of view of 90 degrees half the view is
    /// 5 high there, so 360 pixels make 72 a unit and 4 x 2 units become 288 x 144 pixels. Measured
    /// on the canvas plane, 10 units away, the scissor would be half as large.
    /// </summary>
    [Fact]
    public void A_mask_that_stands_before_its_canvas_cuts_where_it_is_seen()
    {
        var camera = new Node("Camera").Add<Camera>();
        (camera.Node.Tag, camera.FieldOfView, camera.Transform.Position) = (Camera.MainTag, 90, new(0, 0, -10));
        var canvas = world.NewCanvas();
        canvas.Mode = CanvasMode.World;
        var cut = UiWorld.NewRect(canvas.Transform, "Cut", 0, 0, 4, 2);
        cut.Node.Add<RectMask>();
        UiWorld.New<Image>(cut, "Picture", 0, 0, 9, 9);
        cut.Position = new(0, 0, -5);
        world.Run(2);
        Assert.Equal(new PixelRect(640, 360, 288, 144), Draws().Single(draw => draw.Scissor is not null).Scissor);
    }

    [Fact]
    public void Neighbours_of_one_picture_are_one_draw()
    {
        var canvas = world.NewCanvas();
        var atlas = new Texture(64, 64);
        // Each image has its own Sprite object and one of eight cells, but all share one atlas, so
        // differing sprites alone must not split the draw.
        for (var i = 0; i < 500; i++)
            UiWorld.New<Image>(canvas.Transform, "Image", i, 0, 5, 5).Sprite = new(atlas, new(i % 8 * 8, 0, 8, 8), new(0.5f));
        world.Run(2);
        Assert.Single(Draws());
    }

    [Fact]
    public void Clear_pictures_take_hits_and_cost_no_draw()
    {
        var canvas = world.NewCanvas();
        var picture = UiWorld.New<Image>(canvas.Transform, "Picture", 0, 0, 100, 100);
        world.Run();
        // Going clear, opaque and clear again covers both directions of the change. The alpha,
        // cast to int, is also the expected number of draws, while the hit must be found in each
        // round.
        foreach (var alpha in (float[])[0, 1, 0])
        {
            picture.Color = Color.White with { A = alpha };
            world.Run();
            Assert.Equal((int)alpha, Draws().Count);
            var hits = new List<RaycastResult>();
            new Node("EventSystem").Add<EventSystem>().Raycast(new() { Position = new(50, 50) }, hits);
            Assert.Same(picture.Node, Assert.Single(hits).Node);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_removed_behind_a_closed_window_stays_away(bool isParentHidden)
    {
        var window = UiWorld.NewRect(world.NewCanvas().Transform, "Window", 0, 0, 100, 100);
        var picture = UiWorld.New<RawImage>(window, "Picture", 0, 0, 100, 100);
        // Either the picture's own node or its parent is inactive at the time of removal. In both
        // cases the canvas must let go of the picture, or it would be drawn again once the window
        // opens.
        var hidden = isParentHidden ? window.Node : picture.Node;
        world.Run();
        Assert.Single(Draws());
        hidden.Active = false;
        picture.DestroyNow();
        hidden.Active = true;
        world.Run(2);
        Assert.Empty(Draws());
    }

    /// <param name="goes">Which of the two.</param>
    /// <param name="isReplaced">The other one comes in the same frame.</param>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(0, true, false)]
    [InlineData(0, false, true)]
    [InlineData(0, true, true)]
    [InlineData(1, false, false)]
    [InlineData(1, true, false)]
    public void A_picture_that_goes_leaves_the_other_one_on_its_node(int goes, bool isOff, bool isReplaced)
    {
        var node = UiWorld.NewRect(world.NewCanvas().Transform, "Node", 0, 0, 50, 50).Node;
        RawImage New(string name)
        {
            var picture = node.Add<RawImage>();
            picture.Texture = new Texture(4, 4) { Name = name };
            return picture;
        }
        var pictures = new List<RawImage> { New("0") };
        // When the second picture is to be a replacement it is left out here and added right after
        // Destroy below, so the node changes from one picture to the other within a frame.
        if (!isReplaced) pictures.Add(New("1"));
        world.Run();
        pictures[goes].Enabled = !isOff;
        world.Run();
        pictures[goes].Destroy();
        if (isReplaced) New("1");
        world.Run(2);
        // The texture names are the indices, so 1 - goes names the one that must remain.
        Assert.Equal([(1 - goes).ToString()], DrawnTextures());
    }

    [Fact]
    public void An_effect_counts_for_the_picture_that_is_seen()
    {
        var node = UiWorld.NewRect(world.NewCanvas().Transform, "Node", 0, 0, 50, 50).Node;
        // The disabled Image comes first on the node, so an outline that looked only at the first
        // graphic would reach the wrong one.
        node.Add<Image>().Enabled = false;
        node.Add<RawImage>();
        var outline = node.Add<Outline>();
        world.Run();
        // A plain picture is one quad of 6 indices and the outline makes five of it, hence 30.
        // Switching the outline off must rebuild the visible RawImage, which brings the count back
        // to 6.
        Assert.Equal(30, Draws().Single().Indices);
        outline.Enabled = false;
        world.Run();
        Assert.Equal(6, Draws().Single().Indices);
    }

    /// <param name="plain">Nodes without a rectangle between the canvas and its pictures.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Pictures_that_change_places_are_drawn_so(int plain)
    {
        var parent = world.NewCanvas().Transform;
        // Each round nests the next plain node in the last one, so the pictures end up in the
        // deepest and are up to two levels away from the canvas.
        for (var i = 0; i < plain; i++) parent = new Node("Plain", parent).Transform;
        foreach (var name in (string[])["a", "b", "c"]) UiWorld.New<RawImage>(parent, name, 0, 0, 50, 50).Texture = new Texture(4, 4) { Name = name };
        world.Run(2);
        // Only one frame follows the move, so the new order has to reach the draws in that same
        // frame.
        parent.Child(2).SiblingIndex = 0;
        world.Run();
        Assert.Equal(["c", "a", "b"], DrawnTextures());
    }

    [Fact]
    public void Groups_dim_and_keep_hits()
    {
        var canvas = world.NewCanvas();
        var outer = UiWorld.New<UiGroup>(canvas.Transform, "Outer", 0, 0, 100, 100);
        var inner = UiWorld.New<UiGroup>(outer.Transform, "Inner", 0, 0, 100, 100);
        var image = UiWorld.New<Image>(inner.Transform, "Image", 0, 0, 100, 100);
        (outer.Alpha, inner.Alpha) = (0.5f, 0.5f);
        world.Run();
        Assert.Single(Draws());
        // An alpha of 0 removes the draw but not the hit; only BlocksRaycasts ends that, and it
        // does so at once, without a frame between.
        outer.Alpha = 0;
        world.Run();
        Assert.Empty(Draws());
        Assert.True(image.Raycast(new(5, 5), null));
        inner.BlocksRaycasts = false;
        Assert.False(image.Raycast(new(5, 5), null));
    }

    /// <summary>
    /// Joins the draws of all passes in the order of recording, which lets a test compare the whole
    /// frame as one list.
    /// </summary>
    private List<RecordedDraw> Draws() => [.. world.Device.Passes.SelectMany(p => p.Draws)];

    private string?[] DrawnTextures() => [.. Draws().Select(d => d.Texture("_MainTex"))];

    private sealed class SizeAtUpdate : UiComponent
    {
        public Vector2 Size { get; private set; }
        protected override void OnUpdate() => Size = UiRect.Rect.Size;
    }
}
