using Engine.Assets;

namespace ContentBuilder.Bundles;

/// <summary>
/// One finished asset. <paramref name="Path"/> is how the game asks for it ("UI/Town/Notice"); <paramref name="Kind"/> says
/// who reads it.
/// </summary>
public sealed record Asset(string Path, string Kind, byte[] Content)
{
    private static readonly Dictionary<string, string> Endings = new()
    {
        ["template"] = ".json", ["data"] = ".json", ["material"] = ".json", ["sprite"] = ".json", ["text"] = ".txt", ["shader"] = ".glsl",
        ["sound"] = ".wav", ["film"] = ".avi", ["font"] = ".font", ["texture"] = ".texture", ["mesh"] = ".mesh", ["clip"] = ".clip",
    };

    /// <summary>The path of the bundle that holds it; most assets have one of their own.</summary>
    public string Bundle { get; init; } = Path;

    /// <summary>Paths of the assets that it refers to.</summary>
    public string[] Uses { get; init; } = [];

    /// <summary>The file below content/ that it is written in; what the builder makes by itself has none.</summary>
    public string? Source { get; init; }

    public string Place => Source ?? Path;

    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>The folder's sprites share a bundle, so that a screen reads them at once.</summary>
    public Asset InFolder() => this with { Bundle = Path[..Path.LastIndexOf('/')] };

    public BundleEntry ToEntry() => new(Path, Kind, $"{Path.ToLowerInvariant()}.{Kind}{Endings[Kind]}", Content, Uses);
}
