/*
 * Packs single files or whole folder trees into zip archives and unpacks archives held on disk or
 * in memory. Folder packing opens one output stream and hands it down a recursive walk, which
 * builds each entry's name from the folders above it. Both public unpacking methods only open an
 * archive; one private method then extracts it entry by entry. The streams are disposed on leaving
 * each method, and the output archive is complete only after that.
 */
using ICSharpCode.SharpZipLib.Checksum;
using ICSharpCode.SharpZipLib.Zip;
using Archive = ICSharpCode.SharpZipLib.Zip.ZipFile;

namespace VantaSpace;

/// <summary>Zips files and folders, and unzips with a password.</summary>
public static class ZipHelper
{
    private const int DefaultLevel = 5;

    public static void ZipFile(string fileToZip, string filePathInZip, string zipedFile, int compressionLevel)
    {
        // Checked before the target is created, so a missing source doesn't leave an empty archive
        // or wipe an existing one.
        if (!File.Exists(fileToZip)) throw new FileNotFoundException("file not exist: " + fileToZip);
        using var output = new ZipOutputStream(File.Create(zipedFile));
        using var source = File.OpenRead(fileToZip);
        output.SetLevel(compressionLevel);
        output.PutNextEntry(new(filePathInZip));
        source.CopyTo(output);
    }

    /// <summary>
    /// The entry is named by what follows the last slash: "a/b/c.txt" gives "c.txt". With no slash,
    /// LastIndexOf gives -1, the slice starts at 0 and the whole string is the name.
    /// </summary>
    public static void ZipFile(string fileToZip, string zipedFile) =>
        ZipFile(fileToZip, fileToZip[(fileToZip.LastIndexOf('/') + 1)..], zipedFile, DefaultLevel);

    /// <summary>Empty folders leave nothing.</summary>
    public static void ZipFileDirectory(string strDirectory, string zipedFile)
    {
        using var output = new ZipOutputStream(File.Create(zipedFile));
        ZipSetp(strDirectory, output, "");
    }

    public static void UnZip(string zipedFile, string strDirectory, string? password, bool overWrite)
    {
        using var archive = new Archive(zipedFile);
        UnZip(archive, strDirectory, password, overWrite);
    }

    public static void UnZipBytes(byte[] zipedContent, string strDirectory, string? password, bool overWrite)
    {
        using var archive = new Archive(new MemoryStream(zipedContent));
        UnZip(archive, strDirectory, password, overWrite);
    }

    /// <summary>
    /// The parentPath is empty or ends in "/", so names can simply be joined: "a" becomes "a/",
    /// then "a/b.txt".
    /// </summary>
    private static void ZipSetp(string strDirectory, ZipOutputStream s, string parentPath)
    {
        foreach (var path in Directory.EnumerateFileSystemEntries(strDirectory))
        {
            var name = parentPath + Path.GetFileName(path);
            if (Directory.Exists(path))
            {
                ZipSetp(path, s, name + "/");
                continue;
            }
            // The whole file is read first because the entry is given its size and checksum before
            // any content is written.
            var content = File.ReadAllBytes(path);
            var sum = new Crc32();
            sum.Update(content);
            s.PutNextEntry(new(name) { DateTime = DateTime.Now, Size = content.Length, Crc = sum.Value });
            s.Write(content);
        }
    }

    private static void UnZip(Archive archive, string strDirectory, string? password, bool overWrite)
    {
        if (strDirectory == "") strDirectory = Directory.GetCurrentDirectory();
        archive.Password = password;
        foreach (ZipEntry entry in archive)
        {
            // An entry for which no target can be formed is skipped, and the rest are still
            // extracted.
            if (!SafePath.TryCombine(strDirectory, entry.Name, out var target)) continue;
            // A file's parent folder is made here too, since an archive need not list a folder
            // before its files.
            Directory.CreateDirectory(entry.IsDirectory ? target : Path.GetDirectoryName(target)!);
            if (entry.IsDirectory || File.Exists(target) && !overWrite) continue;
            using var source = archive.GetInputStream(entry);
            using var file = File.Create(target);
            source.CopyTo(file);
        }
    }
}
