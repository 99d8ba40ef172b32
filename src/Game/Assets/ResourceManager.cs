using System.Collections;
using System.Text;

namespace ResourceLoad;

/// <summary>
/// The one cache of assets. Each is read once, counted, and closed with its bundle some seconds after its last use.
/// Main thread only, but for the release of references.
/// </summary>
public sealed partial class ResourceManager
{
    private static readonly PerWorld<ResourceManager?> instance = new();
    private static readonly PerWorld<ResourceLoadConfig?> config = new();
    private static readonly StringBuilder text = new(256);

    private readonly Dictionary<string, HRes> mResMap = [];
    private readonly HashSet<HRes> mRecycleBinMap = [];
    private readonly List<HRes> mRecycleBinRemoveList = [];
    private readonly List<HRes> mReleaseRequestList = [];
    private readonly Lock mLocker = new();
    private readonly List<string> mActiveVariantNameList = [];
    private ResourceManagerUpdate? resourceManagerUpdate;

    public static ResourceManager Instance
    {
        get
        {
            var manager = instance.Value ??= new();
            manager.CheckUpdate();
            return manager;
        }
    }

    /// <summary>From the first scene. Nothing can be loaded without it.</summary>
    public static ResourceLoadConfig? Config
    {
        get
        {
            if (config.Value != null) return config.Value;
            var holder = Scene.First<ResourceLoadConfigRef>();
            if (holder != null) config.Value = holder.mConfig;
            if (config.Value == null) GameConsole.Error("!!!!!!!!!!!!!没再场景中找到ResourceLoadConfig脚本!!!!!!!!!!!!!!!!");
            return config.Value;
        }
    }

    public static ResourceLoadMode LoadMode => Config is { } settings ? settings.mResourceLoadMode : ResourceLoadMode.eAssetDatabase;

    /// <summary>Set as soon as <see cref="Init"/> has been called.</summary>
    public bool mIsInit { get; private set; }

    /// <summary>Loads on their way.</summary>
    public int LoadingCount { get; private set; }

    /// <summary>The live handles by key, those of bundles among them.</summary>
    public IReadOnlyDictionary<string, HRes> ResMap => mResMap;

    public void AddLoadinggCount() => LoadingCount++;

    public void ReduceLoadingCount() => LoadingCount--;

    public static string GetAssetName(string path) => path[(path.LastIndexOfAny(['/', '\\']) + 1)..];

    public static string GetResName(string assetPath, string assetName, AssetType assetType, bool isAll)
    {
        if (string.IsNullOrEmpty(assetName)) return assetPath;
        return text.Clear().Append(assetPath).Append('/').Append(assetName).Append('(').Append(assetType.ToString()).Append(')').ToString();
    }

    /// <summary>The handle of a key, made when it is missing, with one more count.</summary>
    public T Get<T>(string assetPath, string assetName, AssetType assetType, bool isAll, bool isDep) where T : HRes, new()
    {
        var (path, name) = (assetPath.ToLowerInvariant(), assetName.ToLowerInvariant());
        var key = GetResName(path, name, assetType, isAll);
        if (!mResMap.TryGetValue(key, out var handle))
        {
            mResMap[key] = handle = new T();
            handle.Enter(this);
            handle.Init(assetPath, path, name, key, assetType, isAll);
        }
        handle.RefCount++;
        RemoveRecycleBin(handle);
        return (T)handle;
    }

    public void AddRecycleBin(HRes handle)
    {
        if (!mRecycleBinMap.Add(handle)) return;
        handle.RecycleBinPutInTime = Clock.RealNow;
        handle.Loosen();
    }

    public void RemoveRecycleBin(HRes handle)
    {
        if (mRecycleBinMap.Remove(handle)) handle.RecycleBinPutInTime = -1;
    }

    /// <summary>From any thread: one count less in the next frame.</summary>
    public void AddReleaseRequest(HRes handle)
    {
        lock (mLocker) mReleaseRequestList.Add(handle);
    }

    /// <summary>Once a frame: purges what has lain unused for long enough, then applies the releases.</summary>
    public void Update()
    {
        if (mRecycleBinMap.Count > 0) EmptyRecycleBin(Clock.RealNow - (Config?.RECYBLEBIN_RES_DESTROY_TIME ?? 0));
        lock (mLocker)
        {
            for (var i = 0; i < mReleaseRequestList.Count; i++) mReleaseRequestList[i].Release(false);
            mReleaseRequestList.Clear();
        }
    }

    public void StartRoutine(IEnumerator routine)
    {
        if (resourceManagerUpdate != null) resourceManagerUpdate.StartRoutine(routine);
    }

    /// <summary>Empties the cache and the pools, whoever still holds something: what was made before shows nothing any more.</summary>
    public void ReleaseAll()
    {
        ReleaseShaders();
        foreach (var handle in mRecycleBinMap.ToArray()) handle.ReleaseReal();
        mRecycleBinMap.Clear();
        foreach (var handle in mResMap.Values.ToArray()) handle.ReleaseAll();
        HAssetBundle.ReleaseAssetBundleManifest();
        if (FPoolManager.Existing != null) FPoolManager.Existing.ForgetAll();
    }

    public void ReleaseInIdle() => Bundle.CollectUnused();

    public void ActivateVariantName(string variantName) => mActiveVariantNameList.Add(variantName);

    public void RemoveVariantName(string variantName) => mActiveVariantNameList.Remove(variantName);

    /// <summary>The bundle's first active variant, or its own name.</summary>
    public string RemapVariantName(string abName, bool isDep)
    {
        if (isDep || !HAssetBundle.VariantMap.TryGetValue(abName, out var variants)) return abName;
        foreach (var active in mActiveVariantNameList)
            if (variants.TryGetValue(active, out var name)) return name;
        return abName;
    }

    internal HAssetBundle? FindBundle(string name) => mResMap.GetValueOrDefault(name.ToLowerInvariant()) as HAssetBundle;

    internal void Forget(HRes handle)
    {
        if (mResMap.TryGetValue(handle.ResName, out var known) && known == handle) mResMap.Remove(handle.ResName);
    }

    private void CheckUpdate()
    {
        if (resourceManagerUpdate != null || Application.IsQuitting) return;
        resourceManagerUpdate = Scene.First<ResourceManagerUpdate>();
        if (resourceManagerUpdate == null) resourceManagerUpdate = new Node("ResourceManagerUpdate") { Persistent = true }.Add<ResourceManagerUpdate>();
    }

    private void EmptyRecycleBin(double enteredBefore)
    {
        foreach (var handle in mRecycleBinMap)
            if (handle.RecycleBinPutInTime < enteredBefore && handle.RefCount <= 0) mRecycleBinRemoveList.Add(handle);
        if (mRecycleBinRemoveList.Count == 0) return;
        foreach (var handle in mRecycleBinRemoveList)
        {
            mRecycleBinMap.Remove(handle);
            handle.ReleaseReal();
        }
        mRecycleBinRemoveList.Clear();
    }
}
