namespace Engine.Host;

/// <summary>The one door for file names that come from an archive, a patch list or a server.</summary>
public static class SafePath
{
    /// <summary>False for every name that is no plain relative path below <paramref name="root"/>.</summary>
    public static bool TryCombine(string root, string name, out string path)
    {
        path = "";
        if (string.IsNullOrEmpty(name)) return false;
        name = name.Replace('\\', '/');
        if (name[0] == '/' || name.Contains(':') || name.Any(char.IsControl) || name.Split('/').Contains("..")) return false;
        var folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(root)) + Path.DirectorySeparatorChar;
        var whole = Path.GetFullPath(Path.Combine(folder, name));
        if (!whole.StartsWith(folder, StringComparison.Ordinal) || whole.Length == folder.Length) return false;
        path = whole;
        return true;
    }
}
