namespace Engine.Fonts;

/// <summary>Reads typefaces.</summary>
public interface IGlyphSource
{
    /// <summary>Null when the file holds no typeface.</summary>
    IFontFace? Open(ReadOnlyMemory<byte> file);
}
