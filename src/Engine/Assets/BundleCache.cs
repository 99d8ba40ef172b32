using System.Security.Cryptography;
using Engine.Video;

namespace Engine.Assets;

/// <summary>Files that had to be put down on disk: downloaded bundles and films, which their library reads by path.</summary>
internal static class BundleCache
{
    private static string Folder => Path.Combine(Application.PersistentFolder, "BundleCache");

    /// <summary>Any thread. The same content gives the same file.</summary>
    public static string Put(ReadOnlySpan<byte> content, string extension)
    {
        var sum = SHA256.HashData(content);
        var file = Path.Combine(Folder, Convert.ToHexStringLower(sum) + extension);
        if (Holds(file, sum)) return file;
        Directory.CreateDirectory(Folder);
        var unfinished = NewFile();
        File.WriteAllBytes(unfinished, content);
        File.Move(unfinished, file, overwrite: true);
        return file;
    }

    /// <summary>A name nobody uses yet.</summary>
    public static string NewFile() => Path.Combine(Folder, Guid.NewGuid().ToString("N"));

    /// <summary>Opens a bundle whose file nobody will ask for again: it goes when the bundle is closed.</summary>
    public static Bundle? OpenOnce(string file)
    {
        var bundle = Bundle.Open(file);
        Delete(file);
        return bundle;
    }

    /// <summary>Films that are loaded keep their files.</summary>
    public static void Clear()
    {
        if (!Directory.Exists(Folder)) return;
        foreach (var file in Directory.GetFiles(Folder))
            if (!Film.IsUsed(file)) Delete(file);
    }

    /// <summary>What an earlier start has put down may have been damaged since.</summary>
    private static bool Holds(string file, byte[] sum)
    {
        if (!File.Exists(file)) return false;
        using var present = File.OpenRead(file);
        return SHA256.HashData(present).AsSpan().SequenceEqual(sum);
    }

    private static void Delete(string file)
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
