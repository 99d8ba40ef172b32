/*
 * Draws a label whose link tags are replaced by colour tags, and reports a click on a link by its
 * name. Measuring and drawing both go through Shown, which for rich text parses only after a
 * change and refills the list of links as it does. FillMesh then generates the letters, spreads
 * them and lets each link measure itself in the finished mesh; a click is looked up in that same
 * list.
 */
namespace Game.Widgets.Texts;

/// <summary>A label with coloured links that can be clicked, and a letter spacing that keeps each line's alignment.</summary>
public class LumoText2 : Label, IPointerClick
{
    private readonly List<HrefInfo> m_HrefInfos = [];
    /// <summary>
    /// The text that the output and the links were made from; null forces them to be made again.
    /// </summary>
    private string? source;
    private string output = "";
    private HrefColor _href_Color = HrefColor.blue;
    private float m_spacing;

    /// <summary>For the screens.</summary>
    public string languageKey = "";
    /// <summary>For the screens.</summary>
    public bool HasReplace { get; set; }

    public HrefClickEvent onHrefClick { get; set; } = new();

    [Stored]
    public HrefColor HrefColor
    {
        get => _href_Color;
        set
        {
            if (_href_Color == value) return;
            _href_Color = value;
            // The colour is written into the output, so the kept result no longer holds.
            source = null;
            SetVerticesDirty();
        }
    }

    /// <summary>Between two letters, in percent of the font size.</summary>
    [Stored]
    public float spacing
    {
        get => m_spacing;
        set
        {
            if (m_spacing == value) return;
            m_spacing = value;
            SetVerticesDirty();
        }
    }

    public override float PreferredWidth => LayoutGenerator.GetPreferredWidth(Shown, GetSettings(default)) / PixelsPerUnit;

    public override float PreferredHeight => LayoutGenerator.GetPreferredHeight(Shown, GetSettings(new(UiRect.Rect.Width, 0))) / PixelsPerUnit;

    private string Shown => RichText ? GetOutputText() : Text;

    /// <summary>With real line breaks, and its links in their colour.</summary>
    public string GetOutputText()
    {
        if (source == Text) return output;
        source = Text;
        return output = RichMarkup.TakeLinks(RichMarkup.Breaks(source), m_HrefInfos, $"<color={HrefColor}>", "</color>");
    }

    public string SupportBRTag(string tex) => RichMarkup.Breaks(tex);

    public void OnPointerClick(PointerEvent e)
    {
        if (RichText && HrefInfo.At(m_HrefInfos, this, e) is { } link) onHrefClick?.Raise(link.name);
    }

    protected override void FillMesh(UiMesh mesh)
    {
        Generator.Generate(Shown, GetSettings(UiRect.Rect.Size));
        Generator.AddTo(mesh, this, PixelsPerUnit);
        // Comes before the links are measured, so that they see the letters in their shifted
        // places.
        if (spacing != 0) Spread(mesh);
        if (!RichText) return;
        foreach (var link in m_HrefInfos) link.Measure(mesh, Generator.Lines);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onHrefClick?.Clear();
    }

    /// <summary>Tags and line breaks take no room and stay in place.</summary>
    private void Spread(UiMesh mesh)
    {
        var step = spacing * FontSize / 100;
        // 0 for left, 0.5 for the middle, 1 for right: the share of the added width by which a
        // line must start further left.
        var alignment = (int)Anchor % 3 / 2f;
        var (letters, lines) = (Generator.Characters, Generator.Lines);
        for (var n = 0; n < lines.Count; n++)
        {
            var end = n + 1 < lines.Count ? lines[n + 1].Start : Generator.VisibleCount;
            var count = 0;
            for (var i = lines[n].Start; i < end; i++) count += letters[i].Width > 0 ? 1 : 0;
            // With a spacing of 10 and a font size of 20 a step is 2; five centred letters are
            // moved by -4, -2, 0, 2 and 4, so the line keeps its middle.
            var shift = -alignment * step * (count - 1);
            // Each character owns four vertices; the second condition stops where the mesh holds
            // fewer.
            for (var i = lines[n].Start; i < end && 4 * i + 3 < mesh.VertexCount; i++)
            {
                if (letters[i].Width <= 0) continue;
                Move(mesh, 4 * i, shift);
                shift += step;
            }
        }
    }

    private static void Move(UiMesh mesh, int first, float way)
    {
        for (var i = first; i < first + 4; i++)
        {
            var vertex = mesh[i];
            vertex.Position.X += way;
            mesh[i] = vertex;
        }
    }
}
