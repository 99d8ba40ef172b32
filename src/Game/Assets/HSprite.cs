namespace ResourceLoad;

/// <summary>A sprite. Those of one folder are read together, and each handle picks its own by name.</summary>
public sealed class HSprite : HRes
{
    /// <summary>By folder; the list has an entry for each handle that shares the request.</summary>
    private static readonly PerWorld<Dictionary<string, List<AssetRequest>>> mAssetReuqestMap = new(static () => []);

    private bool IsOneOfFolder => IsLoadAll && AssetName != AllAssets;

    public override Type GetRealType() => typeof(Sprite);

    public override AssetRequest GetAssetRequest(string assetPath, string assetName, AssetType assetType, bool isAll)
    {
        if (!isAll || assetName == AllAssets) return new();
        if (!mAssetReuqestMap.Value.TryGetValue(assetPath, out var sharing)) mAssetReuqestMap.Value[assetPath] = sharing = [];
        sharing.Add(sharing.Count > 0 ? sharing[0] : new());
        return sharing[0];
    }

    public override void OnCompleted(object? asset, bool isPreLoad, Action<object?, ResRef?> callback)
    {
        if (EngineObject.IsNull(asset)) ReportMissing();
        if (!IsOneOfFolder) Asset = asset;
        else if (Find(asset as EngineObject[]) is { } sprite) Asset = sprite;
        callback(Asset, new ResRef(this));
    }

    public override void ReleaseReal()
    {
        base.ReleaseReal();
        if (!IsOneOfFolder || !mAssetReuqestMap.Value.TryGetValue(AssetPath, out var sharing) || !sharing.Remove(AssetRequest)) return;
        if (sharing.Count == 0) mAssetReuqestMap.Value.Remove(AssetPath);
    }

    private Sprite? Find(EngineObject[]? folder)
    {
        foreach (var asset in folder ?? [])
            if (asset is Sprite sprite && sprite.Name.Equals(AssetName, StringComparison.OrdinalIgnoreCase)) return sprite;
        return null;
    }
}
