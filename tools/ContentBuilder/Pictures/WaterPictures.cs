/*
 * Turns two height functions into normal maps that tile. Waves and Rings each return a function of
 * a point that repeats after 1 in both directions, and Slopes samples it around each pixel and
 * stores the tilt as a colour. Fixed seeds give the same textures on every run.
 */
using Engine.Graphics;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>How water bends light, as slopes in red and green; both repeat without a seam.</summary>
public static class WaterPictures
{
    private const int Size = 128;

    public static IEnumerable<Asset> Textures()
    {
        yield return Slopes("waves", Waves());
        yield return Slopes("rings", Rings());
    }

    private static Asset Slopes(string name, Func<Vector2, float> height)
    {
        const float step = 1f / Size, steepness = 0.12f;
        var bitmap = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = bitmap.Pixels();
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++)
            {
                // Rows run downwards in the bitmap but up is positive here, so the first row is
                // sampled at 127/128.
                var at = new Vector2(x, Size - 1 - y) * step;
                // The slope is taken between both neighbours. At the border these lie outside 0 to
                // 1, so the seam vanishes only if the height function repeats.
                var right = (height(at + new Vector2(step, 0)) - height(at - new Vector2(step, 0))) / (2 * step);
                var up = (height(at + new Vector2(0, step)) - height(at - new Vector2(0, step))) / (2 * step);
                var normal = Vector3.Normalize(new Vector3(-right * steepness, -up * steepness, 1));
                // Moves -1 to 1 into 0 to 1: flat water becomes (0.5, 0.5, 1), a slope of 1 to the
                // right gives a red of about 0.44.
                pixels[y * Size + x] = Ink.Pixel(normal / 2 + new Vector3(0.5f));
            }
        return new Asset("Common/Shapes/" + name, "texture", new TextureFile(new Picture(name, bitmap).ToPng()) { Wrap = TextureWrap.Repeat }.Write()) { Bundle = "Common/Shapes" };
    }

    /// <summary>Many whole waves across the picture, each its own way.</summary>
    private static Func<Vector2, float> Waves()
    {
        var random = new Random(11);
        (Vector2 Way, float Start, float Height)[] waves = [.. Enumerable.Range(0, 14).Select(_ =>
        {
            // Whole numbers make each wave end where it began.
            var way = new Vector2(random.Next(-5, 6), random.Next(-5, 6));
            // A wave without a direction would have the length 0 and an infinite height.
            if (way == Vector2.Zero) way = new(3, 2);
            return (way, random.NextSingle() * MathF.Tau, 1 / way.Length());
        })];
        return at => waves.Sum(wave => MathF.Sin(Vector2.Dot(wave.Way, at) * MathF.Tau + wave.Start) * wave.Height) * 0.35f;
    }

    /// <summary>Where drops have fallen.</summary>
    private static Func<Vector2, float> Rings()
    {
        var random = new Random(5);
        (Vector2 Middle, float Radius)[] drops = [.. Enumerable.Range(0, 9).Select(i => (new Vector2(i % 3 + random.NextSingle(), i / 3 + random.NextSingle()) / 3, 0.05f + 0.08f * random.NextSingle()))];
        return at => drops.Sum(drop =>
        {
            var way = at - drop.Middle;
            // Takes the way to the nearest copy of the drop: 0.9 becomes -0.1, so rings go on
            // across the border.
            way -= new Vector2(MathF.Round(way.X), MathF.Round(way.Y));
            var across = (way.Length() - drop.Radius) / 0.022f;
            return MathF.Cos(across * 2.4f) * MathF.Exp(-across * across * 0.5f) * 0.09f;
        });
    }
}
