using Engine.Assets;

namespace Engine.Video;

/// <summary>A film file. The library behind the players reads by path, so loading makes a copy in the cache folder.</summary>
public sealed class Film(string file, double length) : EngineObject
{
    public string File { get; } = file;

    /// <summary>Seconds; 0 when the file cannot be read.</summary>
    public double Length { get; } = length;

    internal static Func<EngineObject> Read(string name, ReadOnlyMemory<byte> content, IAssetLookup assets)
    {
        var file = BundleCache.Put(content.Span, ".film");
        var length = EngineServices.Video.Measure(file);
        return () => new Film(file, length);
    }
}
