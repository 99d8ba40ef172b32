namespace Game.StartUp;

/// <summary>The widgets know nothing of assets, texts and sound: here they learn where these come from.</summary>
public sealed partial class Main
{
    public void AddFunc()
    {
        LumoText.OnAwake = static (key, text) => text.Text = TextOf(key);
        LumoTextIncSprites.OnAwake = static (key, text) => text.Text = TextOf(key);
        ShaderBridge.CustomFind = GetConstShader;
        ShaderBridge.CustomIsContained = IsContainsShader;
        LumoImage.LoadSingleLumoImage = LoadSingle;
        LumoImage.LoadAtlasLumoImage = LoadAtlas;
        LumoRawImage.LoadLumoRawImageMat = LoadMaterial;
        LumoRawImage.LoadLumoRawImage = LoadTexture;
        if (Application.Platform != Platform.Editor) LumoMaterialCreater.CustomGetShaderFunc = GetConstShader;
        LumoButton.OnSoundPlay = static path => AudioManager.Instance.PlaySound(path);
    }

    private static string TextOf(long key)
    {
        Lang.TryGetLanguageValue(key, out var text);
        return text;
    }

    private static void LoadSingle(string path, LumoImage image, Action<LumoImage> done) => ResourceManager.Instance.LoadSprite(path, (sprite, reference) =>
        Give(image, path, reference, sprite, null, sprite == null ? null : done));

    private static void LoadAtlas(string path, string name, LumoImage image, Action<LumoImage> done) => ResourceManager.Instance.LoadTemplate(path, (template, reference) =>
    {
        var atlas = template == null ? null : template.Get<AtlasData>();
        if (template != null && atlas == null) Log.Error("atlasData is null");
        Give(image, path, reference, null, atlas, template == null ? null : done);
    });

    private static void Give(LumoImage image, string path, ResRef? reference, Sprite? sprite, AtlasData? atlas, Action<LumoImage>? done)
    {
        if (image == null)
        {
            reference?.Release();
            return;
        }
        image.Receive(path, reference, sprite, atlas);
        done?.Invoke(image);
    }

    private static void LoadMaterial(string path, LumoRawImage image, Action done) => ResourceManager.Instance.LoadMaterial(path, (material, reference) =>
    {
        if (material == null || image == null || image.CurrentMaterialPath != path)
        {
            reference?.Release();
            if (image != null && image.CurrentMaterialPath == path) image.CurrentMaterialPath = "";
            return;
        }
        image.mShowMaterialRef?.Release();
        image.mShowMaterialRef = reference;
        image.TakeMaterial(material);
        done();
    });

    /// <summary>Only the texture asked for last is still wanted. One that has failed can be asked for again.</summary>
    private static void LoadTexture(string path, LumoRawImage image, Action<LumoRawImage> done) => ResourceManager.Instance.LoadTexture(path, (texture, reference) =>
    {
        if (texture == null || image == null || image.CurrentPath != path)
        {
            reference?.Release();
            if (image != null && image.CurrentPath == path) image.CurrentPath = "";
            return;
        }
        image.mShowImageRef?.Release();
        image.mShowImageRef = reference;
        image.Texture = texture;
        image.Alpha = 1;
        done(image);
    });
}
