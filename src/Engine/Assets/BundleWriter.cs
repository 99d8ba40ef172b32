using System.IO.Compression;
using System.Text.Json;

namespace Engine.Assets;

/// <summary>Writes bundles. The same content always gives the same bytes, since updates compare checksums.</summary>
public static class BundleWriter
{
    private static readonly DateTimeOffset EntryTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Files that are compressed by themselves.</summary>
    private static readonly HashSet<string> StoredExtensions = new(StringComparer.OrdinalIgnoreCase)
        { ".png", ".jpg", ".webp", ".wav", ".ogg", ".avi", ".mp4", ".mkv", ".webm" };

    public static void Write(Stream stream, string name, IEnumerable<BundleEntry> entries)
    {
        var all = entries.ToArray();
        var lines = Array.ConvertAll(all, e => new BundleIndex.Line(e.Path, e.Kind, e.File, e.Uses.Length > 0 ? e.Uses : null));
        using var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true);
        Add(archive, BundleIndex.FileName, JsonSerializer.SerializeToUtf8Bytes(new BundleIndex(name, lines)));
        foreach (var entry in all) Add(archive, entry.File, entry.Content);
    }

    private static void Add(ZipArchive archive, string file, byte[] content)
    {
        var isStored = StoredExtensions.Contains(Path.GetExtension(file));
        var entry = archive.CreateEntry(file, isStored ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
        entry.LastWriteTime = EntryTime;
        using var output = entry.Open();
        output.Write(content);
    }
}
