/*
 * Keeps the drawing size apart from the window's size and ties them by a ratio. SetSize fixes the
 * ratio, and FollowWindow applies it whenever the window's size changes; both end in Take, which
 * raises Changed.
 */
namespace Engine.Host;

/// <summary>The picture's size in drawing pixels; points count from the lower left corner.</summary>
public static class Screen
{
    private static IWindow window = new HeadlessWindow();
    private static Vector2 ratio = Vector2.One;

    public static event Action? Changed;

    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;
    public static int WindowWidth { get; private set; } = 1280;
    public static int WindowHeight { get; private set; } = 720;
    public static float Dpi => window.Dpi;
    public static int RefreshRate => window.RefreshRate;
    public static IReadOnlyList<(int Width, int Height)> Displays => window.Displays;

    /// <summary>Changes the drawing size only: the picture is scaled to the window.</summary>
    public static void SetSize(int width, int height)
    {
        width = Math.Max(1, width);
        height = Math.Max(1, height);
        // With a window of 1280 x 720, drawing at 640 x 360 gives 0.5 each way; a window grown to
        // 1920 x 1080 is then drawn at 960 x 540.
        ratio = new((float)width / WindowWidth, (float)height / WindowHeight);
        Take(width, height);
    }

    internal static void Start(IWindow newWindow)
    {
        window = newWindow;
        Changed = null;
        ratio = Vector2.One;
        WindowWidth = Width = Math.Max(1, newWindow.Width);
        WindowHeight = Height = Math.Max(1, newWindow.Height);
    }

    internal static void FollowWindow()
    {
        // A window may report 0; at least 1 keeps the division in SetSize possible.
        int width = Math.Max(1, window.Width), height = Math.Max(1, window.Height);
        if (width == WindowWidth && height == WindowHeight) return;
        WindowWidth = width;
        WindowHeight = height;
        Take(Math.Max(1, (int)MathF.Round(width * ratio.X)), Math.Max(1, (int)MathF.Round(height * ratio.Y)));
    }

    private static void Take(int width, int height)
    {
        Width = width;
        Height = height;
        // Raised after both sizes are set, so that listeners never see half a change.
        Application.Raise(Changed, "Screen.Changed");
    }
}
