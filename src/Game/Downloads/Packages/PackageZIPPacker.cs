/*
 * Writes files into a zip and takes them out again. Before Unpack writes anything, it adds up the
 * lengths the entries declare and refuses the package if the total is too large. Each file is then
 * held to its declared length.
 */
using System.IO.Compression;

namespace Game.Downloads.Packages;

/// <summary>An ordinary zip file.</summary>
public sealed class PackageZIPPacker : IPackagePacker
{
    private const int BufferLength = 102400;

    /// <summary>Of all files together: a few kilobytes can hold any number of zeros. What is larger may grow by a factor.</summary>
    private const long AlwaysAllowed = 512L << 20, MostGrowth = 64;

    public void Pack(List<KeyValuePair<string, string>> files, Stream output)
    {
        // Disposing the archive writes the zip's directory, so the output is complete only when
        // Pack returns. The stream stays open for the caller.
        using var archive = new ZipArchive(output, ZipArchiveMode.Create, leaveOpen: true);
        foreach (var (name, path) in files) archive.CreateEntryFromFile(path, name);
    }

    public void Unpack(Stream input, string outputDir, List<string> outputFiles)
    {
        using var archive = new ZipArchive(input, ZipArchiveMode.Read);
        // Summed as decimal, since declared lengths could overflow a long. An input of 1 MB may
        // declare 512 MB, one of 10 MB 640 MB: the factor takes over above 8 MB.
        if (archive.Entries.Sum(static entry => (decimal)entry.Length) > Math.Max(AlwaysAllowed, input.Length * MostGrowth))
            throw new InvalidDataException("The package unpacks to far too much");
        foreach (var entry in archive.Entries)
        {
            // A name that ends in a slash is a directory and has no content.
            if (entry.FullName.EndsWith('/')) continue;
            using var file = PackageUtils.CreateUnpacked(outputDir, entry.FullName, outputFiles);
            using var content = entry.Open();
            content.CopyTo(file, BufferLength);
            if (file.Length != entry.Length) throw new EndOfStreamException($"'{entry.FullName}' is not whole in its package");
        }
    }
}
