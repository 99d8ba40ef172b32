namespace Game.Assets.Facades;

/// <summary>The scripts' loader: every answer comes to one hook, with the name that was asked for.</summary>
public sealed class AssetBundleManager : ComponentSingleton<AssetBundleManager>
{
    public static LoadNodeCompleteCallBack? ConstLuaCallBack { get; set; }

    /// <summary>The instance holds its own count. Nothing comes when there is no such template.</summary>
    public void LoadTemplateInstance(string assetName, Transform? parent) =>
        ResourceManager.Instance.LoadTemplateInstance(assetName, instance =>
        {
            if (instance == null) return;
            if (parent != null) instance.Transform.SetParent(parent, keepWorld: true);
            ConstLuaCallBack?.Invoke(assetName, instance.Transform, null);
        });

    public void LoadTexture(string assetName) => ResourceManager.Instance.LoadTexture(assetName, Answer(assetName));

    public void LoadMaterial(string assetName) => ResourceManager.Instance.LoadMaterial(assetName, Answer(assetName));

    public void LoadAnimationClip(string assetName) => ResourceManager.Instance.LoadAnimationClip(assetName, Answer(assetName));

    public void LoadAudioClip(string assetName) => ResourceManager.Instance.LoadAudioClip(assetName, Answer(assetName));

    public void LoadText(string assetName) => ResourceManager.Instance.LoadText(assetName, Answer(assetName));

    public void LoadScriptableObject(string assetName) => ResourceManager.Instance.LoadScriptableObject(assetName, Answer(assetName));

    public Node? InstantNodeObj(object? asset, Transform? parent) => CloneNodeObj(asset, asset?.ToString(), parent);

    public Node? InstantNodeObj(string assetName, object? asset, Transform? parent) => CloneNodeObj(asset, assetName, parent);

    public void UnloadUnusedAssets() => Bundle.CollectUnused();

    private static Action<object?, ResRef?> Answer(string assetName) => (asset, use) => ConstLuaCallBack?.Invoke(assetName, asset, use);

    /// <summary>The copy stands to its parent as the source stands to its own, and counts for itself.</summary>
    private static Node? CloneNodeObj(object? asset, string? name, Transform? parent)
    {
        if (asset is not Node source || source == null)
        {
            Log.Error("InstantNodeObj: not a node: ", name);
            return null;
        }
        var copy = source.Clone(parent);
        var keeper = copy.Get<TemplateAutoDestroy>();
        if (keeper != null && keeper.mRes is { } res) keeper.AddRef(res);
        return copy;
    }
}
