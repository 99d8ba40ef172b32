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

    /// <summary>What is held or on its way; empty when neither is so.</summary>
    private string m_currenPath = "";
    private bool isLoading;
    private string? wantedName;
    private float wantedAlpha;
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
            wantedName = value;
            Put(Atlas is { } atlas && !string.IsNullOrEmpty(value) ? atlas.FindSprite(value) : null);
            mSpriteName = Sprite?.Name;
        }
    }

    /// <summary>Takes the place of whatever has been asked for.</summary>
    public override Sprite? Sprite
    {
        get => base.Sprite;
        set
        {
            if (isLoading) Alpha = wantedAlpha;
            (m_currenPath, isLoading) = ("", false);
            Put(value);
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

    /// <summary>Hidden until the sprite is there. Of several requests, also of two names in one atlas, the last one counts.</summary>
    public void LoadAtlasSprite(string path, string spName, float alpha = 1, Action<LumoImage?>? callback = null)
    {
        if (!Want(path, spName, alpha, callback)) return;
        if (Atlas is { } atlas && atlas.AtlasPath == path) (m_currenPath, isLoading) = (path, false);
        if (m_currenPath == path)
        {
            if (!isLoading)
            {
                LoadSprite(spName);
                Alpha = alpha;
            }
            callback?.Invoke(this);
        }
        else if (LoadAtlasLumoImage is { } load)
        {
            (m_currenPath, isLoading) = (path, true);
            load(path, spName, this, _ => Finish(path, callback));
        }
    }

    public void LoadSingleSprite(string path, float alpha = 1, Action<LumoImage?>? callback = null)
    {
        if (!Want(path, path, alpha, callback)) return;
        if (m_currenPath == path)
        {
            if (!isLoading) Alpha = alpha;
        }
        else if (LoadSingleLumoImage is { } load)
        {
            (m_currenPath, isLoading) = (path, true);
            load(path, this, _ => Finish(path, callback));
        }
    }

    /// <summary>Takes what has been loaded if it is still wanted, else gives it back. Neither sprite nor atlas: it has failed, and can be asked for again.</summary>
    internal void Receive(string path, ResRef? reference, Sprite? sprite, AtlasData? atlas)
    {
        var isWanted = isLoading && m_currenPath == path;
        if (!isWanted || sprite == null && atlas == null)
        {
            reference?.Release();
            if (isWanted) (m_currenPath, isLoading) = ("", false);
            return;
        }
        var name = wantedName;
        Clear(true);
        (m_currenPath, isLoading, mCompleteRef, Atlas) = (path, true, reference, atlas);
        if (atlas != null) LoadSprite(name ?? "");
        else Put(sprite);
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
        if (isClearSprite) Put(null);
        (m_currenPath, isLoading) = ("", false);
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

    private void Put(Sprite? sprite)
    {
        base.Sprite = sprite;
        mSpriteName = base.Sprite?.Name ?? "";
    }

    /// <summary>Hides the picture. False when there is nothing to load: then whatever is on its way stays hidden as well.</summary>
    private bool Want(string path, string name, float alpha, Action<LumoImage?>? callback)
    {
        Alpha = 0;
        var isEmpty = string.IsNullOrEmpty(path) || string.IsNullOrEmpty(name);
        (wantedName, wantedAlpha) = (name, isEmpty ? 0 : alpha);
        if (isEmpty) callback?.Invoke(null);
        return !isEmpty;
    }

    private void Finish(string path, Action<LumoImage?>? callback)
    {
        if (isLoading && m_currenPath == path)
        {
            isLoading = false;
            Alpha = wantedAlpha;
        }
        callback?.Invoke(this);
    }
}
