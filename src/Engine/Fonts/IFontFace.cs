namespace Engine.Fonts;

/// <summary>One typeface that draws its characters.</summary>
public interface IFontFace : IDisposable
{
    bool HasGlyph(int codePoint);
    FaceMetrics GetMetrics(int pixelSize);

    /// <summary>False when the face has no such character.</summary>
    bool Draw(int codePoint, int pixelSize, FontStyle style, out GlyphBitmap bitmap);
}

/// <summary>Pixels above and below the baseline, both positive.</summary>
public readonly record struct FaceMetrics(int Ascent, int Descent);

/// <summary>
/// The ink of a character: one byte a pixel, lowest row first. Left and Bottom lead from the pen on the baseline to its corner.
/// </summary>
public readonly record struct GlyphBitmap(int Width, int Height, int Left, int Bottom, int Advance, byte[] Alpha);
