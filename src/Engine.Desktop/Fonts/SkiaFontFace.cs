/*
 * Rasterises single characters with Skia into tight alpha bitmaps, with rows from the bottom up
 * and offsets from the baseline. Draw looks up the glyph, measures it, paints it into a slightly
 * larger area and lets Cut trim that to the ink. Sized fonts are made on demand by FontOf and kept
 * until Dispose. The measuring arrays are shared between calls, so calls to Draw must not overlap.
 */
using SkiaSharp;

namespace Engine.Desktop.Fonts;

/// <summary>Draws the characters of one typeface, on whole pixels.</summary>
internal sealed class SkiaFontFace(SKTypeface typeface) : IFontFace
{
    /// <summary>
    /// Skia's y grows downwards, so a negative skew leans the tops to the right.
    /// </summary>
    private const float Slant = -0.22f;

    private readonly Dictionary<(int Size, FontStyle Style), SKFont> fonts = [];
    /// <summary>
    /// Only looks up glyph numbers, which depend on neither size nor style.
    /// </summary>
    private readonly SKFont plain = new(typeface);
    private readonly SKPaint paint = new() { Color = SKColors.White, IsAntialias = true };
    private readonly float[] widths = new float[1];
    private readonly SKRect[] bounds = new SKRect[1];

    public bool HasGlyph(int codePoint) => plain.GetGlyph(codePoint) != 0;

    public FaceMetrics GetMetrics(int pixelSize)
    {
        var metrics = FontOf(pixelSize, FontStyle.Normal).Metrics;
        // Skia gives the ascent as a negative distance above the baseline: -14.6 becomes 15.
        return new((int)MathF.Round(-metrics.Ascent), (int)MathF.Round(metrics.Descent));
    }

    public bool Draw(int codePoint, int pixelSize, FontStyle style, out GlyphBitmap bitmap)
    {
        bitmap = default;
        var glyph = plain.GetGlyph(codePoint);
        // Glyph 0 stands for a missing character; false tells the caller that this face can't draw
        // it.
        if (glyph == 0) return false;
        var font = FontOf(pixelSize, style);
        font.GetGlyphWidths([glyph], widths, bounds, paint);
        var advance = (int)MathF.Round(widths[0]);
        var ink = SKRectI.Ceiling(bounds[0], true);
        // Characters without ink, such as a space, still succeed, because their advance moves the
        // text on.
        if (bounds[0].IsEmpty)
        {
            bitmap = new(0, 0, 0, 0, advance, []);
            return true;
        }
        // One more pixel on each side catches antialiasing beyond the measured bounds; Cut removes
        // what stays empty.
        ink.Inflate(1, 1);
        bitmap = Cut(Draw(char.ConvertFromUtf32(codePoint), font, ink), ink, advance);
        return true;
    }

    public void Dispose()
    {
        // This object owns the typeface too, and releases it after the fonts that were made from
        // it.
        foreach (var font in fonts.Values) font.Dispose();
        plain.Dispose();
        paint.Dispose();
        typeface.Dispose();
    }

    private byte[] Draw(string character, SKFont font, SKRectI area)
    {
        var pixels = new byte[area.Width * area.Height];
        var info = new SKImageInfo(area.Width, area.Height, SKColorType.Alpha8, SKAlphaType.Premul);
        unsafe
        {
            fixed (byte* start = pixels)
            {
                using var surface = SKSurface.Create(info, (nint)start, area.Width);
                // Moves the origin so that the area's corner lands on pixel (0, 0): with Left -1
                // and Top -12 the baseline starts at (1, 12).
                surface.Canvas.DrawText(character, -area.Left, -area.Top, SKTextAlign.Left, font, paint);
                surface.Flush();
            }
        }
        return pixels;
    }

    /// <summary>Leaves the empty rim out and turns the rows over: the engine counts from the bottom.</summary>
    private static GlyphBitmap Cut(byte[] pixels, SKRectI area, int advance)
    {
        int width = area.Width, left = width, right = -1, top = area.Height, bottom = -1;
        for (var i = 0; i < pixels.Length; i++)
        {
            if (pixels[i] == 0) continue;
            int x = i % width, y = i / width;
            (left, right) = (Math.Min(left, x), Math.Max(right, x));
            (top, bottom) = (Math.Min(top, y), Math.Max(bottom, y));
        }
        // No pixel was set, so right kept its starting value; the result is treated like a space.
        if (right < 0) return new(0, 0, 0, 0, advance, []);
        int inkWidth = right - left + 1, inkHeight = bottom - top + 1;
        var alpha = new byte[inkWidth * inkHeight];
        for (var row = 0; row < inkHeight; row++) pixels.AsSpan((bottom - row) * width + left, inkWidth).CopyTo(alpha.AsSpan(row * inkWidth));
        // The lower edge is measured upwards from the baseline. With an area top of -12, ink down
        // to row 11 gives 0, and ink down to row 14 gives -3, a descender.
        return new(inkWidth, inkHeight, area.Left + left, -(area.Top + bottom + 1), advance, alpha);
    }

    private SKFont FontOf(int size, FontStyle style)
    {
        if (fonts.TryGetValue((size, style), out var known)) return known;
        return fonts[(size, style)] = new(typeface, size)
        {
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.Slight,
            Subpixel = false,
            Embolden = style.HasFlag(FontStyle.Bold),
            SkewX = style.HasFlag(FontStyle.Italic) ? Slant : 0,
        };
    }
}
