namespace Game.Widgets.Images;

/// <summary>Shows a texture, and if wanted a material, by their asset paths. The latest request for a texture wins.</summary>
public class LumoRawImage : RawImage, IGrayMember
{
    public static Action<string, LumoRawImage, Action<LumoRawImage>>? LoadLumoRawImage;
    public static Action<string, LumoRawImage, Action>? LoadLumoRawImageMat;

    private string m_currentMaterialPath = "";

    /// <summary>Keep what is shown loaded; given back when something else comes, or at the end.</summary>
    [NotStored] public ResRef? mShowImageRef;
    [NotStored] public ResRef? mShowMaterialRef;

    public string CurrentPath { get; set; } = "";
    public bool IsGray => false;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = Math.Clamp(value, 0, 1) };
    }

    public void LoadImage(string path, Action<LumoRawImage?>? callBack = null, string materialPath = "", float targetAlpha = 1)
    {
        if (string.IsNullOrEmpty(path))
        {
            callBack?.Invoke(null);
            Alpha = 0;
            return;
        }
        if (!string.IsNullOrEmpty(materialPath)) LoadMaterial(materialPath, callBack, targetAlpha);
        if (CurrentPath == path)
        {
            if (mShowImageRef is not null) Alpha = targetAlpha;
            callBack?.Invoke(this);
        }
        else if (LoadLumoRawImage is { } load)
        {
            CurrentPath = path;
            load(path, this, image =>
            {
                Alpha = targetAlpha;
                callBack?.Invoke(image);
            });
        }
    }

    public void SetGray(bool isGray) => GrayManager.SetGaryWithAllChildren(Transform, isGray);

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Texture == null) Alpha = 0;
    }

    protected override void OnDestroy()
    {
        GrayManager.RemoveMateril(Transform);
        base.OnDestroy();
        mShowImageRef?.Release();
        mShowMaterialRef?.Release();
        (mShowImageRef, mShowMaterialRef) = (null, null);
    }

    private void LoadMaterial(string path, Action<LumoRawImage?>? callBack, float targetAlpha)
    {
        if (m_currentMaterialPath == path)
        {
            if (mShowMaterialRef is not null) Alpha = targetAlpha;
            callBack?.Invoke(this);
        }
        else if (LoadLumoRawImageMat is { } load)
        {
            m_currentMaterialPath = path;
            load(path, this, () => { });
        }
    }
}
