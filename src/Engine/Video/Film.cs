using Engine.Assets;

namespace Engine.Video;

/// <summary>A film file. The library behind the players reads by path, so loading makes a copy in the cache folder.</summary>
public sealed class Film(string file, double length) : EngineObject
{
    private static readonly Dictionary<string, WeakReference<Film>> Loaded = [];

    public string File { get; } = file;

    /// <summary>Seconds; 0 when the file cannot be read.</summary>
    public double Length { get; } = length;

    internal static Func<EngineObject> Read(string name, ReadOnlyMemory<byte> content, IAssetLookup assets)
    {
        var file = BundleCache.Put(content.Span, ".film");
        var length = EngineServices.Video.Measure(file);
        return () =>
        {
            var film = new Film(file, length);
            Loaded[file] = new(film);
            return film;
        };
    }

    /// <summary>A living film may be played from this file at any time.</summary>
    internal static bool IsUsed(string file) => Loaded.TryGetValue(file, out var film) && film.TryGetTarget(out var target) && target != null;
}
