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

    /// <summary>Where the text jumps back to the left, a new line has begun.</summary>
    public void Measure(UiMesh mesh)
    {
        boxes.Clear();
        if (startIndex >= mesh.VertexCount) return;
        var low = Place(mesh, startIndex);
        var high = low;
        for (var i = startIndex; i < endIndex && i < mesh.VertexCount; i++)
        {
            var at = Place(mesh, i);
            if (at.X < low.X)
            {
                Close(low, high);
                low = high = at;
            }
            (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
        }
        Close(low, high);
    }

    private static Vector2 Place(UiMesh mesh, int index) => new(mesh[index].Position.X, mesh[index].Position.Y);

    private void Close(Vector2 low, Vector2 high)
    {
        if (high.X > low.X && high.Y > low.Y) boxes.Add(new(low.X, low.Y, high.X - low.X, high.Y - low.Y));
    }
}
