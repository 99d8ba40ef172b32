namespace Game.Downloads.Packages;

/// <summary>What the asset loader asks about bundles that may lie on a server. Without a configuration none does.</summary>
public sealed partial class PackageManager
{
    private static readonly PerWorld<PackageManager?> instance = new();

    private readonly Lock flagLocker = new();
    private RemoteResConfig? config;
    private bool isConfigInited;
    /// <summary>The ids of the packages that are on disk.</summary>
    private Dictionary<int, bool>? downloadedFlag;
    private int mainThreadId;

    /// <summary>Asked for packages that are not known to be on disk, by their path.</summary>
    public Func<string, bool>? CheckDownloadedImpl;
    public Action<string, Action<bool>>? CheckDownloadedAsyncImpl;

    public static PackageManager Instance =>
        instance.Value != null ? instance.Value : new Node("RemoteBundleManager") { Persistent = true }.Add<PackageManager>();

    /// <summary>Packages and what is known about them. Set before the component is created, or the usual place is taken.</summary>
    public string CacheDir { get; set => field = value.TrimEnd('/'); } = "";

    /// <summary>Without it nothing is written, and bundles come from the network each time.</summary>
    public bool SaveToLocalDisk { get; set; } = true;

    public RemoteResConfig? Config => config;

    public string PathToDiskPath(string path) => CacheDir + "/" + path;

    /// <summary>0 local, 1 remote and on disk, 2 remote and not downloaded.</summary>
    public int ABRemoteState(string abPath) => GetPackageByPath(abPath) is not { } package ? 0 : IsDownloaded(package) ? 1 : 2;

    public bool IsABDownloaed(string abPath) => IsDownloaded(GetPackageByPath(abPath));

    public bool IsInRemotePackage(string abPath) => GetPackageByPath(abPath) is not null;

    public PackageInfo? GetPackageByPath(string path) => isConfigInited ? config!.GetRemotePackageByABName(path) : null;

    /// <summary>Any thread.</summary>
    public bool IsDownloaded(PackageInfo? package) => package is not null && (IsFlagged(package) || (CheckDownloadedImpl?.Invoke(package.Path) ?? false));

    /// <summary>Any thread. The answer may come later and on another one.</summary>
    public void IsDownloadedAsync(PackageInfo? package, Action<bool> answer)
    {
        if (package is null) answer(false);
        else if (IsFlagged(package)) answer(true);
        else if (CheckDownloadedAsyncImpl is { } check) check(package.Path, answer);
        else answer(IsDownloaded(package));
    }

    private bool IsFlagged(PackageInfo package)
    {
        if (!SaveToLocalDisk) return false;
        lock (flagLocker) return downloadedFlag?.ContainsKey(package.Id) ?? false;
    }
}
