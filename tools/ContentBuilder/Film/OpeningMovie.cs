using ContentBuilder.Clips;
using ContentBuilder.Pictures;
using ContentBuilder.Shapes;
using ContentBuilder.Sounds;
using SkiaSharp;

namespace ContentBuilder.Film;

/// <summary>The valley goes dark, and somebody lights one lamp after another until the whole valley and its name are there.</summary>
public static class OpeningMovie
{
    public const string Path = "Video/duskhollow_open_movie";

    private const int Width = 1040, Height = 480, Rate = 20;
    private const float Seconds = 6.5f, AllLit = 3.6f, TitleAt = 4.2f;

    /// <summary>Places in the valley's picture, how far each lamp reaches, and when it is lit.</summary>
    private static readonly (float X, float Y, float Reach, float At)[] Lamps =
    [
        (1264, 456, 300, 0.9f), (612, 670, 120, 1.5f), (742, 656, 120, 1.8f), (604, 638, 110, 2.0f), (490, 545, 120, 2.3f), (560, 560, 120, 2.5f),
        (640, 565, 120, 2.65f), (720, 575, 120, 2.8f), (800, 570, 130, 2.95f), (880, 560, 130, 3.1f), (960, 550, 140, 3.25f),
    ];

    public static Asset Make()
    {
        using var lit = SKImage.FromBitmap(ValleyPicture.Draw());
        var pictures = new byte[(int)(Seconds * Rate)][];
        Parallel.For(0, pictures.Length, i => pictures[i] = Frame(lit, i / (float)Rate));
        return new Asset(Path, "film", AviFile.Write(Width, Height, Rate, pictures, Sound()));
    }

    private static byte[] Frame(SKImage lit, float time)
    {
        using var bitmap = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Black);
            // the camera rises from the road and draws back
            float zoom = Motion.Keys(time, (0, 1.5f), (AllLit + 0.6f, 0.76f)), x = Motion.Keys(time, (0, 1010), (AllLit, 872)), y = Motion.Keys(time, (0, 560), (AllLit + 0.6f, 470));
            canvas.Save();
            canvas.Translate(Width / 2f, Height / 2f);
            canvas.Scale(zoom);
            canvas.Translate(-x, -y);
            Valley(canvas, lit, time);
            canvas.Restore();
            Title(canvas, Motion.Keys(time, (TitleAt, 0), (TitleAt + 0.9f, 1)));
            var shade = Motion.Keys(time, (0, 1), (0.7f, 0), (Seconds - 0.45f, 0), (Seconds, 1));
            canvas.DrawRect(0, 0, Width, Height, Ink.Fill(Vector3.Zero, shade));
        }
        using var jpeg = bitmap.Encode(SKEncodedImageFormat.Jpeg, 82);
        return jpeg.ToArray();
    }

    private static void Valley(SKCanvas canvas, SKImage lit, float time)
    {
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        using var night = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix([0.16f, 0.10f, 0.04f, 0, 0, 0.06f, 0.17f, 0.07f, 0, 0, 0.10f, 0.16f, 0.26f, 0, 0.02f, 0, 0, 0, 1, 0]) };
        canvas.DrawImage(lit, -Landscape.Side, 0, smooth, night);
        canvas.SaveLayer();
        foreach ((var x, var y, var reach, var at) in Lamps)
        {
            float open = Motion.Keys(time, (at, 0), (at + 0.12f, 0.75f), (at + 0.3f, 1)), wide = reach * open + 1300 * Motion.Keys(time, (AllLit - 0.5f, 0), (AllLit + 1.2f, 1));
            if (open <= 0) continue;
            using var hole = new SKPaint { Shader = SKShader.CreateRadialGradient(new SKPoint(x, y), wide, [SKColors.White, SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp) };
            canvas.DrawCircle(x, y, wide, hole);
        }
        using var inside = new SKPaint { BlendMode = SKBlendMode.SrcIn };
        canvas.DrawImage(lit, -Landscape.Side, 0, smooth, inside);
        canvas.Restore();
    }

    private static void Title(SKCanvas canvas, float share)
    {
        if (share <= 0) return;
        using var face = SKTypeface.FromFile(BattlePictures.Hand) ?? SKTypeface.Default;
        using var font = new SKFont(face, 104);
        var y = 178 - 14 * (1 - share);
        using var edge = Ink.Line(Palette.Night, 12, share);
        using var fill = Ink.Fill(Palette.Cream, share);
        using var glow = new SKPaint { Color = Ink.Color(Palette.Lamp, share * 0.55f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 22), IsAntialias = true };
        foreach (var paint in (SKPaint[])[glow, edge, fill]) canvas.DrawText("Duskhollow", Width / 2f, y, SKTextAlign.Center, font, paint);
    }

    /// <summary>Wind, a small bell for each lamp, and a chord for the name.</summary>
    private static Wave Sound()
    {
        var wave = new Wave(Seconds);
        wave.Mix(Voices.Breath(Seconds, 500, 260, 0.7f, 0.3f, 4), 0, 0.12f);
        for (var i = 0; i < Lamps.Length; i++) wave.Mix(Voices.Box(Voices.Note(i == 0 ? 0 : 4 + i)), Lamps[i].At, i == 0 ? 0.8f : 0.4f);
        foreach (var step in (int[])[-7, 0, 2, 4, 7]) wave.Mix(Voices.Pluck(Voices.Note(step), 2.2f), TitleAt + Math.Max(step, 0) * 0.03f, 0.7f);
        wave.Mix(Voices.Bell(Voices.Note(7), 2), TitleAt + 0.25f, 0.35f);
        return wave.Room(0.5f).Level(0.7f);
    }
}
