/*
 * Turns a string into nodes: setting text frees the copies in use, then walks the new string line
 * by line and cuts each line at its picture tags. The pieces stand in reading order because a
 * copy, once taken, becomes the last child of its row. Each template has a pool of its own and
 * must be set before the text is, or the parts made from it are skipped.
 */
using System.Globalization;

namespace Game.Widgets.Texts;

/// <summary>
/// Lines of text with pictures of an atlas between the words, written as <c>&lt;img=coin scale=1.5&gt;</c>. Each line is a row of
/// labels and pictures, copied from the three hidden templates and used again for the next text.
/// </summary>
public class LumoImageText : Component
{
    private const string Tag = "<img";

    private readonly Copies rows = new(), texts = new(), images = new();
    private string mText = "";

    /// <summary>Puts the rows below each other.</summary>
    public VerticalLayout? layout;
    public Node? root;
    public LumoText? textObj;
    public LumoImage? imgObj;

    public string text
    {
        get => mText;
        set
        {
            mText = value ?? "";
            HandleText();
        }
    }

    protected override void OnCreate()
    {
        if (root != null) root.Active = false;
        if (textObj != null) textObj.Node.Active = false;
        if (imgObj != null) imgObj.Node.Active = false;
    }

    private void HandleText()
    {
        images.Free();
        texts.Free();
        rows.Free();
        foreach (var line in mText.Split('\n'))
        {
            // An empty line gets no row, so two breaks in succession leave no gap.
            if (line.Length > 0 && root != null) HandleTextByOne(line, rows.Take(root, Transform).Transform);
        }
    }

    private void HandleTextByOne(string line, Transform row)
    {
        // Each round adds the words before the first complete tag, then its picture, and goes on
        // behind the closing bracket. A tag that is never closed ends the loop and is shown as
        // plain text.
        while (line.IndexOf(Tag, StringComparison.Ordinal) is >= 0 and var start && line.IndexOf('>', start) is >= 0 and var end)
        {
            AddText(row, line[..start]);
            AddImage(row, line[(start + 1)..end]);
            line = line[(end + 1)..];
        }
        AddText(row, line);
    }

    private void AddText(Transform row, string part)
    {
        if (part.Length == 0 || textObj == null) return;
        var label = texts.Take(textObj.Node, row).Get<LumoText>()!;
        label.Text = part;
        label.SetNativeSize();
    }

    private void AddImage(Transform row, string tag)
    {
        if (imgObj == null) return;
        var pieces = tag.Split(' ');
        var image = images.Take(imgObj.Node, row).Get<LumoImage>()!;
        image.SpriteName = ValueOf(pieces[0]);
        // Also undoes the scale that a reused copy still has from its former picture; without this
        // the factors would multiply.
        image.SetNativeSize();
        if (pieces.Length > 1 && float.TryParse(ValueOf(pieces[1]), NumberStyles.Float, null, out var scale)) image.UiRect.SizeDelta *= scale;
    }

    /// <summary>
    /// Without an equals sign IndexOf gives -1, so the whole piece comes back.
    /// </summary>
    private static string ValueOf(string piece) => piece[(piece.IndexOf('=') + 1)..];

    /// <summary>Of one template. Whichever is taken comes last among its new neighbours.</summary>
    private sealed class Copies
    {
        private readonly List<Node> all = [];
        /// <summary>
        /// Copies before this index are in use; those from it on are free and inactive.
        /// </summary>
        private int used;

        public Node Take(Node template, Transform parent)
        {
            if (used == all.Count) all.Add(template.Clone(parent));
            var copy = all[used++];
            if (copy.Transform.Parent != parent) copy.Transform.SetParent(parent, keepWorld: false);
            copy.Transform.SiblingIndex = parent.ChildCount - 1;
            copy.Active = true;
            return copy;
        }

        public void Free()
        {
            while (used > 0) all[--used].Active = false;
        }
    }
}
