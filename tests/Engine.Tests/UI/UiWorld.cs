/*
 * Joins a TestWorld to the UI system, so that tests can build interfaces and step them frame by
 * frame without a real window or graphics device. The constructor sets the screen size and then
 * starts the render pipeline and the UI, which use the Device and Input created before its body
 * runs. Tests feed Input, call Run and look at the component state or at what Device recorded.
 * Disposing it disposes the inner world.
 */
namespace Engine.Tests.UI;

/// <summary>A world with the UI in it: input by hand, a typeface of blocks, and a device that writes down what is drawn.</summary>
public sealed class UiWorld : IDisposable
{
    private readonly TestWorld world = new();

    public UiWorld(int width = 1280, int height = 720)
    {
        (world.Window.Width, world.Window.Height) = (width, height);
        Screen.SetSize(width, height);
        RenderPipeline.Start(Device);
        UiSystem.Start(Input, new BlockFace(), null);
        // Made from a single byte of data, since glyphs come from the BlockFace handed to the UI;
        // it is also the default font.
        Font = new("Blocks", [new byte[1]]);
        Font.Default = Font;
    }

    public RecordingDevice Device { get; } = new();
    public HandInput Input { get; } = new();
    public Font Font { get; }
    public HeadlessWindow Window => world.Window;

    /// <summary>
    /// At the default step, 30 frames make one second.
    /// </summary>
    public void Run(int frames = 1, double seconds = 1.0 / 30) => world.RunFrames(frames, seconds);

    public string[] TakeErrors() => world.TakeErrors();

    public Canvas NewCanvas(string name = "Canvas", int order = 0)
    {
        var node = new Node(name);
        var canvas = node.Add<Canvas>();
        canvas.SortingOrder = order;
        // Lets pointer input find the graphics on this canvas.
        node.Add<GraphicRaycaster>();
        return canvas;
    }

    /// <summary>A rectangle by its lower left corner in the parent's.</summary>
    public static UiRect NewRect(Transform parent, string name, float x, float y, float width, float height)
    {
        // With the anchors and pivot at zero, x and y are the distance from the parent's lower
        // left corner to this one's, and SizeDelta is the size itself.
        var rect = new Node(name, parent).Add<UiRect>();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(width, height));
        return rect;
    }

    /// <summary>
    /// Returns the added component; its rectangle is reached through the node.
    /// </summary>
    public static T New<T>(Transform parent, string name, float x, float y, float width, float height) where T : Component =>
        NewRect(parent, name, x, y, width, height).Node.Add<T>();

    public Label NewLabel(Transform parent, string text, int size = 20, float width = 400, float height = 100)
    {
        var label = New<Label>(parent, "Label", 0, 0, width, height);
        (label.Font, label.FontSize, label.Text) = (Font, size, text);
        return label;
    }

    public void Dispose() => world.Dispose();
}
