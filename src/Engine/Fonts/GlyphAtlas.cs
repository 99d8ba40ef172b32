namespace Engine.Fonts;

/// <summary>Packs glyphs into rows of one texture, a texel apart.</summary>
internal sealed class GlyphAtlas
{
    public const int FirstSize = 1024, LastSize = 4096;

    /// <summary>The lower left corner stays transparent: empty quads look there, none at (0, 0).</summary>
    private const int BlankSize = 4;

    private readonly List<Shelf> shelves = [];
    private int top;

    public GlyphAtlas(int size, string name)
    {
        Texture = new(size, size, TextureFormat.Alpha8) { Name = name, Wrap = TextureWrap.Clamp };
        shelves.Add(new() { Y = 0, Height = BlankSize, X = BlankSize + 1 });
        top = BlankSize + 1;
    }

    public Texture Texture { get; }

    public Vector2 Blank => new((float)BlankSize / 2 / Texture.Width);

    /// <summary>False when no room is left.</summary>
    public bool Place(Glyph glyph)
    {
        if (!glyph.HasInk)
        {
            glyph.UvMin = glyph.UvMax = Blank;
            return glyph.IsPlaced = true;
        }
        int width = glyph.Bitmap.Width, height = glyph.Bitmap.Height;
        if (!FindRoom(width, height, out var x, out var y)) return false;
        Texture.Write(new(x, y, width, height), glyph.Bitmap.Alpha);
        glyph.UvMin = new Vector2(x, y) / Texture.Width;
        glyph.UvMax = new Vector2(x + width, y + height) / Texture.Width;
        return glyph.IsPlaced = true;
    }

    private bool FindRoom(int width, int height, out int x, out int y)
    {
        var size = Texture.Width;
        var best = -1;
        for (var i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            if (shelf.Height < height || shelf.Height > height * 3 / 2 + 2 || shelf.X + width > size) continue;
            if (best < 0 || shelf.Height < shelves[best].Height) best = i;
        }
        if (best < 0)
        {
            // Heights in steps of four, so that neighbours in size share rows.
            var room = Math.Min((height + 3) / 4 * 4, size - top);
            if (room < height || width > size)
            {
                (x, y) = (0, 0);
                return false;
            }
            best = shelves.Count;
            shelves.Add(new() { Y = top, Height = room });
            top += room + 1;
        }
        var found = shelves[best];
        (x, y) = (found.X, found.Y);
        found.X += width + 1;
        shelves[best] = found;
        return true;
    }

    private struct Shelf
    {
        public int X, Y, Height;
    }
}
