/*
 * Draws interface parts in a window of 200 by 100 pixels and reads single pixels back, and sends
 * clicks through a pointer held by the test. The constructor starts the interface on the running
 * world and makes the canvas that the tests fill by Add. Changes show only after RunFrames, so
 * tests set up, run frames, and then read with At or count clicks. Dispose also fails a test whose
 * frames logged anything above plain information.
 */
using Engine.Desktop.Debugging;
using Engine.Desktop.Fonts;

namespace Engine.Desktop.Tests.Graphics;

/// <summary>What the graphics card makes of masks, texts and developer widgets.</summary>
public sealed class InterfacePixelTests : IDisposable
{
    private const string Typeface = "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc";

    private readonly WindowWorld world = new(200, 100);
    private readonly HandPointer input = new();
    private readonly Canvas canvas;

    public InterfacePixelTests()
    {
        UiSystem.Start(input, new SkiaGlyphSource(), new ImGuiOverlay(() => File.ReadAllBytes(Typeface)));
        canvas = new Node("Canvas").Add<Canvas>();
        canvas.Node.Add<GraphicRaycaster>();
    }

    public void Dispose()
    {
        Assert.Empty(world.TakeErrors());
        world.Dispose();
    }

    [Fact]
    public void Masks_cut_by_picture_and_by_rectangle()
    {
        // The left half of the mask's picture is empty.
        var half = new Texture(2, 1) { Filter = TextureFilter.Point };
        half.Write(new(1, 0, 1, 1), [255, 255, 255, 255]);
        var mask = Add<RawImage>(canvas.Transform, 0, 0, 100, 100);
        mask.Texture = half;
        mask.Node.Add<Mask>().ShowGraphic = false;
        // Wider than the mask and half as high: the mask has to cut it at x = 100, while (75, 75)
        // is black because the image ends at y = 50.
        Add<Image>(mask.Transform, 0, 0, 200, 50).Color = new(1, 0, 0);
        var cut = Add<RectMask>(canvas.Transform, 120, 0, 20, 100);
        // It spans x = 70 to 270 on the canvas, so only the cut to 120 to 140 keeps 110 and 142
        // black.
        Add<Image>(cut.Transform, -50, 0, 200, 50).Color = new(0, 1, 0);
        world.RunFrames(2);
        (int X, int Y, Color32 Color)[] expected =
        [
            (25, 25, new(0, 0, 0)), (75, 25, new(255, 0, 0)), (75, 75, new(0, 0, 0)), (110, 25, new(0, 0, 0)),
            (121, 25, new(0, 255, 0)), (138, 25, new(0, 255, 0)), (142, 25, new(0, 0, 0)),
        ];
        // The place is part of the compared value, so that a failure names the pixel.
        foreach (var (x, y, color) in expected) Assert.Equal((x, y, color), (x, y, At(x, y)));
    }

    [Fact]
    public void Texts_stand_on_whole_pixels()
    {
        // The fractions in the position are the point: unrounded, they would smear the strokes
        // over two rows.
        var label = Add<Label>(canvas.Transform, 10.4f, 10.3f, 180, 60);
        (label.Font, label.FontSize, label.Text) = (new("Default", [File.ReadAllBytes(Typeface)]), 40, "一十");
        world.RunFrames(2);
        var edges = new HashSet<int>();
        for (var y = 0; y < 100; y++)
        {
            // Brightness falls into steps of 86, so 2 means at least 172 of 255, a nearly full
            // row. Black rows are left out.
            if (At(30, y).R is > 0 and var light) edges.Add(light / 86);
        }
        // The bar of "一" has full rows, not only blurred ones.
        Assert.Contains(2, edges);
        // Three heights are summed, so one hit on the second character is enough.
        Assert.NotEqual(0, At(70, 44).R + At(70, 40).R + At(70, 36).R);
    }

    /// <param name="x">A place on the button.</param>
    [Theory]
    [InlineData(1, 30, 80)]
    [InlineData(2, 130, 40)]
    public void Developer_widgets_take_the_pointer_from_the_screen_below(float scale, float x, float y)
    {
        new Node("EventSystem").Add<EventSystem>();
        var below = 0;
        // The button fills the canvas, so a click that the widget does not take must count here.
        var button = Add<Image>(canvas.Transform, 0, 0, 200, 100).Node.Add<Button>();
        button.Clicked.Add(() => below++);
        var tools = new Node("Tools").Add<Tools>();
        tools.Scale = scale;
        world.RunFrames(3);
        Assert.NotEqual(new Color32(255, 255, 255), At((int)x, (int)y));

        // The widget's rectangle counts from the top. At scale 2 it covers x 20 to 140 and y 10 to
        // 70; the click at (130, 40) lies 60 below the top and hits it, which it would miss at
        // scale 1.
        Click(x, y);
        Assert.Equal((1, 0), (tools.Clicks, below));
        Click(150, 20);
        Assert.Equal((1, 1), (tools.Clicks, below));
        tools.Enabled = false;
        world.RunFrames(3);
        Click(x, y);
        Assert.Equal((1, 2), (tools.Clicks, below));
    }

    /// <summary>
    /// Position, press and release each get frames of their own, because HandPointer reports only
    /// its present state: a press undone before the next frame would go unseen.
    /// </summary>
    private void Click(float x, float y)
    {
        input.At = new(x, y);
        world.RunFrames(3);
        input.Down = true;
        world.RunFrames(2);
        input.Down = false;
        world.RunFrames(2);
    }

    /// <summary>
    /// With anchors and pivot at zero, x and y are the distance of the lower left corner from that
    /// of the parent.
    /// </summary>
    private static T Add<T>(Transform parent, float x, float y, float width, float height) where T : Component
    {
        var rect = new Node(typeof(T).Name, parent).Add<UiRect>();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(width, height));
        return rect.Node.Add<T>();
    }

    private static Color32 At(int x, int y)
    {
        var pixel = new Texture(1, 1);
        pixel.ReadTarget(new(x, y, 1, 1));
        // Alpha is set to full, so comparisons judge the colour alone.
        return pixel.Sample(0.5f, 0.5f) with { A = 1 };
    }

    private sealed class Tools : Component, IOverlayDrawer
    {
        public float Scale { get; set; }
        public int Clicks { get; private set; }

        public void OnOverlay(Overlay ui)
        {
            // The scale has to be set before the button, whose rectangle it stretches.
            ui.Scale = Scale;
            if (ui.Button("测试", new Rect(10, 5, 60, 30))) Clicks++;
        }
    }

    private sealed class HandPointer : IInputSource
    {
        public Vector2 At { get; set; }
        public bool Down { get; set; }
        public string ClipboardText { get; set; } = "";

        public void Collect(InputFrame frame) => frame.PointerButton(0, PointerButton.Left, Down, At);

        public void SetTextInput(bool on, Vector2 cursor) { }
    }
}
