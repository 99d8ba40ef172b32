using Engine.Physics;

namespace Game.Widgets.Images;

/// <summary>The game's picture: a sprite by asset path or by its name in an atlas, or a drawn circle or ring.</summary>
public partial class LumoImage : Image, IGrayMember
{
    public static Action<string, string, LumoImage, Action<LumoImage>>? LoadAtlasLumoImage;
    public static Action<string, LumoImage, Action<LumoImage>>? LoadSingleLumoImage;

    public AtlasData? mAtlas;
    public string? mSpriteName;
    /// <summary>Cut off at the left, below, at the right and above.</summary>
    public Vector4 RectOffset;
    public bool IsFlipX;
    public bool IsFlipY;
    public bool CanRaycast = true;
    /// <summary>Takes the place of the rectangle when pointers look for the picture.</summary>
    public FlatShape? collider2d;
    /// <summary>Keeps what is shown loaded.</summary>
    [NotStored] public ResRef? mCompleteRef;

    private string m_currenPath = "";
    private Color oldColor;

    public AtlasData? Atlas
    {
        get => mAtlas == null ? null : mAtlas;
        set => mAtlas = value;
    }

    public string? SpriteName
    {
        get => mSpriteName;
        set
        {
            Sprite = Atlas is { } atlas && !string.IsNullOrEmpty(value) ? atlas.FindSprite(value) : null;
            mSpriteName = Sprite?.Name;
        }
    }

    public override Sprite? Sprite
    {
        get => base.Sprite;
        set
        {
            base.Sprite = value;
            mSpriteName = base.Sprite?.Name ?? "";
        }
    }

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = Math.Clamp(value, 0, 1) };
    }

    public bool IsGray { get; private set; }
    public bool IsBlack { get; private set; }

    public void LoadSprite(string name) => SpriteName = name;

    /// <summary>Hidden until the sprite is there.</summary>
    public void LoadAtlasSprite(string path, string spName, float alpha = 1, Action<LumoImage?>? callback = null)
    {
        Alpha = 0;
        if (string.IsNullOrEmpty(path) || string.IsNullOrEmpty(spName))
        {
            callback?.Invoke(null);
            return;
        }
        if (Atlas is { } atlas && atlas.AtlasPath == path || m_currenPath == path)
        {
            LoadSprite(spName);
            Show(alpha, callback);
            return;
        }
        m_currenPath = path;
        LoadAtlasLumoImage?.Invoke(path, spName, this, _ => Show(alpha, callback));
    }

    public void LoadSingleSprite(string path, float alpha = 1, Action<LumoImage?>? callback = null)
    {
        Alpha = 0;
        if (string.IsNullOrEmpty(path))
        {
            callback?.Invoke(null);
            return;
        }
        if (m_currenPath == path)
        {
            Alpha = alpha;
            return;
        }
        m_currenPath = path;
        LoadSingleLumoImage?.Invoke(path, this, _ => Show(alpha, callback));
    }

    public void SetGray(bool isGray)
    {
        GrayManager.SetGaryWithAllChildren(Transform, isGray);
        IsGray = isGray;
    }

    /// <summary>The alpha stays as it is, both ways.</summary>
    public void SetBlack(bool setBlack)
    {
        if (IsBlack == setBlack) return;
        IsBlack = setBlack;
        if (setBlack) oldColor = Color;
        Color = (setBlack ? Color.Black : oldColor) with { A = Alpha };
    }

    public void setCollider(FlatShape collider2D) => collider2d = collider2D;

    public void Clear(bool isClearSprite)
    {
        mSpriteName = null;
        if (isClearSprite) Sprite = null;
        mCompleteRef?.Release();
        mCompleteRef = null;
        Atlas = null;
    }

    public override bool IsRaycastLocationValid(Vector2 screen, Camera? camera)
    {
        if (!CanRaycast) return false;
        if (collider2d == null) return base.IsRaycastLocationValid(screen, camera);
        return UiRect.ScreenToWorld(screen, camera, out var world) && collider2d.Contains(new(world.X, world.Y));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Sprite is not { } shown || string.IsNullOrEmpty(mSpriteName) || mSpriteName == shown.Name) return;
        Log.Info($"记录bug---新：{shown.Name},原：{mSpriteName}");
        SpriteName = mSpriteName;
    }

    protected override void OnStart()
    {
        if (Node.Get<FlatShape>() is { } shape) setCollider(shape);
        base.OnStart();
    }

    protected override void OnDestroy()
    {
        GrayManager.RemoveMateril(Transform);
        base.OnDestroy();
        Clear(true);
    }

    private void Show(float alpha, Action<LumoImage?>? callback)
    {
        Alpha = alpha;
        callback?.Invoke(this);
    }
}
