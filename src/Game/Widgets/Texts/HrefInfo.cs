namespace Game.Widgets.Texts;

/// <summary>A link in a text, from one vertex to another, and the areas that it covers.</summary>
public sealed class HrefInfo(int startIndex, int endIndex, string name, string desc = "")
{
    public string name { get; } = name;
    public string desc { get; } = desc;

    /// <summary>One for each line, in the text's own space.</summary>
    public List<Rect> boxes { get; } = [];

    public static HrefInfo? At(List<HrefInfo> links, Graphic text, PointerEvent e)
    {
        if (!text.UiRect.ScreenToLocal(e.Position, e.PressCamera, out var local)) return null;
        foreach (var link in links)
        {
            foreach (var box in link.boxes)
                if (box.Contains(local)) return link;
        }
        return null;
    }

    /// <summary>Tags, spaces and line breaks have no width: they may stand where no letter of the link is.</summary>
    public void Measure(UiMesh mesh, List<TextLine> lines)
    {
        boxes.Clear();
        var (line, lineOfBox) = (0, -1);
        for (var i = startIndex; i < endIndex && i + 3 < mesh.VertexCount; i += 4)
        {
            while (line + 1 < lines.Count && i / 4 >= lines[line + 1].Start) line++;
            var (low, high) = (mesh[i + 3].Position, mesh[i + 1].Position);
            if (high.X <= low.X) continue;
            var letter = new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
            if (line == lineOfBox) boxes[^1] = Around(boxes[^1], letter);
            else boxes.Add(letter);
            lineOfBox = line;
        }
    }

    private static Rect Around(Rect a, Rect b)
    {
        var (x, y) = (Math.Min(a.X, b.X), Math.Min(a.Y, b.Y));
        return new(x, y, Math.Max(a.Right, b.Right) - x, Math.Max(a.Top, b.Top) - y);
    }
}
