/*
 * Turns colours given as vectors from 0 to 1 into Skia colours, paints and raw pixels, and path
 * text into paths. The paints and Pixel all convert through Color.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>Brushes in the colours of the game.</summary>
public static class Ink
{
    public static SKColor Color(Vector3 color, float alpha = 1) =>
        new(Byte(color.X), Byte(color.Y), Byte(color.Z), Byte(alpha));

    /// <summary>The pixels of a straight-alpha picture, row by row, to write to.</summary>
    public static Span<uint> Pixels(this SKBitmap bitmap) => MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());

    public static uint Pixel(Vector3 color, float alpha = 1)
    {
        var ink = Color(color, alpha);
        // Red takes the lowest byte, so in little-endian memory the bytes run R, G, B, A, as an
        // Rgba8888 bitmap stores them.
        return ink.Red | (uint)ink.Green << 8 | (uint)ink.Blue << 16 | (uint)ink.Alpha << 24;
    }

    public static SKPaint Fill(Vector3 color, float alpha = 1) => new() { Color = Color(color, alpha), IsAntialias = true };

    public static SKPaint Line(Vector3 color, float width, float alpha = 1) => new()
    {
        Color = Color(color, alpha), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>From top to bottom.</summary>
    public static SKPaint Blend(Vector3 top, Vector3 bottom, float from, float to, float alpha = 1) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new SKPoint(0, from), new SKPoint(0, to), [Color(top, alpha), Color(bottom, alpha)], SKShaderTileMode.Clamp),
    };

    /// <summary>
    /// The parser answers unreadable text with null; throwing here names the string at once.
    /// </summary>
    public static SKPath Path(string svg) => SKPath.ParseSvgPathData(svg) ?? throw new ArgumentException($"no path: {svg}");

    /// <summary>
    /// Adding a half before the cast rounds to the nearest step: 0.5 becomes 128. Values outside 0
    /// to 1 are clamped.
    /// </summary>
    private static byte Byte(float value) => (byte)Math.Clamp(value * 255 + 0.5f, 0, 255);
}
