using System.Collections;

namespace ResourceLoad;

/// <summary>The cache's handle of one bundle. Its counts reach the bundles that it needs.</summary>
public sealed class HAssetBundle : HRes
{
    private static readonly PerWorld<Manifests> manifests = new(static () => new());

    public string ABName => AssetPath;

    /// <summary>Null while it is unread.</summary>
    public Bundle? AB { get; internal set; }

    /// <summary>It was looked for and not found.</summary>
    internal bool IsMissing { get; set; }

    /// <summary>All that it needs, also indirectly.</summary>
    public string[] DepList { get; private set; } = [];

    /// <summary>Read at its first use, together with the list of hot-fix copies.</summary>
    public static BundleManifest? AssetBundleManifest
    {
        get
        {
            if (manifests.Value.Bundles == null && !manifests.Value.IsTried)
            {
                InitAbmd5MainFest();
                InitManifest();
            }
            return manifests.Value.Bundles;
        }
    }

    /// <summary>The update's copy was another file than its list names, and comes again with the next start.</summary>
    internal static bool ComesManifestAgain => manifests.Value.IsRefused;

    public static AssetBuildMd5Manifest? Abmd5MainFest => manifests.Value.HotFixes;

    /// <summary>Base name, variant, full name.</summary>
    public static IReadOnlyDictionary<string, Dictionary<string, string>> VariantMap => manifests.Value.Variants;

    public static void InitAbmd5MainFest()
    {
        var known = manifests.Value;
        if (known.HotFixes != null || Launcher.Inst == null || !Launcher.Inst.UsedAssetBundle || ResourceManager.Config is not { } config) return;
        var version = Launcher.Inst.SdkUpdateVersion;
        var path = StringUtils.ToString(PathManager.RES_SDK_UPDATE_ROOT_PATH, config.RES_STREAM_RELATIVE_PATH, "/", AssetBuildMd5Manifest.AB_NAME,
            version.Length > 0 ? "_" + version : "", config.ASSETBUNDLE_SUFFIX_NAME);
        if (!File.Exists(path) || !PathManager.IsTrusted(path)) path = PathManager.OrignURL(AssetBuildMd5Manifest.AB_NAME + config.ASSETBUNDLE_SUFFIX_NAME);
        if (File.Exists(path)) known.HotFixes = ReadOut<AssetBuildMd5Manifest>(path, AssetBuildMd5Manifest.ASSET_NAME);
    }

    public static void InitManifest()
    {
        var known = manifests.Value;
        if (known.Bundles != null || ResourceManager.Config is not { } config) return;
        known.IsTried = true;
        var path = PathManager.StartURL(config.MANIFEST_NAME);
        known.IsRefused = path.Length == 0;
        known.Bundles = ReadOut<BundleManifest>(path, "AssetBundleManifest");
        known.Variants.Clear();
        foreach (var name in known.Bundles != null ? known.Bundles.NamesWithVariant() : [])
        {
            if (name.Split('.') is not [var main, var variant]) continue;
            if (!known.Variants.TryGetValue(main, out var variants)) known.Variants[main] = variants = [];
            variants[variant] = name;
        }
    }

    public static void ReleaseAssetBundleManifest() => manifests.Value = new();

    public override void Init(string assetPathInit, string assetPath, string assetName, string resName, AssetType assetType, bool isAll)
    {
        base.Init(assetPathInit, assetPath, assetName, resName, assetType, isAll);
        var manifest = AssetBundleManifest;
        if (manifest != null) DepList = manifest.Dependencies(ABName);
    }

    public override IEnumerator CoLoadByAB(bool isSync, bool isAll, bool isPreLoad, Action<object?, ResRef?> callback)
    {
        ABRequest.Load(this, isSync, AssetType);
        while (!ABRequest.IsComplete) yield return null;
        Owner.ReduceLoadingCount();
        OnCompleted(AB, isPreLoad, callback);
    }

    public override void AddRef()
    {
        OnAddRef();
        AddDepRef();
    }

    public override void Release(bool isImmediately)
    {
        if (IsPurged) return;
        OnRelease(isImmediately);
        foreach (var name in DepList) Owner.FindBundle(name)?.OnRelease(isImmediately);
    }

    public void OnAddRef()
    {
        if (!IsPurged) RefCount++;
    }

    public void AddDepRef()
    {
        if (IsPurged) return;
        foreach (var name in DepList) Owner.FindBundle(name)?.OnAddRef();
    }

    public void OnRelease(bool isImmediately)
    {
        if (IsPurged || RefCount < 1 || --RefCount > 0) return;
        if (isImmediately) ReleaseReal();
        else Owner.AddRecycleBin(this);
    }

    /// <summary>Closes the bundle with everything that was loaded from it.</summary>
    public override void ReleaseReal()
    {
        if (IsPurged) return;
        base.ReleaseReal();
        var bundle = ABRequest.Remove(ABName);
        if (AB == null) AB = bundle;
        if (AB != null) AB.Close(destroyAssets: true);
        AB = null;
    }

    /// <summary>One asset out of a bundle that is closed again at once.</summary>
    private static T? ReadOut<T>(string path, string name) where T : EngineObject
    {
        var bundle = path.Length == 0 ? null : Bundle.Open(path);
        if (bundle == null) return null;
        var asset = bundle.Load<T>(name);
        if (asset == null) GameConsole.Error($"{path} holds no {name}");
        bundle.Close(destroyAssets: false);
        return asset;
    }

    private sealed class Manifests
    {
        public readonly Dictionary<string, Dictionary<string, string>> Variants = [];
        public BundleManifest? Bundles;
        public AssetBuildMd5Manifest? HotFixes;

        /// <summary>A missing manifest is reported once, not for each bundle.</summary>
        public bool IsTried;
        public bool IsRefused;
    }
}
