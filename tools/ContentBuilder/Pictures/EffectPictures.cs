/*
 * Computes small textures from formulas and describes the materials that use them. Textures runs
 * the functions in Shapes through Paint, which asks for light and alpha at each pixel, and adds
 * the fire sheet and the patterns that repeat. Materials walks the same list and refers to the
 * textures by path, so a new entry there yields one texture and three materials. The formulas are
 * built from Fall, Edge and Soft, which turn distances into smooth values from 0 to 1.
 */
using System.Text;
using System.Text.Json.Nodes;
using Engine.Graphics;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>The soft greyscale shapes that every effect is made of; particles tint them.</summary>
public static class EffectPictures
{
    /// <summary>Where the materials lie, and the small meshes of effects.</summary>
    public const string Home = "Common/Effects/";

    /// <summary>Torn clouds that repeat without a seam: where things burn first.</summary>
    public const string Noise = "Common/Shapes/noise";

    private const int Size = 96;

    /// <summary>Brightness and alpha at a place from -1 to 1, y up.</summary>
    private static readonly (string Name, Func<Vector2, (float Light, float Alpha)> Shape)[] Shapes =
    [
        ("dot", at => (1, Fall(at.Length()))),
        ("ring", at => (1, Fall(MathF.Abs(at.Length() - 0.72f) * 4.5f))),
        ("star", at => (1, Fall(MathF.Pow(MathF.Abs(at.X), 0.5f) + MathF.Pow(MathF.Abs(at.Y), 0.5f)) * 2)),
        ("fan", Fan),
        ("flame", Flame),
        ("smoke", Smoke),
        ("shard", at => (0.75f + 0.25f * MathF.Sign(at.X + at.Y * 0.15f), Edge(0.30f * (1 - MathF.Abs(at.Y)) - MathF.Abs(at.X), 0.03f))),
        ("streak", at => (1, Fall(MathF.Abs(at.Y) * 1.05f) * Fall(MathF.Abs(at.X) / (0.05f + 0.22f * (1 - MathF.Abs(at.Y)))))),
    ];

    /// <summary>A slice whose rim is brighter than its inside.</summary>
    private static (float, float) Fan(Vector2 at)
    {
        // The tip lies at (0, -0.9), so with this radius the arc's top reaches y 0.85 and stays
        // inside the picture.
        const float radius = 1.75f;
        var from = at + new Vector2(0, 0.9f);
        // Distance to the nearest border, negative outside. 0.5 and 0.87 are the sine and cosine
        // of 30 degrees, which makes a slice of 60 degrees whose rim is equally broad at the arc
        // and the sides.
        var inside = MathF.Min(radius - from.Length(), from.Y * 0.5f - MathF.Abs(from.X) * 0.87f);
        // Full alpha close to the border sinks to 0.4 from about 0.14 inwards, where the product
        // with 7 passes 1.
        return (1, Edge(inside, 0.03f) * (0.4f + 0.6f * Fall(MathF.Max(inside, 0) * 7)));
    }

    /// <summary>
    /// Single shapes are clamped, so filtering at one border does not pick up the opposite one. The
    /// patterns in the second list repeat instead. The gleam is a slanted band that is black at its
    /// left and right borders, so it joins itself sideways.
    /// </summary>
    public static IEnumerable<Asset> Textures() => Shapes.Select(shape =>
        new Asset("Common/Shapes/" + shape.Name, "texture", new TextureFile(Paint(shape.Name, shape.Shape).ToPng()) { Wrap = TextureWrap.Clamp }.Write()) { Bundle = "Common/Shapes" })
        .Append(new Asset("Common/Shapes/fire_sheet", "texture", new TextureFile(FirePictures.Sheet().ToPng()) { Wrap = TextureWrap.Clamp }.Write()) { Bundle = "Common/Shapes" })
        .Concat(((Picture[])[Clouds(), RainPictures.Dots("rain_small", 90, 0.018f), RainPictures.Dots("rain_dots", 16, 0.05f), RainPictures.Drop(), Paint("gleam", static at => (Fall(MathF.Abs(at.X + at.Y * 0.3f) * 3), 1))]).Select(picture =>
            new Asset("Common/Shapes/" + picture.Name, "texture", new TextureFile(picture.ToPng()) { Wrap = TextureWrap.Repeat }.Write()) { Bundle = "Common/Shapes" }));

    /// <summary>For each shape one that adds its light, one that covers, and one whose light no ground cuts off.</summary>
    public static IEnumerable<Asset> Materials()
    {
        // The shape dot gives dot_add, dot_soft and dot_over, which all use Common/Shapes/dot.
        // That path must stay the same as the one in Textures.
        foreach ((var name, _) in Shapes)
            foreach ((var ending, var shader) in ((string, string)[])[("_add", "Duskhollow/EffectAdd"), ("_soft", "Duskhollow/Effect"), ("_over", "Duskhollow/EffectAdd")])
            {
                var texture = "Common/Shapes/" + name;
                var material = new JsonObject { ["shader"] = shader, ["values"] = new JsonObject { ["_MainTex"] = "asset:" + texture } };
                // The shader is the same as for _add; only this value makes the light show through
                // whatever stands in front.
                if (ending == "_over") material["values"]!["_DepthTest"] = RenderState.Always;
                yield return new Asset(Home + name + ending, "material", Encoding.UTF8.GetBytes(material.ToJsonString())) { Bundle = Home.TrimEnd('/'), Uses = [texture] };
            }
    }

    /// <summary>
    /// Asks the function once for each pixel. Alpha is kept apart from colour, so the light is not
    /// darkened where the shape is thin.
    /// </summary>
    private static Picture Paint(string name, Func<Vector2, (float Light, float Alpha)> shape)
    {
        var bitmap = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = bitmap.Pixels();
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++)
            {
                (var light, var alpha) = shape(new Vector2(x + 0.5f, Size - y - 0.5f) / Size * 2 - Vector2.One);
                pixels[y * Size + x] = Ink.Pixel(new Vector3(light), alpha);
            }
        return new Picture(name, bitmap);
    }

    /// <summary>
    /// Adds three grids of random heights, coarse to fine, each smoothed between its points, and
    /// stretches the sum to the full range from black to white.
    /// </summary>
    private static Picture Clouds()
    {
        const int size = 128;
        // A fixed seed makes the same clouds on each run. The grids draw from it in turn, so a
        // change to one grid's size changes those after it as well.
        var random = new Random(7);
        var bitmap = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var sum = new float[size * size];
        foreach ((var cells, var share) in ((int, float)[])[(5, 0.5f), (11, 0.3f), (23, 0.2f)])
        {
            float[] heights = [.. Enumerable.Range(0, cells * cells).Select(_ => (float)random.NextDouble())];
            for (var i = 0; i < sum.Length; i++)
            {
                float x = i % size * cells / (float)size, y = i / size * cells / (float)size;
                // The remainder wraps the grid, which is what hides the seam. With 5 cells the
                // last column lies at 4.96, between grid columns 4 and 0, and so runs into the
                // first.
                float At(int dx, int dy) => heights[((int)y + dy) % cells * cells + ((int)x + dx) % cells];
                float u = Soft(x % 1), v = Soft(y % 1);
                sum[i] += share * float.Lerp(float.Lerp(At(0, 0), At(1, 0), u), float.Lerp(At(0, 1), At(1, 1), u), v);
            }
        }
        (var low, var high) = (sum.Min(), sum.Max());
        var pixels = bitmap.Pixels();
        // The sums seldom come near 0 or 1, so the lowest is moved to 0 and the highest to 1.
        for (var i = 0; i < sum.Length; i++) pixels[i] = Ink.Pixel(new Vector3((sum[i] - low) / (high - low)));
        return new Picture("noise", bitmap);
    }

    /// <summary>
    /// Expects 0 to 1 and is level at both ends, which avoids visible creases: 0.25 becomes 0.16
    /// and 0.5 stays 0.5.
    /// </summary>
    private static float Soft(float t) => t * t * (3 - 2 * t);

    /// <summary>A tongue that leans to one side, brighter at its heart.</summary>
    private static (float, float) Flame(Vector2 at)
    {
        var height = (at.Y + 0.92f) / 1.84f;
        // Besides cutting the flame off, this keeps negative numbers from the fractional powers
        // below, which would give NaN.
        if (height is <= 0 or >= 1) return (1, 0);
        // Width is 0 at both ends and greatest about a third of the way up. At half height it is
        // 0.40 to either side, with the middle shifted 0.08 to the right.
        float lean = 0.16f * MathF.Sin(height * 3.4f) * height, width = 0.98f * MathF.Pow(height, 0.45f) * MathF.Pow(1 - height, 0.85f);
        var inside = width - MathF.Abs(at.X - lean);
        // A narrower tongue that follows only 0.6 of the lean; it raises the light from 0.8 to 1
        // and leaves the alpha alone.
        var heart = Edge(width * 0.55f * (1 - height * 0.7f) - MathF.Abs(at.X - lean * 0.6f), 0.12f);
        return (0.8f + 0.2f * heart, Edge(inside, 0.09f));
    }

    /// <summary>Three puffs that run together.</summary>
    private static (float, float) Smoke(Vector2 at)
    {
        float thick = 0;
        // Middle and radius of each puff. All stay within 0.9 of the centre lines, so the borders
        // remain empty.
        foreach ((var x, var y, var size) in ((float, float, float)[])[(-0.28f, -0.18f, 0.62f), (0.30f, -0.10f, 0.56f), (0.02f, 0.30f, 0.60f)])
            thick += Fall(Vector2.Distance(at, new Vector2(x, y)) / size);
        // Overlapping puffs add up and are capped at 1. Light rises from 0.6 at the bottom to 1 at
        // the top.
        return (0.8f + 0.2f * at.Y, Math.Min(thick, 1));
    }

    /// <summary>1 in the middle, 0 from a distance of 1 on, without an edge.</summary>
    private static float Fall(float distance) => Soft(Math.Clamp(1 - distance, 0, 1));

    /// <summary>
    /// Turns a distance inside a border into alpha: 0 on the border and outside, 1 from soft
    /// inwards. With 0.03, a distance of 0.015 gives a half.
    /// </summary>
    private static float Edge(float inside, float soft) => Math.Clamp(inside / soft, 0, 1);
}
