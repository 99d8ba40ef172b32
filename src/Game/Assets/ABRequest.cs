using System.Collections;

namespace ResourceLoad;

/// <summary>Opens a bundle and all that it needs, each file once however many ask for it.</summary>
public sealed class ABRequest
{
    private static readonly PerWorld<Dictionary<string, ABData>> mABDataMap = new(static () => []);

    private readonly List<HAssetBundle> mABLoadList = [];
    private int running;
    /// <summary>What this request has opened once. A neighbour that was missing then is not looked for at every later load.</summary>
    private HAssetBundle? opened;

    public static DownloadPlayCallBack? DownloadPlayHandler { get; set; }

    public bool IsComplete => running == 0;

    /// <summary>Counts what the bundle needs and reads what is unread, also after an earlier read has failed.</summary>
    public void Load(HAssetBundle? ab, bool isSync, AssetType assetType)
    {
        if (ab is null)
        {
            GameConsole.Error("ABRequest HAssetbundle is Null");
            return;
        }
        mABLoadList.Clear();
        foreach (var name in ab.DepList) mABLoadList.Add(ab.Owner.Get<HAssetBundle>(name, "", AssetType.eAB, false, true));
        mABLoadList.Add(ab);
        if (HasAll(ab)) return;
        running++;
        ab.Owner.StartRoutine(CoLoad([.. mABLoadList], isSync));
    }

    /// <summary>Forgets the bundle, and gives it if it has been read in the meantime.</summary>
    public static Bundle? Remove(string abName) =>
        mABDataMap.Value.Remove(abName, out var data) ? data.mAB != null ? data.mAB : data.mRequest?.Result : null;

    public static void StopRequest(string abName) => Remove(abName);

    /// <summary>Makes a running read finish at once.</summary>
    public static void StopRequest(AssetLoad<Bundle> read) => _ = read.Result;

    private bool HasAll(HAssetBundle ab)
    {
        foreach (var bundle in mABLoadList)
            if (bundle.AB == null && (opened != ab || bundle == ab || !bundle.IsMissing)) return false;
        return true;
    }

    private IEnumerator CoLoad(HAssetBundle[] bundles, bool isSync)
    {
        foreach (var bundle in bundles)
            if (bundle.AB == null) LoadAB(bundle, isSync);
        foreach (var bundle in bundles)
        {
            if (!mABDataMap.Value.TryGetValue(bundle.ABName, out var data))
            {
                if (bundle.AB == null) GameConsole.Error("mABDataMap is not find abname : " + bundle.ABName);
                continue;
            }
            while (data.IsReading) yield return null;
            TakeOver(data);
            if (!bundle.IsPurged) bundle.AB = data.mAB;
            bundle.IsMissing = data.mAB == null && !isSync;
        }
        if (bundles[^1].AB != null) opened = bundles[^1];
        running--;
    }

    private static void LoadAB(HAssetBundle ab, bool isSync)
    {
        var name = ab.ABName;
        if (!mABDataMap.Value.TryGetValue(name, out var data)) mABDataMap.Value[name] = data = new();
        if (isSync)
        {
            GameConsole.Error("ABRequest HAssetbundle can not be Sync");
            return;
        }
        if (data.IsReading) return;
        TakeOver(data);
        if (data.mAB != null) return;

        var path = PathManager.HotFixURL(name);
        var packages = PackageManager.Instance;
        var state = path.Length > 0 ? 0 : packages.ABRemoteState(name);
        if (path.Length == 0) path = PathManager.OrignURL(name);
        if (state > 0) TakeFromPackage(packages, name, data, isThere: state == 1);
        else if (!packages.IsListMissing || File.Exists(path)) data.mRequest = Bundle.OpenAsync(path);
        else
        {
            data.mIsDownloading = true;
            packages.LoadUnlisted(name, bundle => Arrive(name, data, bundle));
        }
    }

    private static void TakeOver(ABData data)
    {
        if (data.mAB == null) data.mAB = data.mRequest?.Result;
    }

    private static void TakeFromPackage(PackageManager packages, string name, ABData data, bool isThere)
    {
        data.mIsDownloading = true;
        if (!isThere) DownloadPlayHandler?.Invoke(1, name);
        packages.TryLoadAssetBundle(name, bundle =>
        {
            if (!isThere) DownloadPlayHandler?.Invoke(2, name);
            Arrive(name, data, bundle);
        });
    }

    /// <summary>What comes after the cache has been emptied must not stay open: an update may have brought a newer one.</summary>
    private static void Arrive(string name, ABData data, Bundle? bundle)
    {
        (data.mAB, data.mIsDownloading) = (bundle, false);
        if (bundle != null && !mABDataMap.Value.ContainsKey(name)) bundle.Close(destroyAssets: true);
    }

    private sealed class ABData
    {
        public Bundle? mAB;
        public AssetLoad<Bundle>? mRequest;
        public bool mIsDownloading;

        public bool IsReading => mIsDownloading || mRequest is { IsDone: false };
    }
}
