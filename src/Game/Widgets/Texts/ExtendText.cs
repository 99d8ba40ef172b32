/*
 * Rewrites what players typed into rich text and draws the emoji and links that it held. Processed
 * does the rewriting and records the place of each tag, once per change of its sources.
 * SetVerticesDirty then prepares a child image for each emoji, while FillMesh builds the letters,
 * moves the images onto their squares, measures the links and underlines them. Clicks are tested
 * against the areas measured by the last FillMesh.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Game.Widgets.Texts;

/// <summary>
/// A label for what players write to each other: <c>&lt;12&gt;</c> is an emoji, and <c>&lt;buy now@shop&gt;</c> a link that
/// reads "buy now" and leads to "shop".
/// </summary>
public partial class ExtendText : Label, IPointerClick
{
    private const string underline = "_";

    /// <summary>
    /// Index is a character's place in the rewritten text. Each character there, tags included,
    /// counts as four vertices, which is how tags are found again in the mesh.
    /// </summary>
    private readonly List<(int Index, Emoj Emoj)> emojTags = [];
    private readonly List<HrefInfo> hrefTags = [];
    /// <summary>
    /// What internalText was made from. The link colour belongs to it because it is written into
    /// the text.
    /// </summary>
    private (string? Text, EmojDatabase? Emojs, Color Link) source;
    private string internalText = "";
    /// <summary>
    /// Set by Processed and cleared by GenerateEmojs. Processed also runs while the label is
    /// measured or drawn, and the nodes are left alone then.
    /// </summary>
    private bool areImagesStale;

    /// <summary>Without it the text is shown as it stands.</summary>
    public EmojDatabase? emojDatabase;
    public Color linkColor = new(0, 0, 1);
    public Color linkUnderlineColor = new(0, 0, 1);
    /// <summary>Holds the emoji; the label itself when none is set.</summary>
    public UiRect? emojRoot;

    /// <summary>Tells where the link leads, and what it reads.</summary>
    public Signal<string, string> OnHrefClick { get; set; } = new();

    /// <summary>
    /// Measured on the rewritten text, or the tags as typed would take up room.
    /// </summary>
    public override float PreferredWidth => LayoutGenerator.GetPreferredWidth(Processed(), GetSettings(default)) / PixelsPerUnit;

    public override float PreferredHeight => LayoutGenerator.GetPreferredHeight(Processed(), GetSettings(new(UiRect.Rect.Width, 0))) / PixelsPerUnit;

    public override void SetVerticesDirty()
    {
        base.SetVerticesDirty();
        if (!Running) return;
        Processed();
        if (areImagesStale) GenerateEmojs();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (HrefInfo.At(hrefTags, this, e) is { } link) OnHrefClick?.Raise(link.name, link.desc);
    }

    protected override void OnEnable()
    {
        RichText = AlignByGeometry = true;
        base.OnEnable();
        // The pictures are graphics of their own and have to be switched along with the label.
        SetEnableChild(true);
    }

    protected override void OnDisable()
    {
        SetEnableChild(false);
        base.OnDisable();
    }

    protected override void FillMesh(UiMesh mesh)
    {
        var settings = GetSettings(UiRect.Rect.Size);
        Generator.Generate(Processed(), settings);
        Generator.AddTo(mesh, this, PixelsPerUnit);
        // The order matters. Emoji and links are found by vertex number and checked against the
        // vertex count, so both come after the letters and before the underline, whose quads would
        // raise that count. The underline in turn needs the areas that Measure has filled.
        PositionEmojs(mesh);
        foreach (var link in hrefTags) link.Measure(mesh, Generator.Lines);
        if (hrefTags.Count > 0) GenerateUnderline(mesh, settings);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        OnHrefClick?.Clear();
    }

    private string Processed()
    {
        var present = (Text, emojDatabase, linkColor);
        // Compares the database by reference: a change inside the same one does not lead to new
        // text.
        if (source == present) return internalText;
        source = present;
        emojTags.Clear();
        hrefTags.Clear();
        areImagesStale = true;
        // Without a database both lists stay empty, so pictures of an earlier text are switched
        // off.
        return internalText = emojDatabase == null ? Text : ProcessText(Text, emojDatabase);
    }

    private string ProcessText(string text, EmojDatabase emojs)
    {
        var drawn = new StringBuilder();
        var done = 0;
        foreach (Match tag in emojRegex().Matches(text))
        {
            // Takes over the plain text since the last tag; what follows the final tag is added
            // after the loop.
            drawn.Append(text, done, tag.Index - done);
            done = tag.Index + tag.Length;
            if (tag.Groups["href"].Success) AddLink(drawn, tag.Groups["href"].Value);
            else if (emojs.GetEmoj(tag.Groups["emoj"].Value) is { } emoj) AddEmoji(drawn, emoj);
            else drawn.Append(tag.ValueSpan);
        }
        return drawn.Append(text, done, text.Length - done).ToString();
    }

    /// <summary>The last character of the tag keeps a square free.</summary>
    private void AddEmoji(StringBuilder drawn, Emoj emoj)
    {
        drawn.Append($"<quad size={emoj.Size.X}>");
        // For "hi <12>" the tag has 14 characters after the 3 of "hi ", so the index is 16 and its
        // vertices begin at 64.
        emojTags.Add((drawn.Length - 1, emoj));
    }

    private void AddLink(StringBuilder drawn, string link)
    {
        // The pattern has made sure of an @. The first one divides, so "a@b@c" reads "a" and leads
        // to "b@c".
        var at = link.IndexOf('@');
        Color32 color = linkColor;
        drawn.Append($"<color=#{color.R:x2}{color.G:x2}{color.B:x2}{color.A:x2}>");
        var start = drawn.Length;
        drawn.Append(link, 0, at);
        // The range leaves out the colour tags. For "buy now" at the very start it begins after 17
        // characters of tag and covers 7, which makes the vertices 68 to 96.
        hrefTags.Add(new(4 * start, 4 * drawn.Length, link[(at + 1)..], link[..at]));
        drawn.Append("</color>");
    }

    private void GenerateEmojs()
    {
        areImagesStale = false;
        if (emojRoot == null)
        {
            // The label becomes the root only once there is an emoji, so its children are not
            // touched for plain text.
            if (emojTags.Count == 0) return;
            emojRoot = UiRect;
        }
        for (var i = 0; i < emojTags.Count; i++)
        {
            // Children are used again by their order. All children of the root count as pictures:
            // others would get an emoji or be switched off below.
            var image = i < emojRoot.ChildCount ? emojRoot.Child(i).Node : NewImage(emojRoot);
            image.Active = true;
            image.GetOrAdd<EmojImage>().Emoj = emojTags[i].Emoj;
        }
        for (var i = emojTags.Count; i < emojRoot.ChildCount; i++) emojRoot.Child(i).Node.Active = false;
    }

    private static Node NewImage(UiRect parent)
    {
        var node = new Node("emoj", parent) { Layer = parent.Node.Layer };
        // Clicks on an emoji must not be caught by its picture.
        node.Add<Image>().RaycastTarget = false;
        return node;
    }

    /// <summary>An emoji that did not fit into the label is not seen.</summary>
    private void PositionEmojs(UiMesh mesh)
    {
        if (emojRoot == null) return;
        // The mesh may be filled before the images have been made, hence the second limit.
        for (var i = 0; i < emojTags.Count && i < emojRoot.ChildCount; i++)
        {
            var first = 4 * emojTags[i].Index;
            var image = emojRoot.Child(i);
            var fits = first + 4 <= mesh.VertexCount;
            if (image.Node.Get<Graphic>() is { } graphic) graphic.Renderer.Tint = Color.White with { A = fits ? 1 : 0 };
            // The middle between two opposite corners of the square.
            if (fits) image.LocalPosition = (mesh[first].Position + mesh[first + 2].Position) / 2;
        }
    }

    /// <summary>Three pieces of the underline's glyph: its ends keep their form, the middle is as long as the link.</summary>
    private void GenerateUnderline(UiMesh mesh, in TextSettings settings)
    {
        LayoutGenerator.Generate(underline, settings);
        // No glyph has come out, so there is nothing to draw with.
        if (LayoutGenerator.Vertices.Count < 4) return;
        var glyph = LayoutGenerator.Vertices.GetRange(0, 4).ToArray();
        for (var i = 0; i < 4; i++) glyph[i].Color = linkUnderlineColor;
        // Taken before the loop, as Put writes over the positions. The generator works in pixels,
        // the mesh in units.
        var size = new Vector2(glyph[1].Position.X - glyph[0].Position.X, glyph[1].Position.Y - glyph[2].Position.Y) / PixelsPerUnit;
        var (top, bottom) = ((glyph[0].Uv0 + glyph[1].Uv0) / 2, (glyph[3].Uv0 + glyph[2].Uv0) / 2);
        foreach (var link in hrefTags)
        {
            foreach (var box in link.boxes)
            {
                var low = box.Y - 1 / PixelsPerUnit;
                // Where the middle piece begins and ends. A glyph 10 wide under a link from 100 to
                // 160 gives pieces from 100 to 105, 105 to 155 and 155 to 160.
                var (a, b) = (box.X + size.X / 2, box.Right - size.X / 2);
                Put(box.X, a, low, glyph[0].Uv0, top, bottom, glyph[3].Uv0);
                Put(a, b, low, top, top, bottom, bottom);
                Put(b, box.Right, low, top, glyph[1].Uv0, glyph[2].Uv0, bottom);
            }
        }

        void Put(float left, float right, float low, Vector2 uv0, Vector2 uv1, Vector2 uv2, Vector2 uv3)
        {
            (glyph[0].Position, glyph[0].Uv0) = (new(left, low + size.Y, 0), uv0);
            (glyph[1].Position, glyph[1].Uv0) = (new(right, low + size.Y, 0), uv1);
            (glyph[2].Position, glyph[2].Uv0) = (new(right, low, 0), uv2);
            (glyph[3].Position, glyph[3].Uv0) = (new(left, low, 0), uv3);
            mesh.AddQuad(glyph);
        }
    }

    private void SetEnableChild(bool enable)
    {
        if (emojRoot == null) return;
        for (var i = 0; i < emojRoot.ChildCount; i++)
        {
            if (emojRoot.Child(i).Node.Get<Graphic>() is { } graphic) graphic.Enabled = enable;
        }
    }

    /// <summary>
    /// An emoji has one to three digits, so "&lt;1234&gt;" stays text. A link may have nothing
    /// before its @, but needs letters, digits or underscores after the last one.
    /// </summary>
    [GeneratedRegex(@"<(?<emoj>[0-9]{1,3})>|<(?<href>[^<>]*@\w+)>")]
    private static partial Regex emojRegex();
}
