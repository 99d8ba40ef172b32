namespace Game.Downloads.Packages;

/// <summary>From a downloaded file to bundles that count as there.</summary>
public sealed partial class PackageManager
{
    /// <summary>
    /// Checks and unpacks. Nothing half unpacked stays, and a damaged file is deleted, so that the next attempt begins anew.
    /// On a thread of the pool.
    /// </summary>
    public bool HandleSeparatPackage(PackageInfo package, out int errorCode, out string error)
    {
        var path = PathToDiskPath(package.Path);
        if (!File.Exists(path)) (errorCode, error) = (DownloadErrorCode.LocalPackageNotExist, "远程包下载成功但是本地资源不存在:" + path);
        else
        {
            try
            {
                using var file = File.OpenRead(path);
                (errorCode, error) = Check(package, file, path);
            }
            catch (Exception e)
            {
                GameConsole.Error(e.ToString());
                (errorCode, error) = (DownloadErrorCode.IOException, e.ToString());
            }
        }
        if (errorCode is DownloadErrorCode.CRCFaield or DownloadErrorCode.UnpackPackageFailed) Try(() => File.Delete(path));
        return errorCode == 0;
    }

    /// <summary>Writes down that the package is on disk. Where that fails it counts as there until the program ends.</summary>
    public void OnDownloadSuccess(PackageInfo package)
    {
        if (!SaveToLocalDisk) return;
        lock (flagLocker)
        {
            AddNewFlags();
            (downloadedFlag ??= [])[package.Id] = true;
        }
        Try(SaveDownloadedFlags);
    }

    /// <summary>Whoever wants the package next has it fetched. Any thread.</summary>
    private void Forget(PackageInfo package)
    {
        lock (flagLocker)
        {
            AddNewFlags();
            if (downloadedFlag?.Remove(package.Id) != true) return;
        }
        GameConsole.Warning($"{package.Path} is lost or damaged and is fetched again");
        Try(SaveDownloadedFlags);
    }

    /// <summary>Another game with this folder may have fetched packages since.</summary>
    private void AddNewFlags()
    {
        if (!SaveToLocalDisk || LocalVersion != Version) return;
        var known = downloadedFlag;
        LoadDownloadedFlags();
        foreach (var id in known?.Keys ?? Enumerable.Empty<int>()) downloadedFlag![id] = true;
    }

    private static void Try(Action action) => Run(action);

    private static void DeleteFolder(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    private (int Code, string Error) Check(PackageInfo package, FileStream file, string path)
    {
        if (CRCValidate && PackageUtils.StreamCrc(file) != package.Crc) return (DownloadErrorCode.CRCFaield, "crc validate failed");
        if (!package.Packed) return default;
        if (PackagePacker is null) return (DownloadErrorCode.UnsetPackagePacker, "资源不能被解包，请设置PackageManager.PackagePacker来解包该资源:" + path);

        var folder = PathToDiskPath(package.Path.Replace(".bytes", "_temp"));
        var names = SimpleObjectPool<List<string>>.Global.Spwan();
        try
        {
            file.Position = 0;
            PackagePacker.Unpack(file, folder, names);
            foreach (var name in names)
            {
                var target = PathToDiskPath(name);
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Move(folder + "/" + name, target, overwrite: true);
            }
            DeleteFolder(folder);
            File.Delete(path);
            File.Create(path).Dispose();
            return default;
        }
        catch (Exception e)
        {
            GameConsole.Error($"{package.Path} cannot be unpacked: {e.Message}");
            foreach (var name in names) Try(() => File.Delete(PathToDiskPath(name)));
            Try(() => DeleteFolder(folder));
            return (DownloadErrorCode.UnpackPackageFailed, e.ToString());
        }
        finally
        {
            names.Clear();
            SimpleObjectPool<List<string>>.Global.Recycle(names);
        }
    }
}
