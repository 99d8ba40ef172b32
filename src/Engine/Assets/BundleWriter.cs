/*
 * Packs entries into a zip archive: Write puts the JSON index first, then each content in the
 * given order, and Add stores them all under one fixed time.
 */
using System.IO.Compression;
using System.Text.Json;

namespace Engine.Assets;

/// <summary>Writes bundles. The same content always gives the same bytes, since updates compare checksums.</summary>
public static class BundleWriter
{
    private static readonly DateTimeOffset EntryTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Pictures, sounds and films are compressed by themselves.</summary>
    private static readonly string[] StoredKinds = ["texture", "sound", "film"];

    public static void Write(Stream stream, string name, IEnumerable<BundleEntry> entries)
    {
        var all = entries.ToArray();
        // Null leaves "uses" out of the JSON; StoredAsset reads that as an empty array.
        var lines = Array.ConvertAll(all, e => new BundleIndex.Line(e.Path, e.Kind, e.File, e.Uses.Length > 0 ? e.Uses : null));
        // Disposing writes the zip's directory, so the stream is complete only once Write returns;
        // it stays open for the caller.
        using var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true);
        Add(archive, BundleIndex.FileName, JsonSerializer.SerializeToUtf8Bytes(new BundleIndex(name, lines)), CompressionLevel.Optimal);
        foreach (var entry in all)
            Add(archive, entry.File, entry.Content, StoredKinds.Contains(entry.Kind) ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
    }

    private static void Add(ZipArchive archive, string file, byte[] content, CompressionLevel level)
    {
        var entry = archive.CreateEntry(file, level);
        // Replaces the current time, which would change the bytes; must precede Open, after which
        // it can't be set.
        entry.LastWriteTime = EntryTime;
        using var output = entry.Open();
        output.Write(content);
    }
}
