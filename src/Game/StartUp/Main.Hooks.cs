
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
    {
        if (sprite == null || !Take(image, reference)) return;
        image.Sprite = sprite;
        done(image);
    });

    private static void LoadAtlas(string path, string name, LumoImage image, Action<LumoImage> done) => ResourceManager.Instance.LoadTemplate(path, (template, reference) =>
    {
        if (template == null || !Take(image, reference)) return;
        if (template.Get<AtlasData>() is { } atlas)
        {
            image.Atlas = atlas;
            image.LoadSprite(name);
        }
        else Log.Error("atlasData is null");
        done(image);
    });

    /// <summary>What the picture showed before is given back. False when the picture has gone.</summary>
    private static bool Take(LumoImage image, ResRef? reference)
    {
        if (image == null)
        {
            reference?.Release();
            return false;
        }
        image.Clear(true);
        image.mCompleteRef = reference;
        return true;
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
        GrayManager.SetMaterial(image, material);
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
