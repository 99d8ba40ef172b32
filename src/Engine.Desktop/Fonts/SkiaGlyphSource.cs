using SkiaSharp;

namespace Engine.Desktop.Fonts;

/// <summary>Typefaces through Skia.</summary>
public sealed class SkiaGlyphSource : IGlyphSource
{
    public IFontFace? Open(ReadOnlyMemory<byte> file)
    {
        using var data = SKData.CreateCopy(file.Span);
        return SKTypeface.FromData(data, 0) is { } typeface ? new SkiaFontFace(typeface) : null;
    }
}
