using System.Text;
using System.Text.Json.Nodes;
using ContentBuilder.Shapes;
using Engine.Graphics;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>Seven soft shapes, white on clear. Every spark, splash and cloud of the game is one of them in a colour.</summary>
public static class EffectPictures
{
    public const string Home = "Common/Effects/";

    private const int Size = 128, Middle = Size / 2;

    private static readonly (string Name, Action<SKCanvas> Draw)[] Shapes =
    [
        ("dot", canvas => Soft(canvas, Middle, Middle, 60, 0.25f)),
        ("ring", canvas => { Blurred(canvas, 7, paint => canvas.DrawCircle(Middle, Middle, 44, paint), 9); canvas.DrawCircle(Middle, Middle, 44, Ink.Line(Vector3.One, 5)); }),
        ("star", canvas => { Soft(canvas, Middle, Middle, 40, 0.1f, 0.7f); canvas.DrawPath(Ink.Path("M64 6 Q68 54 122 64 Q68 74 64 122 Q60 74 6 64 Q60 54 64 6 Z"), Ink.Fill(Vector3.One)); }),
        ("flame", canvas => Blurred(canvas, 5, paint => canvas.DrawPath(Ink.Path("M66 10 Q106 56 98 86 Q90 116 63 116 Q34 116 30 86 Q28 62 48 44 Q50 62 58 62 Q70 44 66 10 Z"), paint))),
        ("smoke", canvas =>
        {
            var random = new Random(4);
            for (int i = 0; i < 16; i++) Soft(canvas, Middle + random.Next(-26, 27), Middle + random.Next(-26, 27), 22 + random.Next(14), 0.1f, 0.30f);
        }),
        ("shard", canvas => Blurred(canvas, 1.5f, paint => canvas.DrawPath(Ink.Path("M64 10 L88 66 L66 118 L42 70 Z"), paint))),
        ("streak", canvas =>
        {
            for (int i = 0; i < 6; i++) Blurred(canvas, 2 + i * 2.4f, paint => canvas.DrawOval(Middle, Middle, 58 - i * 3, 9 - i, paint), alpha: 0.5f);
        }),
    ];

    public static readonly string[] Names = [.. Shapes.Select(shape => shape.Name)];

    /// <summary>Each shape with a material that adds its light, and one that covers.</summary>
    public static IEnumerable<Asset> All()
    {
        foreach ((string name, Action<SKCanvas> draw) in Shapes)
        {
            yield return new Asset(Home + name, "texture", new TextureFile(Picture.Draw(name, Size, Size, draw).ToPng()) { Wrap = TextureWrap.Clamp, Mips = true }.Write()) { Bundle = Home.TrimEnd('/') };
            foreach ((string ending, string shader, float light) in ((string, string, float)[])[("_add", "Duskhollow/EffectAdd", 1.25f), ("_soft", "Duskhollow/Effect", 1)])
            {
                var material = new JsonObject { ["shader"] = shader, ["values"] = new JsonObject { ["_MainTex"] = "asset:" + Home + name, ["_Brightness"] = light } };
                yield return new Asset(Home + name + ending, "material", Encoding.UTF8.GetBytes(material.ToJsonString())) { Bundle = Home.TrimEnd('/'), Uses = [Home + name] };
            }
        }
    }

    private static void Soft(SKCanvas canvas, float x, float y, float radius, float core, float alpha = 1)
    {
        using var paint = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new SKPoint(x, y), radius, [Ink.Color(Vector3.One, alpha), Ink.Color(Vector3.One, alpha * 0.35f), Ink.Color(Vector3.One, 0)], [core, 0.5f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawCircle(x, y, radius, paint);
    }

    private static void Blurred(SKCanvas canvas, float blur, Action<SKPaint> draw, float line = 0, float alpha = 1)
    {
        using SKPaint paint = line > 0 ? Ink.Line(Vector3.One, line, alpha) : Ink.Fill(Vector3.One, alpha);
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        draw(paint);
    }
}
