using System.Collections.Immutable;

namespace Client;

/// <summary>How the game is to be played, as the command line says.</summary>
internal sealed record PlayOptions
{
    /// <summary>0 plays until the window is closed.</summary>
    public double Seconds { get; init; }
    public string? Picture { get; init; }
    public string? Scene { get; init; }
    /// <summary>No game server. Packages and updates still come.</summary>
    public bool Alone { get; init; }
    public bool Updates { get; init; }
    /// <summary>The update service and the address of the game's files, as the phone's side would tell them.</summary>
    public string UpdateUrl { get; init; } = "";
    public string ResourceUrl { get; init; } = "";
    /// <summary>Settings of the launcher that are not as in the first scene.</summary>
    public ImmutableDictionary<string, string> Settings { get; init; } = ImmutableDictionary<string, string>.Empty;
    /// <summary>Null: the user's own folder.</summary>
    public string? Data { get; init; }
    public int Notch { get; init; }
    public bool Console { get; init; }
    /// <summary>How often the game that plays itself starts again; null: the player plays.</summary>
    public int? Tour { get; init; }
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
}
