using System.Collections;

namespace ResourceLoad;

/// <summary>
/// The cache's handle of one asset. Every use counts on it, on its bundle and on the bundles which that one needs.
/// Once purged it is void: late releases change nothing any more.
/// </summary>
public class HRes
{
    public const string AllAssets = "*";

    private object? asset;

    public string AssetPathInit { get; private set; } = "";

    /// <summary>In lower case.</summary>
    public string AssetPath { get; private set; } = "";

    /// <summary>In lower case, without extension; "*" for all assets of the bundle.</summary>
    public string AssetName { get; private set; } = "";
    public string ResName { get; private set; } = "";
    public AssetType AssetType { get; private set; }
    public bool IsLoadAll { get; private set; }
    public int RefCount { get; internal set; }

    /// <summary>-1 while it is not in the recycle bin.</summary>
    public double RecycleBinPutInTime { get; internal set; } = -1;
    public object? Asset
    {
        get => asset is WeakReference unused ? unused.Target : asset;
        protected set => asset = value;
    }
    public HAssetBundle? ABDep { get; private set; }
    public ABRequest ABRequest { get; } = new();
    public AssetRequest AssetRequest { get; private set; } = null!;
    public bool IsReturnAll => IsLoadAll && AssetName == AllAssets;

    internal ResourceManager Owner { get; private set; } = null!;
    internal bool IsPurged { get; private set; }

    internal void Enter(ResourceManager owner) => Owner = owner;

    /// <summary>Nobody uses it: its bundle may let go of it when it needs the room.</summary>
    internal void Loosen()
    {
        if (asset is EngineObject) asset = new WeakReference(asset);
        AssetRequest.Loosen();
    }

    public virtual void Init(string assetPathInit, string assetPath, string assetName, string resName, AssetType assetType, bool isAll)
    {
        AssetPathInit = assetPathInit;
        AssetPath = assetPath;
        AssetName = Path.GetFileNameWithoutExtension(assetName);
        ResName = resName;
        AssetType = assetType;
        IsLoadAll = isAll;
        AssetRequest = GetAssetRequest(assetPath, assetName, assetType, isAll);
    }

    public virtual AssetRequest GetAssetRequest(string assetPath, string assetName, AssetType assetType, bool isAll) => new();

    public void StartLoad(bool isSync, bool isAll, bool isPreLoad, Action<object?, ResRef?> callback)
    {
        Owner.AddLoadinggCount();
        Owner.StartRoutine(CoLoadByAB(isSync, isAll, isPreLoad, callback));
    }

    public virtual IEnumerator CoLoadByAB(bool isSync, bool isAll, bool isPreLoad, Action<object?, ResRef?> callback)
    {
        var suffix = ResourceManager.Config?.ASSETBUNDLE_SUFFIX_NAME ?? "";
        var bundle = ABDep = Owner.Get<HAssetBundle>(suffix.Length > 0 ? AssetPath + suffix : AssetPath, "", AssetType.eAB, false, false);
        ABRequest.Load(bundle, isSync, AssetType);
        while (!ABRequest.IsComplete) yield return null;
        AssetRequest.Load(bundle, AssetName, GetRealType(), isSync, isAll);
        while (!AssetRequest.IsComplete) yield return null;
        Owner.ReduceLoadingCount();
        OnCompleted(AssetRequest.Asset, isPreLoad, callback);
    }

    public virtual void OnCompleted(object? asset, bool isPreLoad, Action<object?, ResRef?> callback)
    {
        if (EngineObject.IsNull(asset)) ReportMissing();
        Asset = asset;
        callback(asset, new ResRef(this));
    }

    public virtual void AddRef()
    {
        if (IsPurged) return;
        RefCount++;
        ABDep?.AddRef();
    }

    public virtual void Release(bool isImmediately)
    {
        if (IsPurged) return;
        RefCount--;
        var isForDevelopment = ResourceManager.LoadMode == ResourceLoadMode.eAssetDatabase;
        if (RefCount <= 0)
        {
            if (isForDevelopment || isImmediately) ReleaseReal();
            else Owner.AddRecycleBin(this);
        }
        if (!isForDevelopment) ABDep?.Release(isImmediately);
    }

    /// <summary>Leaves the cache. The asset itself goes with its bundle.</summary>
    public virtual void ReleaseReal()
    {
        IsPurged = true;
        AssetRequest.StopRequest();
        Owner.Forget(this);
    }

    public void ReleaseAll()
    {
        for (var left = RefCount; left > 0; left--) Release(true);
    }

    public virtual Type GetRealType() => typeof(EngineObject);

    protected void ReportMissing() => GameConsole.Error($"Load Res Error, AssetPath {AssetPath}, AssetName {AssetName}");
}
