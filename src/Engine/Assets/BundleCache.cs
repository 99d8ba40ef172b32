using System.Security.Cryptography;

namespace Engine.Assets;

/// <summary>Files that had to be put down on disk: downloaded bundles and films, which their library reads by path.</summary>
internal static class BundleCache
{
    private static string Folder => Path.Combine(Application.PersistentFolder, "BundleCache");

    /// <summary>Any thread. The same content gives the same file.</summary>
    public static string Put(ReadOnlySpan<byte> content, string extension)
    {
        var file = Path.Combine(Folder, Convert.ToHexStringLower(SHA256.HashData(content)) + extension);
        if (File.Exists(file)) return file;
        Directory.CreateDirectory(Folder);
        var unfinished = NewFile();
        File.WriteAllBytes(unfinished, content);
        File.Move(unfinished, file, overwrite: true);
        return file;
    }

    /// <summary>A name nobody uses yet.</summary>
    public static string NewFile() => Path.Combine(Folder, Guid.NewGuid().ToString("N"));

    public static void Clear()
    {
        if (!Directory.Exists(Folder)) return;
        foreach (var file in Directory.GetFiles(Folder))
        {
            try
            {
                File.Delete(file);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                GameConsole.Warning($"'{file}' stays in the cache: {error.Message}");
            }
        }
    }
}
