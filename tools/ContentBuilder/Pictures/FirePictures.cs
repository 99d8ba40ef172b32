/*
 * Computes a looping fire pixel by pixel as a sheet of eight cells, four across and two down.
 * Sheet turns each pixel into a time and a place within its cell, and Paint turns these into a
 * colour with the coverage as alpha. The tongues move by sines of whole turns, so the last cell
 * leads back to the first.
 */
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>A fire cut from paper, in eight pictures that follow each other without a jump.</summary>
public static class FirePictures
{
    private const int Columns = 4, Rows = 2, Size = 128;

    /// <summary>Where each tongue stands, how wide and high it is, and when it leans.</summary>
    private static readonly (float X, float Width, float Height, float Moment)[] Tongues = [(-0.4f, 0.36f, 0.95f, 0.6f), (0.42f, 0.34f, 1.05f, 0.2f), (0, 0.55f, 1.7f, 0)];

    public static Picture Sheet()
    {
        var bitmap = new SKBitmap(Columns * Size, Rows * Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = bitmap.Pixels();
        for (var i = 0; i < pixels.Length; i++)
        {
            int x = i % bitmap.Width, y = i / bitmap.Width;
            // Whole-number division finds the cell: x 300, y 200 lies in column 2, row 1, so time
            // is (1 * 4 + 2) / 8 = 0.75.
            var time = (y / Size * Columns + x / Size) / (float)(Columns * Rows);
            pixels[i] = Paint(new Vector2((x % Size + 0.5f) / Size * 2 - 1, 1.9f - (y % Size + 0.5f) / Size * 2), time);
        }
        return new Picture("fire_sheet", bitmap);
    }

    /// <summary>x from -1 to 1, y from the ground up.</summary>
    private static uint Paint(Vector2 at, float time)
    {
        float body = 0, heart = 0;
        foreach (var (x, width, height, moment) in Tongues)
        {
            var beat = MathF.Tau * (time + moment);
            float tall = height * (1 + 0.09f * MathF.Sin(beat)), up = at.Y / tall;
            // Outside this range a tongue has no width, and beyond 1 the power of 1 - up would be
            // NaN.
            if (up is <= -0.08f or >= 1) continue;
            var lean = x + 0.2f * up * MathF.Sin(beat - up * 3.4f);
            var half = width * MathF.Pow(Math.Max(up + 0.08f, 0), 0.4f) * MathF.Pow(1 - up, 0.8f);
            // The distance inside the edge becomes coverage, reaching 1 at 0.05 for a soft rim.
            body = Math.Max(body, (half - MathF.Abs(at.X - lean)) / 0.05f);
            heart = Math.Max(heart, (half * 0.62f - 0.16f * up - MathF.Abs(at.X - lean)) / 0.07f);
        }
        var spark = new Vector2(0.34f * MathF.Sin(time * MathF.Tau), 1 + time * 0.8f);
        body = Math.Max(body, (0.045f * (1 - time) - Vector2.Distance(at, spark)) / 0.02f + 0.5f);
        var color = Vector3.Lerp(Vector3.Lerp(Palette.Ember, Palette.Berry, Math.Clamp(at.Y - 0.7f, 0, 1)), Palette.Lamp, Math.Clamp(heart, 0, 1));
        return Ink.Pixel(color, Math.Clamp(body, 0, 1));
    }
}
