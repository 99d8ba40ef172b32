namespace Game.Downloads.Packages;

/// <summary>Another version of the content: what has not changed stays.</summary>
public sealed partial class PackageManager
{
    /// <summary>After the cache folder has been brought to a new version.</summary>
    public Action? OnVersionChanged;

    /// <summary>
    /// The order matters: whenever the program ends in between, no package may count as there that isn't.
    /// </summary>
    public void HandleVersionChanged(RemoteResConfig newResConfig)
    {
        var (kept, flags) = FindUnchanged(newResConfig);
        SetFlags([]);
        DeleteAllBut(kept);
        lock (downloadedVersionFileNames)
        {
            downloadedVersionFileNames.Clear();
            SaveDownloadedVersionFileNames();
        }
        ReplaceList(CONFIG_NAME, newResConfig.ToBytes());
        LocalVersion = Version;
        SetFlags(flags);
        if (OnVersionChanged is { } tell) Try(tell);
    }

    /// <summary>The files of packages that are the same in both versions, and the new ids of those that are on disk.</summary>
    private (HashSet<string> Files, Dictionary<int, bool> Flags) FindUnchanged(RemoteResConfig newResConfig)
    {
        var (files, flags) = (new HashSet<string>(), new Dictionary<int, bool>());
        if (VersionChangeClearAll || !File.Exists(PathToDiskPath(CONFIG_NAME))) return (files, flags);

        var newPackages = new Dictionary<string, PackageInfo>();
        foreach (var package in newResConfig.PackageList ?? []) newPackages.TryAdd(package.Path, package);
        foreach (var package in ReadOldConfig().PackageList ?? [])
        {
            if (!newPackages.TryGetValue(package.Path, out var same) || same.Crc != package.Crc) continue;
            if (IsFlagged(package)) flags[same.Id] = true;
            files.Add(package.Path);
            for (var i = 0; i < package.AbCount; i++) files.Add(package.GetAbPathByIndex(i));
        }
        return (files, flags);
    }

    private RemoteResConfig ReadOldConfig()
    {
        try
        {
            return RemoteResConfig.From(File.ReadAllBytes(PathToDiskPath(CONFIG_NAME)));
        }
        catch (Exception)
        {
            GameConsole.Warning($"本地{nameof(RemoteResConfig)}解析失败,将会移除所有本地文件，可能版本代码发生变化了");
            return new();
        }
    }

    private void SetFlags(Dictionary<int, bool> flags)
    {
        lock (flagLocker) downloadedFlag = flags;
        SaveDownloadedFlags();
    }

    private void DeleteAllBut(HashSet<string> kept)
    {
        var count = 0;
        foreach (var file in Directory.GetFiles(CacheDir, "*", SearchOption.AllDirectories))
        {
            if (kept.Contains(file[(CacheDir.Length + 1)..].Replace('\\', '/'))) continue;
            count++;
            Try(() => File.Delete(file));
        }
        GameConsole.Info("版本变化，共计删除本地文件个数:" + count);
        foreach (var folder in Directory.GetDirectories(CacheDir, "*", SearchOption.AllDirectories))
            if (Directory.Exists(folder) && !Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Any()) Directory.Delete(folder, recursive: true);
    }
}
