using SkiaSharp;

namespace Engine.Desktop.Fonts;

/// <summary>Typefaces through Skia.</summary>
public sealed class SkiaGlyphSource : IGlyphSource
{
    /// <summary>Skia reads the file as long as the typeface lives, so it stays where it is.</summary>
    public unsafe IFontFace? Open(ReadOnlyMemory<byte> file)
    {
        var place = file.Pin();
        using var data = SKData.Create((nint)place.Pointer, file.Length, (_, _) => place.Dispose());
        return SKTypeface.FromData(data, 0) is { } typeface ? new SkiaFontFace(typeface) : null;
    }
}
