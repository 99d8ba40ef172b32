using System.IO.Compression;
using System.IO.Hashing;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine.Assets;

/// <summary>The first entry of a bundle.</summary>
internal sealed record BundleIndex(
    [property: JsonPropertyName("name")] string Name,
    [property: JsonPropertyName("assets")] BundleIndex.Line[] Assets)
{
    public const string FileName = "bundle.json";
    public const int MaxBytes = 16 << 20, MaxAssets = 65_535;
    public const long MaxFileBytes = 512L << 20;

    /// <summary>Texts shrink to a tenth or so; what shrinks further is there to fill the memory.</summary>
    private const int MostGrowth = 64;
    private const long AlwaysAllowed = 64L << 20;

    /// <summary>Each asset has its file, whose name stands in the archive as it is: an index that is much longer repeats itself.</summary>
    private const int MostIndexGrowth = 16;
    private const long AlwaysIndexed = 64 << 10;

    public sealed record Line(
        [property: JsonPropertyName("path")] string Path,
        [property: JsonPropertyName("kind")] string Kind,
        [property: JsonPropertyName("file")] string File,
        [property: JsonPropertyName("uses"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string[]? Uses = null)
    {
        [JsonIgnore] public string Name => Path[(Path.LastIndexOf('/') + 1)..];
    }

    /// <summary>What a file of that size may well become.</summary>
    public static long Plausible(long fileBytes) => fileBytes * MostGrowth;

    /// <summary>Throws <see cref="InvalidDataException"/> for everything that is no sound bundle.</summary>
    public static BundleIndex Read(ZipArchive archive, long fileBytes)
    {
        if (archive.Entries.Count > MaxAssets + 1) throw new InvalidDataException($"{archive.Entries.Count} entries are too many");
        if (archive.Entries.Sum(e => (decimal)e.Length) > Math.Max(AlwaysAllowed, Plausible(fileBytes))) throw new InvalidDataException("it unpacks to far too much");
        var entry = archive.GetEntry(FileName) ?? throw new InvalidDataException("it has no index");
        if (entry.Length > Math.Min(MaxBytes, AlwaysIndexed + fileBytes * MostIndexGrowth)) throw new InvalidDataException("its index is too large");
        var index = JsonSerializer.Deserialize<BundleIndex>(ReadWhole(entry));
        if (index?.Name is not { Length: > 0 } || index.Assets is null) throw new InvalidDataException("its index names no bundle");
        if (index.Assets.Length > MaxAssets) throw new InvalidDataException($"{index.Assets.Length} assets are too many");
        if (Array.Exists(index.Assets, a => a?.Path is null || a.Kind is null || a.File is null))
            throw new InvalidDataException("its index has an incomplete line");
        return index;
    }

    public static byte[] ReadWhole(ZipArchive archive, string file) =>
        ReadWhole(archive.GetEntry(file) ?? throw new InvalidDataException($"'{file}' is not in the archive"));

    /// <summary>The content of an entry, which must be what was put into the archive.</summary>
    private static byte[] ReadWhole(ZipArchiveEntry entry)
    {
        if (entry.Length > MaxFileBytes) throw new InvalidDataException($"'{entry.FullName}' is too large");
        using var stream = entry.Open();
        var content = new byte[entry.Length];
        if (stream.ReadAtLeast(content, content.Length, throwOnEndOfStream: false) < content.Length || stream.ReadByte() >= 0)
            throw new InvalidDataException($"'{entry.FullName}' is not as long as announced");
        if (Crc32.HashToUInt32(content) != entry.Crc32) throw new InvalidDataException($"'{entry.FullName}' is damaged");
        return content;
    }
}
