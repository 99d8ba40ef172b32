namespace Engine.UI.Graphics;

/// <summary>Shows a text.</summary>
public partial class Label : Graphic, ILayoutSized
{
    private string text = "";
    private TextGenerator? generator, layoutGenerator;
    private Font? followedFont;

    public virtual string Text
    {
        get => text;
        set => StoredText = value;
    }

    /// <summary>What templates write: the text, past whatever derived classes do with <see cref="Text"/>.</summary>
    [Stored]
    public string StoredText
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value) return;
            text = value;
            SetVerticesDirty();
            SetLayoutDirty();
        }
    }

    /// <summary>Changed in place it marks nothing; the properties below do.</summary>
    [Stored] public TextStyle Style { get; set; } = new();

    public override Material? Material
    {
        get => HasOwnMaterial || Style.Font == null ? base.Material : Style.Font.Material;
        set => base.Material = value;
    }

    public override Texture MainTexture => Style.Font != null && Style.Font.Material.MainTexture is { } glyphs ? glyphs : base.MainTexture;

    /// <summary>The canvas's scale; 1 without a canvas.</summary>
    public float PixelsPerUnit => Canvas is { } canvas ? canvas.ScaleFactor : 1;

    public TextGenerator Generator => generator ??= new();
    public TextGenerator LayoutGenerator => layoutGenerator ??= new();

    public virtual float MinWidth => 0;
    public virtual float PreferredWidth => LayoutGenerator.GetPreferredWidth(Text, GetSettings(default)) / PixelsPerUnit;
    public virtual float FlexibleWidth => -1;
    public virtual float MinHeight => 0;
    public virtual float PreferredHeight => LayoutGenerator.GetPreferredHeight(Text, GetSettings(new(UiRect.Rect.Width, 0))) / PixelsPerUnit;
    public virtual float FlexibleHeight => -1;
    public virtual int LayoutPriority => 0;

    public TextSettings GetSettings(Vector2 extents) => new(Style)
    {
        Color = Color,
        ScaleFactor = PixelsPerUnit,
        Extents = extents,
        Pivot = UiRect.Pivot,
    };

    public override void SetNativeSize()
    {
        UiRect.SetSize(0, PreferredWidth);
        UiRect.SetSize(1, PreferredHeight);
    }

    protected override void BuildMesh(UiMesh mesh)
    {
        FollowFont();
        if (Style.Font != null && Renderer.HasRoomFor(4L * text.Length)) FillMesh(mesh);
    }

    /// <summary>Runs only with a font.</summary>
    protected virtual void FillMesh(UiMesh mesh)
    {
        Generator.Generate(Text, GetSettings(UiRect.Rect.Size));
        Generator.AddTo(mesh, this, PixelsPerUnit);
    }

    protected override void OnEnable()
    {
        FollowFont();
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        Forget();
        base.OnDisable();
    }

    private protected override void GiveBack()
    {
        base.GiveBack();
        Forget();
    }

    private void FollowFont()
    {
        var font = Style.Font;
        if (ReferenceEquals(font, followedFont)) return;
        Forget();
        if (font == null) return;
        followedFont = font;
        font.TextureRebuilt += Redraw;
    }

    private void Forget()
    {
        if (followedFont is not null) followedFont.TextureRebuilt -= Redraw;
        followedFont = null;
    }

    private void Redraw(Font font)
    {
        SetVerticesDirty();
        SetMaterialDirty();
    }
}
