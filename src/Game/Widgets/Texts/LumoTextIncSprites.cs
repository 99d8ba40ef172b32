/*
 * Shows a text with links and pictures by drawing the pictures on a child layer, over squares that
 * the label keeps free. Take keeps the given text in originalText, stores the text without its
 * link tags and lists links and picture tags by their position in it. FillMesh turns these
 * positions into vertices, hands the picture corners to the layer and measures the links. The text
 * comes in through Text, through OnAwake for a language key, or from originalText each time the
 * label is enabled. Without the layer, which supportSpriteGraphic switches, no pictures are drawn.
 */
using System.Text.RegularExpressions;

namespace Game.Widgets.Texts;

/// <summary>
/// A label with pictures between its words, written as <c>&lt;quad name=coin size=20 /&gt;</c>, and links that can be clicked.
/// Like <see cref="LumoText"/> it takes its text from a language key.
/// </summary>
public partial class LumoTextIncSprites : Label, IPointerClick
{
    private const string LayerName = "spriteGraphic#";
    private const float StepsPerUnit = 100;

    /// <summary>
    /// Shared working list: PutPictures clears and fills it within one call, and the layer copies
    /// the corners into a list of its own.
    /// </summary>
    private static readonly List<Vertex> Quads = [];

    /// <summary>Sets the text of a key.</summary>
    public static Action<long, LumoTextIncSprites>? OnAwake;

    /// <summary>0: no key.</summary>
    public long languageKey;
    /// <summary>Rounds the place in the world when the label starts.</summary>
    public bool autoFix;
    /// <summary>With its links, as it was set.</summary>
    public string originalText = "";
    /// <summary>For the screens.</summary>
    public int id;
    public string _href_Color = "blue";

    private readonly List<TextPlusDataSpriteInfo> listTagInfo = [];
    private readonly List<HrefInfo> m_HrefInfos = [];
    private bool m_bHasReplace;
    private bool _supportSpriteGraphic;
    private SpriteGraphic? m_spriteGraphic;
    private Material? _spriteGraphic_Material;
    private Color _spriteGraphic_Color = Color.White;
    private SpriteAsset? _spriteGraphic_SpriteAsset;

    public HrefClickEvent onHrefClick { get; set; } = new();

    public override string Text
    {
        get => base.Text;
        set
        {
            value ??= "";
            // Emptying an empty label does not count as a replacement, so OnCreate can still fill
            // it from the language key.
            if (value.Length == 0 && base.Text.Length == 0) return;
            // The same text again needs no parsing, but still counts as set.
            if (value != originalText) Take(value);
            m_bHasReplace = true;
        }
    }

    [Stored]
    public bool supportSpriteGraphic
    {
        get => _supportSpriteGraphic;
        set
        {
            if (_supportSpriteGraphic == value) return;
            _supportSpriteGraphic = value;
            // Before the label runs only the value is kept; OnEnable makes the layer later.
            if (Running) switchSpriteGraphic();
        }
    }

    [Stored]
    public Material? spriteGraphic_Material
    {
        get => _spriteGraphic_Material;
        set
        {
            _spriteGraphic_Material = value;
            Dress();
        }
    }

    [Stored]
    public Color spriteGraphic_Color
    {
        get => _spriteGraphic_Color;
        set
        {
            _spriteGraphic_Color = value;
            Dress();
        }
    }

    [Stored]
    public SpriteAsset? spriteGraphic_SpriteAsset
    {
        get => _spriteGraphic_SpriteAsset;
        set
        {
            _spriteGraphic_SpriteAsset = value;
            Dress();
            // The places in the texture are written into the corners while the mesh is filled, so
            // another asset needs a new mesh.
            SetVerticesDirty();
        }
    }

    /// <summary>The corner, edge or middle at which a text is anchored.</summary>
    public static Vector2 GetTextAnchorPivot(TextAnchor anchor) => new((int)anchor % 3 / 2f, 1 - (int)anchor / 3 / 2f);

    /// <summary>A new node of the interface.</summary>
    public static Node CreateTemplate_UIBase(
        Transform? parent, float x, float y, float w, float h,
        float anchorsMinX, float anchorsMinY, float anchorsMaxX, float anchorsMaxY, float pivotX, float pivotY)
    {
        var node = new Node("Node", parent) { Layer = Layers.Number("UI") };
        var rect = node.Add<UiRect>();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(anchorsMinX, anchorsMinY), new(anchorsMaxX, anchorsMaxY), new(pivotX, pivotY));
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(w, h));
        return node;
    }

    public static string DeleteRichText_Color(string text) => ColorTag().Replace(text, "");

    /// <summary>As it is drawn, without its links.</summary>
    public string GetPureText() => StoredText;

    public string SupportBRTag(string tex) => RichMarkup.Breaks(tex);

    public void AssignDefaultFont() => Font = Font.Default;

    public void switchSpriteGraphic()
    {
        if (supportSpriteGraphic)
        {
            spriteGraphicInit();
            return;
        }
        if (m_spriteGraphic != null) m_spriteGraphic.Node.Dispose();
        m_spriteGraphic = null;
    }

    /// <summary>Finds the layer of the pictures, or makes one.</summary>
    public void spriteGraphicInit()
    {
        // Takes over a layer that already lies below this node, so that no second one is made.
        if (m_spriteGraphic == null) m_spriteGraphic = Node.Get<SpriteGraphic>(Reach.AllBelow);
        if (m_spriteGraphic == null)
        {
            m_spriteGraphic = new Node(LayerName, Transform) { Layer = Node.Layer }.Add<SpriteGraphic>();
            // The layer lies over the text and must not catch the clicks meant for its links.
            m_spriteGraphic.RaycastTarget = false;
        }
        Dress();
        ShowLayer();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (HrefInfo.At(m_HrefInfos, this, e) is { } link) onHrefClick?.Raise(link.name);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // A text that came with the label, and not through Text, becomes the original.
        if (originalText.Length == 0) originalText = StoredText;
        if (languageKey == 0 || m_bHasReplace || OnAwake is null) return;
        OnAwake(languageKey, this);
        m_bHasReplace = true;
    }

    protected override void OnEnable()
    {
        // Parses again, since the lists of links and tags are still empty when the text came with
        // the label.
        if (originalText.Length > 0) Take(originalText);
        base.OnEnable();
        if (supportSpriteGraphic) spriteGraphicInit();
    }

    protected override void OnStart()
    {
        if (!autoFix) return;
        // 1.234 becomes 1.24 and -1.234 becomes -1.23: up to the next hundredth, whatever the
        // sign.
        var at = Transform.Position * StepsPerUnit;
        Transform.Position = new Vector3(MathF.Ceiling(at.X), MathF.Ceiling(at.Y), MathF.Ceiling(at.Z)) / StepsPerUnit;
    }

    protected override void FillMesh(UiMesh mesh)
    {
        base.FillMesh(mesh);
        if (!RichText) return;
        PutPictures(mesh);
        foreach (var link in m_HrefInfos) link.Measure(mesh, Generator.Lines);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onHrefClick?.Clear();
    }

    private void Take(string text)
    {
        originalText = text;
        // Breaks are replaced first, because doing it later would shift the positions of the
        // links. Picture tags are searched last, in the stored text, since their positions must
        // match its characters.
        StoredText = RichMarkup.TakeLinks(RichMarkup.Breaks(text), m_HrefInfos);
        listTagInfo.Clear();
        foreach (Match tag in SpriteRegex().Matches(StoredText)) listTagInfo.Add(new(tag.Index, tag.Length, tag.Groups[1].Value));
        ShowLayer();
    }

    private void ShowLayer()
    {
        if (m_spriteGraphic != null) m_spriteGraphic.Node.Active = listTagInfo.Count > 0;
    }

    private void Dress()
    {
        if (m_spriteGraphic == null) return;
        m_spriteGraphic.m_spriteAsset = spriteGraphic_SpriteAsset;
        m_spriteGraphic.Color = spriteGraphic_Color;
        if (spriteGraphic_Material != null) m_spriteGraphic.Material = spriteGraphic_Material;
    }

    /// <summary>Each stands in the square that its tag keeps free on its last character.</summary>
    private void PutPictures(UiMesh mesh)
    {
        if (m_spriteGraphic == null || spriteGraphic_SpriteAsset == null) return;
        Quads.Clear();
        foreach (var tag in listTagInfo)
        {
            // A tag of 26 characters at index 3 has its last character at 28, so its square begins
            // at vertex 112.
            var first = 4 * (tag.index + tag.length - 1);
            // Leaves out a picture whose square was cut off the mesh or whose place the asset
            // cannot give.
            if (first + 4 > mesh.VertexCount || !spriteGraphic_SpriteAsset.TryGetPlace(tag.name, out var low, out var high)) continue;
            // The corners run clockwise from the top left, while the asset gives just the bottom
            // left and top right.
            Add(mesh[first], new(low.X, high.Y));
            Add(mesh[first + 1], high);
            Add(mesh[first + 2], new(high.X, low.Y));
            Add(mesh[first + 3], low);
        }
        // Also called with an empty list, so that earlier pictures vanish.
        m_spriteGraphic.updateFBV(Quads);

        void Add(in Vertex corner, Vector2 uv) => Quads.Add(UiMesh.Plain with { Position = corner.Position, Uv0 = uv, Color = spriteGraphic_Color });
    }

    /// <summary>
    /// Strict about the form: name, then size, with single spaces and a slash at the end. Take
    /// reads the name alone; the size stays in the text.
    /// </summary>
    [GeneratedRegex(@"<quad name=([^<]+?) size=(\d{0,20}\.?\d{1,20}%?) />")]
    private static partial Regex SpriteRegex();

    [GeneratedRegex("<color=.{1,200}?>|</color>", RegexOptions.IgnoreCase)]
    private static partial Regex ColorTag();
}
