namespace Engine.Fonts;

internal enum UnitKind : byte { Empty, Space, Glyph, Quad, Break }

/// <summary>What one UTF-16 unit of a text has become, and where it stands in its line.</summary>
internal struct TextUnit
{
    public UnitKind Kind;
    public FontStyle Style;
    public Color32 Color;
    public int Code, Size, Advance, X;
    public Glyph? Glyph;
}

/// <summary>Units from Start up to End. Distance leads to the next line, Natural is the height without line spacing.</summary>
internal struct LaidLine
{
    public int Start, End, Width, Ascent, Natural, Distance;
}
