namespace Engine.Host;

/// <summary>The window that the game lives in.</summary>
public interface IWindow
{
    /// <summary>The size in pixels, not in the points of the desktop.</summary>
    int Width { get; }
    int Height { get; }
    float Dpi { get; }
    int RefreshRate { get; }
    IReadOnlyList<(int Width, int Height)> Displays { get; }
    bool HasFocus { get; }
    bool IsMinimised { get; }

    /// <summary>The player has asked to close the window.</summary>
    bool IsClosing { get; }
    bool KeepScreenOn { set; }

    /// <summary>Once a frame, first of all.</summary>
    void CollectEvents();

    /// <summary>Shows an address in the player's browser.</summary>
    void OpenUrl(string url);
}
