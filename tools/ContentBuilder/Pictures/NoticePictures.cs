using ContentBuilder.Shapes;
using Engine.Graphics;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>What somebody has painted on the notice board, pale enough to write on: the mill on its hill, without and with its light, and the feast of lamps.</summary>
public static class NoticePictures
{
    private const int Width = 560, Height = 256;
    private const string News = "Images/Town/notice", Lit = "Images/Town/notice_lit";

    public static Asset Mill(bool isLit) => Save(isLit ? Lit : News, canvas =>
    {
        Hill(canvas, Palette.Moor);
        canvas.DrawPath(Ink.Path("M54 214 L64 150 L92 150 L102 214 Z"), Ink.Fill(Palette.Clay, 0.6f));
        canvas.DrawPath(Ink.Path("M58 152 L78 126 L98 152 Z"), Ink.Fill(Palette.Berry, 0.6f));
        foreach (var turn in (ReadOnlySpan<float>)[20, 110, 200, 290])
        {
            canvas.Save();
            canvas.RotateDegrees(turn, 78, 156);
            canvas.DrawPath(Ink.Path("M76 156 L76 116 L88 116 L88 142 L80 148 L80 156 Z"), Ink.Fill(Palette.Clay.Step(-0.4f), 0.55f));
            canvas.Restore();
        }
        Lamp(canvas, 486, isLit);
    });

    public static Asset Feast() => Save(Lit, canvas =>
    {
        Hill(canvas, Palette.Heather);
        Lamp(canvas, 74, isLit: true);
        Lamp(canvas, 486, isLit: true);
        canvas.DrawPath(Ink.Path("M0 6 Q140 42 280 14 Q420 42 560 6"), Ink.Line(Palette.Clay, 3, 0.8f));
        Vector3[] flags = [Palette.Berry, Palette.Lamp, Palette.Pond, Palette.Ember];
        for (var i = 0; i < 20; i++)
        {
            float x = 14 + i * 28, along = x % 280 / 280, y = 6 + (x < 280 ? along : 1 - along) * 8 + 45 * along * (1 - along);
            canvas.DrawPath(Ink.Path(FormattableString.Invariant($"M{x - 8} {y} L{x + 8} {y} L{x} {y + 20} Z")), Ink.Fill(flags[i % flags.Length], 0.85f));
        }
    });

    private static void Hill(SKCanvas canvas, Vector3 color)
    {
        canvas.DrawPath(Ink.Path("M0 204 Q120 176 280 214 T560 196 L560 256 L0 256 Z"), Ink.Fill(color, 0.22f));
        canvas.DrawPath(Ink.Path("M0 226 Q180 200 330 234 T560 222 L560 256 L0 256 Z"), Ink.Fill(color, 0.26f));
    }

    private static void Lamp(SKCanvas canvas, float x, bool isLit)
    {
        if (isLit)
            foreach ((var radius, var alpha) in ((float, float)[])[(56, 0.22f), (38, 0.3f), (22, 0.5f)]) canvas.DrawCircle(x, 138, radius, Ink.Fill(Palette.Lamp, alpha));
        canvas.DrawLine(x, 222, x, 158, Ink.Line(Palette.Dusk, 6, 0.6f));
        canvas.DrawRoundRect(x - 11, 124, 22, 30, 5, 5, Ink.Fill(isLit ? Palette.Ember : Palette.Dusk, isLit ? 0.9f : 0.45f));
        canvas.DrawPath(Ink.Path(FormattableString.Invariant($"M{x - 16} 124 L{x} 108 L{x + 16} 124 Z")), Ink.Fill(Palette.Dusk, 0.6f));
    }

    private static Asset Save(string path, Action<SKCanvas> draw)
    {
        using var picture = Picture.Draw(path, Width, Height, draw).Bitmap;
        return new Asset(path, "texture", new TextureFile(new Picture(path, picture).ToPng()) { Wrap = TextureWrap.Clamp }.Write());
    }
}
