namespace ResourceLoad;

/// <summary>
/// Keeps an instance's count of its template, and gives it back when the instance goes. The keeper of a copied instance
/// knows the template but holds nothing until <see cref="AddRef"/>.
/// </summary>
public sealed class TemplateAutoDestroy : Component, ICopied
{
    [NotStored] public HRes? mRes;
    [NotStored] public ResRef? mResRef;
    [NotStored] public string mAssetPath = "";

    /// <summary>The path as it was first asked for: pools park instances under it.</summary>
    [NotStored] public string mAssetPathInit = "";

    /// <summary>Takes over a count that exists already.</summary>
    public void Copy(HRes res)
    {
        mRes = res;
        mResRef = new(res);
        mAssetPath = res.AssetPath;
        mAssetPathInit = res.AssetPathInit;
    }

    public void AddRef(HRes res)
    {
        Copy(res);
        res.AddRef();
    }

    void ICopied.CopiedFrom(Component source)
    {
        var keeper = (TemplateAutoDestroy)source;
        mRes = keeper.mRes;
        mAssetPath = keeper.mAssetPath;
        mAssetPathInit = keeper.mAssetPathInit;
    }

    protected override void OnDestroy()
    {
        mResRef?.Release();
        mResRef = null;
        if (FPoolManager.Existing != null) FPoolManager.Existing.RemoveUseDic(Transform);
    }
}
