using System.Security.Cryptography;
using System.Text;

namespace ContentBuilder.Bundles;

/// <summary>The files that the content is made from: texts below content/, generators below tools/ContentBuilder/.</summary>
public sealed class Sources(string repository, string? content = null)
{
    public string Repository { get; } = Path.GetFullPath(repository);
    public string Content { get; } = Path.GetFullPath(content ?? Path.Combine(repository, "content"));

    /// <summary>How an author knows the file: its way below content/.</summary>
    public string PlaceOf(string file) => Path.GetRelativePath(Content, file).Replace('\\', '/');

    /// <summary>Name without extension below the folder, and the file; in a fixed order.</summary>
    public IEnumerable<(string Name, string File)> Find(string folder, string ending)
    {
        var root = Path.Combine(Content, folder);
        if (!Directory.Exists(root)) return [];
        return Directory.GetFiles(root, "*" + ending, SearchOption.AllDirectories)
            .Select(file => (Name: Path.GetRelativePath(root, file)[..^ending.Length].Replace('\\', '/'), File: file))
            .OrderBy(found => found.Name, StringComparer.Ordinal);
    }

    /// <summary>One number for everything below these paths of the repository.</summary>
    public string Sum(IEnumerable<string> paths)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var path in paths)
        {
            var full = Path.Combine(Repository, path);
            var files = Directory.Exists(full) ? Directory.GetFiles(full, "*", SearchOption.AllDirectories) : File.Exists(full) ? [full] : [];
            Array.Sort(files, StringComparer.Ordinal);
            foreach (var file in files)
            {
                sum.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(Repository, file)));
                sum.AppendData(File.ReadAllBytes(file));
            }
        }
        return Convert.ToHexStringLower(sum.GetHashAndReset())[..24];
    }
}
