using GamePatchUtils2 = VantaSpace.GamePatchUtils2;

namespace ResourceLoad;

/// <summary>Where a bundle's file lies: as a hot-fix copy, in the cache of remote packages, or packaged with the game.</summary>
public static class PathManager
{
    private static readonly PerWorld<Roots> roots = new(static () => new());

    /// <summary>The folder of the hot update's files. Set before anything is loaded.</summary>
    public static string RES_SDK_UPDATE_ROOT_PATH
    {
        get => roots.Value.Update;
        internal set => roots.Value.Update = value;
    }

    public static string RES_SDK_GAME_RES_URL
    {
        get => roots.Value.GameRes;
        internal set => roots.Value.GameRes = value;
    }

    public static string RES_LOCAL_ROOT_PATH => Root(ref roots.Value.Local, Application.DataFolder, static c => c.RES_LOCAL_RELATIVE_PATH);

    public static string RES_STREAM_ROOT_PATH => Root(ref roots.Value.Stream, Application.PackagedFolder, static c => c.RES_STREAM_RELATIVE_PATH);

    public static string RES_PERSISTENT_ROOT_PATH =>
        Root(ref roots.Value.Persistent, Application.PersistentFolder, static c => c.RES_PERSISTENT_RELATIVE_PATH);

    public static string RES_LOCAL_ASSETDATABASE_RELATIVE_PATH =>
        ResourceManager.Config is { } config ? config.RES_LOCAL_ASSETDATABASE_RELATIVE_PATH : "";

    /// <summary>For what is read without the asset cache: packaged files lie in the bundle folder.</summary>
    public static string URL(string assetPath)
    {
        var hotFix = HotFixURL(assetPath);
        if (hotFix.Length > 0) return hotFix;
        return PackageManager.Instance is { } packages && packages.IsABDownloaed(assetPath) ? packages.PathToDiskPath(assetPath) : PackagedURL(assetPath);
    }

    /// <summary>
    /// For what the start reads itself, scripts and code patches among it: packages bring none of it, and an update only what its list
    /// names. Empty when the update's file is another one.
    /// </summary>
    public static string StartURL(string assetPath)
    {
        var hotFix = HotFixURL(assetPath);
        if (hotFix.Length == 0) return PackagedURL(assetPath);
        return IsTrusted(hotFix) ? hotFix : "";
    }

    /// <summary>
    /// A wrong file goes, so that the next start fetches the right one. A host may update the game in its own way, into another folder, as
    /// long as nothing has to be signed.
    /// </summary>
    internal static bool IsTrusted(string hotFix)
    {
        var isOwn = IsBelow(hotFix, GamePatchUtils2.GetCacheDir());
        if (GamePatchUtils2.IsKept(hotFix) || !isOwn && Launcher.Inst.PatchKey.Length == 0) return true;
        GameConsole.Error($"{hotFix} is refused: it is not the file that the update's list names");
        if (isOwn) File.Delete(hotFix);
        return false;
    }

    internal static string PackagedURL(string assetPath)
    {
        var folder = ResourceManager.Config is not { } config ? "" : Application.Platform switch
        {
            Platform.Editor => config.RES_LOCAL_AB_RELATIVE_PATH,
            Platform.Other => "",
            _ => config.RES_STREAM_AB_RELATIVE_PATH,
        };
        return folder.Length > 0 ? StringUtils.ToString(PackagedRoot(), "/", folder, "/", assetPath) : StringUtils.ToString(PackagedRoot(), "/", assetPath);
    }

    /// <summary>The packaged file of a bundle that the asset cache reads.</summary>
    public static string OrignURL(string assetPath) => StringUtils.ToString(PackagedRoot(), "/", assetPath);

    /// <summary>Empty when the bundle has no newer copy. A copy must lie below the update's folder.</summary>
    public static string HotFixURL(string assetPath)
    {
        var manifest = HAssetBundle.Abmd5MainFest;
        if (manifest == null || RES_SDK_UPDATE_ROOT_PATH.Length == 0 || ResourceManager.Config is not { } config) return "";
        if (!manifest.TryGetValue(StringUtils.ToString(config.RES_STREAM_RELATIVE_PATH, "/", assetPath), out var copy)) return "";
        var path = RES_SDK_UPDATE_ROOT_PATH + copy;
        return IsBelow(path, RES_SDK_UPDATE_ROOT_PATH) && File.Exists(path) ? path : "";
    }

    public static string VideoURL(string assetPath)
    {
        if (Log.IsDebug()) Log.Info("视频目录Video/", assetPath);
        return "Video/" + assetPath;
    }

    public static string GetUpdateResPath(string assetPath)
    {
        var root = Application.Platform switch
        {
            Platform.Editor or Platform.Windows => RES_PERSISTENT_ROOT_PATH,
            Platform.Ios or Platform.Android => RES_SDK_UPDATE_ROOT_PATH,
            _ => "",
        };
        return StringUtils.ToString(root, ResourceManager.Config is { } config ? config.RES_STREAM_RELATIVE_PATH : "", "/", assetPath);
    }

    public static string GetRuntimePlatform() => Application.Platform switch
    {
        Platform.Android => "Android",
        Platform.Ios => "IOS",
        Platform.Windows or Platform.Editor => "Windows",
        _ => "",
    };

    private static string PackagedRoot() => Application.Platform switch
    {
        Platform.Editor => RES_LOCAL_ROOT_PATH,
        Platform.Other => "",
        _ => RES_STREAM_ROOT_PATH,
    };

    /// <summary>Worked out once, as soon as there are settings.</summary>
    private static string Root(ref string? known, string folder, Func<ResourceLoadConfig, string> relativePath)
    {
        if (known is not null) return known;
        if (ResourceManager.Config is not { } config) return "";
        var relative = relativePath(config);
        return known = relative.Length > 0 ? folder + "/" + relative : folder;
    }

    private static bool IsBelow(string path, string folder) =>
        Path.GetFullPath(path).StartsWith(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar, StringComparison.Ordinal);

    private sealed class Roots
    {
        public string Update = "", GameRes = "";
        public string? Local, Stream, Persistent;
    }
}
