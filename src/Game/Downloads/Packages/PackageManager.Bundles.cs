namespace Game.Downloads.Packages;

/// <summary>What the asset loader asks about bundles that may lie on a server.</summary>
public sealed partial class PackageManager : Component
{
    private static PackageManager? instance;

    public static PackageManager Instance => instance != null ? instance : instance = new Node("RemoteBundleManager") { Persistent = true }.Add<PackageManager>();

    public string CacheDir = "";

    public string PathToDiskPath(string path) => CacheDir + "/" + path;

    /// <summary>0 local, 1 remote and on disk, 2 remote and not downloaded.</summary>
    public int ABRemoteState(string abPath) => 0;

    public bool IsABDownloaed(string abPath) => false;

    /// <summary>False when the bundle belongs to no package. Otherwise the callback comes once, with null after a failure.</summary>
    public bool TryLoadAssetBundle(string path, Action<Bundle?> callback) => false;
}
