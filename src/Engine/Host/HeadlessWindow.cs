/*
 * Stands in for a real window: Application and Screen poll these properties, so setting one acts
 * like an event. An opened address is only remembered.
 */
namespace Engine.Host;

/// <summary>A window that nobody sees; whoever made it says what happens to it.</summary>
public sealed class HeadlessWindow(int width = 1280, int height = 720) : IWindow
{
    public int Width { get; set; } = width;
    public int Height { get; set; } = height;
    public float Dpi { get; set; } = 96;
    public int RefreshRate { get; set; } = 60;
    /// <summary>
    /// Taken from the constructor's size; setting Width or Height later does not change it.
    /// </summary>
    public IReadOnlyList<(int Width, int Height)> Displays { get; set; } = [(width, height)];
    public bool HasFocus { get; set; } = true;
    public bool IsMinimised { get; set; }
    public bool IsClosing { get; set; }
    public bool KeepScreenOn { get; set; }
    public string? OpenedUrl { get; private set; }

    public void CollectEvents() { }

    public void OpenUrl(string url) => OpenedUrl = url;
}
