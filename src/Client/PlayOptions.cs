namespace Client;

/// <summary>How the game is to be played, as the command line says.</summary>
internal sealed record PlayOptions
{
    /// <summary>0 plays until the window is closed.</summary>
    public double Seconds { get; init; }
    public string? Picture { get; init; }
    public string? Scene { get; init; }
    /// <summary>The update server and the address of the game's files, as the phone's side would tell them.</summary>
    public string UpdateUrl { get; init; } = "";
    public string ResourceUrl { get; init; } = "";
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
}
