namespace Engine.UI.Graphics;

public enum ImageType { Simple, Sliced, Tiled, Filled }

public enum FillMethod { Horizontal, Vertical, Radial }

/// <summary>Shows a sprite, or a plain coloured rectangle without one.</summary>
public partial class Image : Graphic, ILayoutSized, IRaycastFilter, ISpriteShown
{
    private const float UnitsPerHundredPixels = 100;

    private Sprite? sprite, overrideSprite;
    private ImageType type;
    private FillMethod fillMethod;
    private bool fillFromEnd, toldUnreadable;
    private float fillAmount = 1;

    [Stored]
    public virtual Sprite? Sprite
    {
        get => sprite == null ? null : sprite;
        set
        {
            if (ReferenceEquals(sprite, value)) return;
            sprite = value;
            SpriteChanged();
        }
    }

    /// <summary>Shown instead while it is set; reads as the sprite that is shown.</summary>
    public Sprite? OverrideSprite
    {
        get => overrideSprite == null ? Sprite : overrideSprite;
        set
        {
            if (ReferenceEquals(overrideSprite, value)) return;
            overrideSprite = value;
            SpriteChanged();
        }
    }

    [Stored] public ImageType Type { get => type; set => Change(ref type, value); }
    [Stored] public FillMethod FillMethod { get => fillMethod; set => Change(ref fillMethod, value); }

    /// <summary>From the other side; a radial one turns the other way.</summary>
    [Stored] public bool FillFromEnd { get => fillFromEnd; set => Change(ref fillFromEnd, value); }

    [Stored] public float FillAmount { get => fillAmount; set => Change(ref fillAmount, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1)); }

    /// <summary>Pointers go through where the sprite is more transparent; 0 is off.</summary>
    [Stored] public float AlphaHitThreshold { get; set; }

    public override Texture MainTexture => OverrideSprite is { } shown && shown.Texture != null ? shown.Texture : base.MainTexture;

    public virtual float MinWidth => 0;
    public virtual float PreferredWidth => NativeSize.X;
    public virtual float FlexibleWidth => -1;
    public virtual float MinHeight => 0;
    public virtual float PreferredHeight => NativeSize.Y;
    public virtual float FlexibleHeight => -1;
    public virtual int LayoutPriority => 0;

    /// <summary>Sprites drawn at double density stand at half their size.</summary>
    private Vector2 NativeSize => OverrideSprite is { } shown ? shown.Pixels.Size * UnitsPerPixel(shown) : default;

    public override void SetNativeSize()
    {
        if (OverrideSprite == null) return;
        UiRect.AnchorMax = UiRect.AnchorMin;
        UiRect.SizeDelta = NativeSize;
    }

    public virtual bool IsRaycastLocationValid(Vector2 screen, Camera? camera)
    {
        if (!(AlphaHitThreshold > 0) || OverrideSprite is not { } shown) return true;
        if (!UiRect.ScreenToLocal(screen, camera, out var local)) return false;
        if (!shown.Texture.IsReadable)
        {
            if (!toldUnreadable) GameConsole.Warning($"Image on {Node.Path}: {shown.Name} cannot be read, so all of it takes hits", this);
            toldUnreadable = true;
            return true;
        }
        var rect = UiRect.Rect;
        var part = ToSpritePixel(shown, local - rect.Position, rect.Size) / shown.Pixels.Size;
        var uv = shown.UvRect;
        return shown.Texture.Sample(uv.X + part.X * uv.Width, uv.Y + part.Y * uv.Height).A >= AlphaHitThreshold;
    }

    public override void CopiedFrom(Component source)
    {
        base.CopiedFrom(source);
        overrideSprite = ((Image)source).overrideSprite;
    }

    private static float UnitsPerPixel(Sprite shown) => shown.PixelsPerUnit > 0 ? UnitsPerHundredPixels / shown.PixelsPerUnit : 1;

    private void SpriteChanged()
    {
        toldUnreadable = false;
        SetAllDirty();
    }

    private void Change<T>(ref T member, T value) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(member, value)) return;
        member = value;
        SetVerticesDirty();
    }

    /// <summary>From a point of the rectangle, counted from its corner, to one of the sprite.</summary>
    private Vector2 ToSpritePixel(Sprite shown, Vector2 point, Vector2 size)
    {
        var pixels = shown.Pixels.Size;
        if (type != ImageType.Sliced || shown.Border == default) return point / Vector2.Max(size, new(1e-3f)) * pixels;
        var (low, high) = FittedBorders(shown, size);
        return new(
            Unslice(point.X, size.X, pixels.X, low.X, high.X, shown.Border.X, shown.Border.Z),
            Unslice(point.Y, size.Y, pixels.Y, low.Y, high.Y, shown.Border.Y, shown.Border.W));
    }

    private static float Unslice(float at, float size, float pixels, float low, float high, float borderLow, float borderHigh)
    {
        if (at < low) return at / low * borderLow;
        if (at > size - high) return pixels - (size - at) / high * borderHigh;
        return borderLow + (at - low) / Math.Max(size - low - high, 1e-3f) * (pixels - borderLow - borderHigh);
    }
}
