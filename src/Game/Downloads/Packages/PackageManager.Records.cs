using System.Text;

namespace Game.Downloads.Packages;

/// <summary>The files of the cache folder in which it keeps its own state.</summary>
public sealed partial class PackageManager
{
    private const string VersionFile = "version.txt", FlagsFile = "downloaded_flags.bytes", NamesFile = "downloaded_version_names.bytes";

    /// <summary>Configurations that lie in the cache folder.</summary>
    private readonly List<string> downloadedVersionFileNames = [];

    /// <summary>Of what the folder holds. Assigning writes down <see cref="Version"/>, whatever is assigned.</summary>
    public string LocalVersion
    {
        get => SaveToLocalDisk && File.Exists(PathToDiskPath(VersionFile)) ? File.ReadAllText(PathToDiskPath(VersionFile)) : "";
        set
        {
            if (SaveToLocalDisk) Replace(VersionFile, Encoding.UTF8.GetBytes(Version));
        }
    }

    /// <summary>What cannot be read means that nothing is there.</summary>
    public void LoadDownloadedFlags()
    {
        if (!SaveToLocalDisk) return;
        var flags = new Dictionary<int, bool>();
        if (!Read(FlagsFile, reader =>
        {
            for (var left = reader.ReadInt32(); left > 0; left--) flags.Add(reader.ReadInt32(), true);
        })) flags.Clear();
        lock (flagLocker) downloadedFlag = flags;
    }

    public void SaveDownloadedFlags()
    {
        lock (flagLocker) Replace(FlagsFile, writer =>
        {
            writer.Write(downloadedFlag?.Count ?? 0);
            foreach (var id in downloadedFlag?.Keys ?? Enumerable.Empty<int>()) writer.Write(id);
        });
    }

    public void LoadDownloadedVersionFileNames()
    {
        if (!SaveToLocalDisk) return;
        lock (downloadedVersionFileNames)
        {
            downloadedVersionFileNames.Clear();
            if (!Read(NamesFile, reader =>
            {
                for (var left = reader.ReadInt32(); left > 0; left--) downloadedVersionFileNames.Add(reader.ReadString());
            })) downloadedVersionFileNames.Clear();
        }
    }

    public void SaveDownloadedVersionFileNames()
    {
        if (!SaveToLocalDisk) return;
        lock (downloadedVersionFileNames) Replace(NamesFile, writer =>
        {
            writer.Write(downloadedVersionFileNames.Count);
            foreach (var name in downloadedVersionFileNames) writer.Write(name);
        });
    }

    /// <summary>False after a warning when the file is damaged. A missing one is empty.</summary>
    private bool Read(string name, Action<BinaryReader> read)
    {
        var path = PathToDiskPath(name);
        if (!File.Exists(path)) return true;
        try
        {
            using var reader = new BinaryReader(File.OpenRead(path));
            read(reader);
            return true;
        }
        catch (Exception e)
        {
            GameConsole.Warning($"{path} cannot be read and counts as empty: {e.Message}");
            return false;
        }
    }

    private void Replace(string name, Action<BinaryWriter> write)
    {
        var content = new MemoryStream();
        using var writer = new BinaryWriter(content);
        write(writer);
        Replace(name, content.ToArray());
    }

    /// <summary>Written beside and moved over: at any moment the old or the new file is there, and whole.</summary>
    private void Replace(string name, byte[] content)
    {
        var path = PathToDiskPath(name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + ".new", content);
        File.Move(path + ".new", path, overwrite: true);
    }
}
