/*
 * Digests bytes, text by way of its UTF-8 bytes, or a file read as a stream instead of loaded
 * whole.
 */
using System.Security.Cryptography;
using System.Text;

namespace TamselCore;

/// <summary>MD5 digests as 32 lower-case hex digits.</summary>
public static class MD5Utils
{
    public static string GetMD5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    public static string GetMD5(string text) => GetMD5(Encoding.UTF8.GetBytes(text));

    /// <summary>Hidden files have none.</summary>
    public static string? GetMD5(FileInfo file)
    {
        // Hidden means a name that starts with a dot, not the file attribute; the file is not
        // opened for it.
        if (file.Name.StartsWith('.')) return null;
        using var stream = file.OpenRead();
        return Convert.ToHexStringLower(MD5.HashData(stream));
    }
}
