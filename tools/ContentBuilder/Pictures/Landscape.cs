/*
 * Supplies the layers of a wide evening landscape: sky, hills, glows, flames and rendered figures.
 * Draw makes a canvas of 2080 by 878 and shifts its origin by Side, so the composition runs from 0
 * to 1560 while sky and hills reach out to the margins. Callers paint from back to front, since
 * later layers go over earlier ones. Posed bends a figure into a moment of a clip, and Figure can
 * then render such a shape into the scene.
 */
using ContentBuilder.Clips;
using ContentBuilder.Figures;
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>What the big pictures of the valley are painted with.</summary>
internal static class Landscape
{
    private const int Width = 1560, Height = 878;

    /// <summary>Only wide windows see what lies left and right of the composition.</summary>
    public const int Side = 260;

    public static SKBitmap Draw(Action<SKCanvas> paint) => Picture.Draw("landscape", Width + 2 * Side, Height, canvas =>
    {
        canvas.Translate(Side, 0);
        paint(canvas);
    }).Bitmap;

    public static void Sky(SKCanvas canvas)
    {
        using var sky = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, 520),
                [Ink.Color(Palette.Night.Step(0.04f)), Ink.Color(Palette.Dusk), Ink.Color(Palette.Heather), Ink.Color(Palette.Clay.Step(0.1f)), Ink.Color(Palette.Lamp.Step(0.1f))],
                [0, 0.3f, 0.58f, 0.84f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(-Side, 0, Width + 2 * Side, Height, sky);
        // A fixed seed keeps the sky the same. Stars and clouds draw from one sequence, so
        // changing the number of stars also moves the clouds.
        var random = new Random(5);
        for (var i = 0; i < 200; i++)
        {
            // The power crowds the stars towards the top: a draw of 0.5 lands at about 109 instead
            // of 165. Their alpha fades to about 0.05 at the lowest possible y, 330.
            var y = MathF.Pow(random.NextSingle(), 1.6f) * 330;
            canvas.DrawCircle(random.Next(-Side, Width + Side), y, 0.7f + random.NextSingle() * 1.5f, Ink.Fill(Palette.Cream, 0.75f - y / 470));
        }
        canvas.DrawCircle(310, 170, 108, Ink.Fill(Palette.Cream, 0.06f));
        canvas.DrawCircle(310, 170, 82, Ink.Fill(Palette.Cream, 0.08f));
        canvas.DrawCircle(310, 170, 62, Ink.Blend(Palette.Cream.Step(0.3f), Palette.Cream.Step(-0.08f), 110, 232));
        foreach ((var x, var y, var size) in ((float, float, float)[])[(290, 150, 11), (330, 190, 16), (325, 140, 6), (283, 196, 7)])
            canvas.DrawCircle(x, y, size, Ink.Fill(Palette.Clay, 0.16f));
        // torn strips of cloud
        for (var i = 0; i < 9; i++)
        {
            float x = random.Next(-Side, Width + Side - 160), y = 210 + random.Next(190), width = 160 + random.Next(260);
            canvas.DrawRoundRect(x, y, width, 7 + random.Next(8), 8, 8, Ink.Fill(Palette.Cream, 0.10f + 0.05f * random.NextSingle()));
            canvas.DrawRoundRect(x + width * 0.25f, y - 9, width * 0.45f, 12, 8, 8, Ink.Fill(Palette.Cream, 0.10f));
        }
    }

    /// <summary>
    /// The three weights add up to 1, so the line stays within swing of top: 500 and 40 give 460 to
    /// 540. Equal arguments give equal heights, which lets Hills set trees on the ridge it draws.
    /// </summary>
    public static float Ridge(float x, float top, float swing, int seed) =>
        top + swing * (0.62f * MathF.Sin(x * 0.0042f + seed * 1.7f) + 0.28f * MathF.Sin(x * 0.0113f + seed * 2.9f) + 0.1f * MathF.Sin(x * 0.031f + seed));

    public static void Hills(SKCanvas canvas, float top, float swing, int seed, Vector3 color, int trees)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(-Side, Height);
        for (var x = -Side; x <= Width + Side; x += 6) builder.LineTo(x, Ridge(x, top, swing, seed));
        builder.LineTo(Width + Side, Height);
        builder.Close();
        using var path = builder.Detach();
        var random = new Random(seed);
        for (var i = 0; i < trees; i++)
        {
            // The foot lies 8 below the ridge and is hidden by the hill, which is painted after
            // the trees.
            float x = random.Next(-Side, Width + Side), foot = Ridge(x, top, swing, seed) + 8, size = 16 + random.NextSingle() * 26;
            // Each tier starts 0.42 of the size higher and reaches 0.85 up, so it overlaps the
            // next, narrower one. The invariant format keeps decimal points, as a decimal comma
            // would break the path.
            for (var layer = 0; layer < 3; layer++)
                canvas.DrawPath(Ink.Path(FormattableString.Invariant($"M{x - size * (0.42f - layer * 0.1f)} {foot - size * layer * 0.42f} L{x} {foot - size * (layer * 0.42f + 0.85f)} L{x + size * (0.42f - layer * 0.1f)} {foot - size * layer * 0.42f} Z")), Ink.Fill(color.Step(-0.08f)));
        }
        canvas.DrawPath(path, Ink.Blend(color, color.Step(-0.3f), top - swing, top + 190));
        canvas.DrawPath(path, Ink.Line(color.Step(0.3f), 2.5f, 0.4f));
    }

    public static void Glow(SKCanvas canvas, float x, float y, float radius, float strength)
    {
        // Plus adds light to what is already there, and the gradient ends at alpha 0, so the
        // circle shows no edge.
        using var paint = new SKPaint
        {
            BlendMode = SKBlendMode.Plus,
            Shader = SKShader.CreateRadialGradient(new SKPoint(x, y), radius, [Ink.Color(Palette.Lamp, strength), Ink.Color(Palette.Ember, strength * 0.25f), Ink.Color(Palette.Ember, 0)], [0, 0.4f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <param name="y">Its foot.</param>
    public static void Flame(SKCanvas canvas, float x, float y, float size)
    {
        // Three flames share one foot, the largest painted first: a size of 50 gives heights of
        // 50, 34 and 18.
        foreach ((var part, var color) in ((float, Vector3)[])[(1, Palette.Ember), (0.68f, Palette.Lamp), (0.36f, Palette.Cream)])
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(size * part);
            canvas.DrawPath(Ink.Path("M0 -1 Q0.38 -0.55 0.3 -0.28 Q0.22 0 0 0 Q-0.27 0 -0.32 -0.3 Q-0.34 -0.48 -0.16 -0.65 Q-0.13 -0.48 -0.03 -0.48 Q0.1 -0.68 0 -1 Z"), Ink.Fill(color));
            canvas.Restore();
        }
    }

    public static Shape Posed(Figure figure, string clip, float time, bool isBlinking = false)
    {
        figure.Build();
        var pose = new Pose();
        // Throws if the figure has no clip of this name. At fills the pose before the blink is
        // applied to it.
        FigureClips.For(figure).First(c => c.Name == clip).At(time, pose);
        if (isBlinking) FigureClips.Blink(pose, 0, 0);
        return Skinning.Bend(figure, pose);
    }

    public static void Figure(SKCanvas canvas, Shape shape, float x, float y, int width, int height, float turn, float tall, bool stands = true)
    {
        const float fieldOfView = 22;
        // Dividing by 360 gives half the angle in radians. The view then spans 1.12 times the
        // height of the figure: a tall of 2 needs a distance of about 5.76.
        float middle = tall * 0.5f, distance = tall * 0.56f / MathF.Tan(fieldOfView * MathF.PI / 360);
        using var picture = new ModelRenderer(width, height) { OutlinePixels = 1.6f }
            .Draw(shape.Turn(0, 180 + turn, 0), new View(new Vector3(0, middle + distance * 0.08f, -distance), new Vector3(0, middle, 0), fieldOfView)).ToBitmap();
        using var image = SKImage.FromBitmap(picture);
        // With that margin the feet land near 0.5 + 0.5 / 1.12, about 0.95 of the picture's
        // height. The shadow lies there and is painted first, under the figure.
        if (stands) canvas.DrawOval(x + width * 0.5f, y + height * 0.95f, width * 0.2f, height * 0.03f, Ink.Fill(Palette.Night, 0.5f));
        canvas.DrawImage(image, x, y, new SKSamplingOptions(SKFilterMode.Linear));
    }
}
