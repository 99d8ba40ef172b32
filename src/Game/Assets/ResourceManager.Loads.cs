namespace ResourceLoad;

/// <summary>
/// The loads by kind of asset. The callback comes inside the call when everything is there already, otherwise in a later
/// frame; a missing asset is null. A synchronous load works only while the bundle is open.
/// </summary>
public sealed partial class ResourceManager
{
    /// <summary>Gives an instance, which itself holds its count.</summary>
    public void LoadTemplateInstance(string path, Action<Node?> callback, bool isSync = false) =>
        Load<Node, HTemplate>(path, Name(path), AssetType.eTemplate, callback, isSync);

    public void LoadABTemplateInstance(string path, string assetName, Action<Node?> callback, bool isSync = false) =>
        Load<Node, HTemplate>(path, assetName, AssetType.eTemplate, callback, isSync);

    /// <summary>Gives the template itself.</summary>
    public void LoadTemplate(string path, Action<Node?, ResRef?> callback, bool isSync = false) =>
        Load<Node, HTemplate>(path, Name(path), AssetType.eTemplate, callback, isSync, isPreload: true);

    /// <summary>Gives no reference: the instance itself holds its count.</summary>
    public AsyncRequest LoadTemplateInstanceCoRequest(string path)
    {
        var request = new AsyncRequest();
        LoadTemplateInstance(path, instance =>
        {
            request.Asset = instance;
            Finish(request, null);
        });
        return request;
    }

    public AsyncRequest LoadTemplateCoRequest(string path) => LoadCoRequest<Node, HTemplate>(path, Name(path), AssetType.eTemplate, isPreload: true);

    /// <summary>The last part of the path is the sprite, the rest its folder's bundle.</summary>
    public void LoadSprite(string path, Action<Sprite?, ResRef?> callback, bool isSync = false) =>
        Load<Sprite, HSprite>(Folder(path), Name(path), AssetType.eSprite, callback, isSync, isAll: true);

    public void LoadSpriteUSA(string path, Action<Sprite?, ResRef?> callback, bool isSync = false) =>
        Load<Sprite, HSprite>(LoadMode == ResourceLoadMode.eAssetbundle ? Folder(path) : path, Name(path), AssetType.eSprite, callback, isSync);

    /// <summary>A sprite with a bundle of its own.</summary>
    public void LoadSpriteSingle(string path, Action<Sprite?, ResRef?> callback, bool isSync = false) =>
        Load<Sprite, HSprite>(path, Name(path), AssetType.eSprite, callback, isSync);

    public void LoadSpriteAll(string path, Action<List<Sprite>?, ResRef?> callback, bool isSync = false) =>
        LoadAll<Sprite, HSprite>(path, AssetType.eSprite, callback, isSync);

    public AsyncRequest LoadSpriteCoRequest(string path) => LoadCoRequest<Sprite, HSprite>(Folder(path), Name(path), AssetType.eSprite, isAll: true);

    public AsyncRequest LoadSpriteAllCoRequest(string path) => LoadAllCoRequest<Sprite, HSprite>(path, AssetType.eSprite);

    public void LoadTexture(string path, Action<Texture?, ResRef?> callback, bool isSync = false) =>
        Load<Texture, HTexture>(path, Name(path), AssetType.eTexture, callback, isSync);

    public void LoadABTexture(string path, string assetName, Action<Texture?, ResRef?> callback, bool isSync = false) =>
        Load<Texture, HTexture>(path, assetName, AssetType.eTexture, callback, isSync);

    public void LoadTextureAll(string path, Action<List<Texture>?, ResRef?> callback, bool isSync = false) =>
        LoadAll<Texture, HTexture>(path, AssetType.eTexture, callback, isSync);

    public AsyncRequest LoadTextureCoRequest(string path) => LoadCoRequest<Texture, HTexture>(path, Name(path), AssetType.eTexture);

    public void LoadAudioClip(string path, Action<Sound?, ResRef?> callback, bool isSync = false) =>
        Load<Sound, HAudioCilp>(path, Name(path), AssetType.eAudioClip, callback, isSync);

    public AsyncRequest LoadAudioClipCoRequest(string path) => LoadCoRequest<Sound, HAudioCilp>(path, Name(path), AssetType.eAudioClip);

    public void LoadAnimationClip(string path, Action<AnimationClip?, ResRef?> callback, bool isSync = false) =>
        Load<AnimationClip, HAnimationClip>(path, Name(path), AssetType.eAnimationClip, callback, isSync);

    public void LoadABAnimationClipAll(string path, Action<List<AnimationClip>?, ResRef?> callback, bool isSync = false) =>
        LoadAll<AnimationClip, HAnimationClip>(path, AssetType.eAnimationClip, callback, isSync);

    public AsyncRequest LoadAnimationClipCoRequest(string path) =>
        LoadCoRequest<AnimationClip, HAnimationClip>(path, Name(path), AssetType.eAnimationClip);

    public void LoadMaterial(string path, Action<Material?, ResRef?> callback, bool isSync = false) =>
        Load<Material, HMaterial>(path, Name(path), AssetType.eMaterial, callback, isSync);

    public void LoadABMaterial(string path, string assetName, Action<Material?, ResRef?> callback, bool isSync = false) =>
        Load<Material, HMaterial>(path, assetName, AssetType.eMaterial, callback, isSync);

    public void LoadMaterialAll(string path, Action<List<Material>?, ResRef?> callback, bool isSync = false) =>
        LoadAll<Material, HMaterial>(path, AssetType.eMaterial, callback, isSync);

    public AsyncRequest LoadMaterialCoRequest(string path) => LoadCoRequest<Material, HMaterial>(path, Name(path), AssetType.eMaterial);

    public void LoadText(string path, Action<TextFile?, ResRef?> callback, bool isSync = false) =>
        Load<TextFile, HText>(path, Name(path), AssetType.eText, callback, isSync);

    public void LoadABText(string path, string assetName, Action<TextFile?, ResRef?> callback, bool isSync = false) =>
        Load<TextFile, HText>(path, assetName, AssetType.eText, callback, isSync);

    public void LoadABTextAll(string path, Action<List<TextFile>?, ResRef?> callback, bool isSync = false) =>
        LoadAll<TextFile, HText>(path, AssetType.eText, callback, isSync);

    public AsyncRequest LoadTextCoRequest(string path) => LoadCoRequest<TextFile, HText>(path, Name(path), AssetType.eText);

    public AsyncRequest LoadABTextCoRequest(string path, string assetName) => LoadCoRequest<TextFile, HText>(path, assetName, AssetType.eText);

    public void LoadABFont(string path, string assetName, Action<Font?, ResRef?> callback, bool isSync = false) =>
        Load<Font, HFont>(path, assetName, AssetType.eFont, callback, isSync);

    public void LoadScriptableObject(string path, Action<DataAsset?, ResRef?> callback, bool isSync = false) =>
        Load<DataAsset, HScriptableObject>(path, Name(path), AssetType.eScriptableObject, callback, isSync);

    public void LoadVideoClip(string path, Action<Film?, ResRef?> callback, bool isSync = false) =>
        Load<Film, HVideoClip>(path, Name(path), AssetType.eVideoClip, callback, isSync);

    public void LoadAnimationControll(string path, Action<AnimationController?, ResRef?> callback, bool isSync = false) =>
        Load<AnimationController, HAnimationController>(path, Name(path), AssetType.eAnimationController, callback, isSync);

    internal void LoadShaderAll(string path, Action<List<Shader>?, ResRef?> callback, bool isSync = false) =>
        LoadAll<Shader, HShader>(path, AssetType.eShader, callback, isSync);

    internal AsyncRequest LoadShaderAllCoRequest(string path) => LoadAllCoRequest<Shader, HShader>(path, AssetType.eShader);

    internal AsyncRequest LoadShaderVariantCollectionAllCoRequest(string path) =>
        LoadAllCoRequest<ShaderSet, HShaderVariantCollection>(path, AssetType.eShaderVariantCollection);

    public void Load<T1, T2>(string assetPath, string assetName, AssetType assetType, Action<T1?> callback, bool isSync, bool isAll = false, bool isPreload = false)
        where T1 : EngineObject where T2 : HRes, new() =>
        Load<T1, T2>(assetPath, assetName, assetType, (asset, _) => callback(asset), isSync, isAll, isPreload);

    public void Load<T1, T2>(string assetPath, string assetName, AssetType assetType, Action<T1?, ResRef?> callback, bool isSync, bool isAll = false, bool isPreload = false)
        where T1 : EngineObject where T2 : HRes, new()
    {
        if (HasNoPath(assetPath)) callback(null, null);
        else Get<T2>(assetPath, assetName, assetType, isAll, false).StartLoad(isSync, isAll, isPreload, (asset, use) => callback(asset as T1, use));
    }

    public void LoadAll<T1, T2>(string assetPath, AssetType assetType, Action<List<T1>?, ResRef?> callback, bool isSync, bool isPreload = false)
        where T1 : EngineObject where T2 : HRes, new()
    {
        if (HasNoPath(assetPath))
        {
            callback(null, null);
            return;
        }
        Get<T2>(assetPath, HRes.AllAssets, assetType, true, false).StartLoad(isSync, true, isPreload, (assets, use) =>
        {
            if (assets is EngineObject[] all) callback([.. all.OfType<T1>().Where(static asset => asset != null)], use);
            else
            {
                use?.Release();
                callback(null, null);
            }
        });
    }

    public AsyncRequest LoadCoRequest<T1, T2>(string path, string assetName, AssetType assetType, bool isAll = false, bool isPreload = false)
        where T1 : EngineObject where T2 : HRes, new()
    {
        var request = new AsyncRequest();
        Load<T1, T2>(path, assetName, assetType, (asset, use) =>
        {
            request.Asset = asset;
            Finish(request, use);
        }, false, isAll, isPreload);
        return request;
    }

    public AsyncRequest LoadAllCoRequest<T1, T2>(string path, AssetType assetType, bool isPreload = false) where T1 : EngineObject where T2 : HRes, new()
    {
        var request = new AsyncRequest();
        LoadAll<T1, T2>(path, assetType, (assets, use) =>
        {
            request.Assets = assets is null ? null : [.. assets];
            Finish(request, use);
        }, false, isPreload);
        return request;
    }

    private static void Finish(AsyncRequest request, ResRef? use)
    {
        request.ResRef = use;
        request.progress = 1;
        request.isDone = true;
    }

    private static bool HasNoPath(string path)
    {
        if (!string.IsNullOrEmpty(path)) return false;
        GameConsole.Error("assetPath is null!!!");
        return true;
    }

    private static string Name(string path) => string.IsNullOrEmpty(path) ? "" : GetAssetName(path);

    private static string Folder(string path) => string.IsNullOrEmpty(path) ? "" : Path.GetDirectoryName(path.Replace('\\', '/')) ?? "";
}
