namespace Game.Widgets.Images;

/// <summary>Shows a texture, and if wanted a material, by their asset paths. The latest request for a texture wins.</summary>
public class LumoRawImage : RawImage, IGrayMember
{
    public static Action<string, LumoRawImage, Action<LumoRawImage>>? LoadLumoRawImage;
    public static Action<string, LumoRawImage, Action>? LoadLumoRawImageMat;

    private string shownPath = "";
    private float wantedAlpha;
    private Material? ownMaterial;
    private bool showsDrawn;

    /// <summary>Keep what is shown loaded; given back when something else comes, or at the end.</summary>
    [NotStored] public ResRef? mShowImageRef;
    [NotStored] public ResRef? mShowMaterialRef;

    /// <summary>Asked for last. Empty when that has failed, or when something else is shown.</summary>
    public string CurrentPath { get; set; } = "";
    internal string CurrentMaterialPath { get; set; } = "";
    public bool IsGray => false;

    /// <summary>Takes the place of whatever has been asked for.</summary>
    public override Texture? Texture
    {
        get => base.Texture;
        set
        {
            base.Texture = value;
            CurrentPath = shownPath = "";
        }
    }

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = Math.Clamp(value, 0, 1) };
    }

    public void LoadImage(string path, Action<LumoRawImage?>? callBack = null, string materialPath = "", float targetAlpha = 1)
    {
        if (string.IsNullOrEmpty(path))
        {
            CurrentPath = shownPath;
            callBack?.Invoke(null);
            Alpha = 0;
            return;
        }
        if (!string.IsNullOrEmpty(materialPath)) LoadMaterial(materialPath, callBack, targetAlpha);
        wantedAlpha = targetAlpha;
        if (CurrentPath == path)
        {
            if (mShowImageRef is not null && shownPath == path) Alpha = targetAlpha;
            callBack?.Invoke(this);
        }
        else if (LoadLumoRawImage is { } load)
        {
            CurrentPath = path;
            load(path, this, image =>
            {
                CurrentPath = shownPath = path;
                TakeOwnMaterial();
                Alpha = wantedAlpha;
                callBack?.Invoke(image);
            });
        }
    }

    public void SetGray(bool isGray) => GrayManager.SetGaryWithAllChildren(Transform, isGray);

    /// <summary>Something that is drawn for this picture. The next one by a path comes in its own material again.</summary>
    internal void ShowDrawn(Texture? texture, Material? material)
    {
        if (!showsDrawn) ownMaterial = GrayManager.MaterialOf(this);
        showsDrawn = true;
        Texture = texture;
        GrayManager.SetMaterial(this, material);
        Alpha = 1;
    }

    /// <summary>One that comes while something drawn is shown is for the next picture.</summary>
    internal void TakeMaterial(Material? material)
    {
        if (showsDrawn) ownMaterial = material;
        else GrayManager.SetMaterial(this, material);
    }

    /// <summary>What has been asked for since stays.</summary>
    internal void EndDrawn(Texture? texture)
    {
        if (!showsDrawn || Texture != texture) return;
        base.Texture = null;
        TakeOwnMaterial();
    }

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
        if (CurrentMaterialPath == path)
        {
            if (mShowMaterialRef is not null) Alpha = targetAlpha;
            callBack?.Invoke(this);
        }
        else if (LoadLumoRawImageMat is { } load)
        {
            CurrentMaterialPath = path;
            load(path, this, static () => { });
        }
    }

    private void TakeOwnMaterial()
    {
        if (showsDrawn) GrayManager.SetMaterial(this, ownMaterial);
        (showsDrawn, ownMaterial) = (false, null);
    }
}
