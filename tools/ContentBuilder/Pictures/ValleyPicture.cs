/*
 * Paints the loading picture, the closed-eye patches that go over it, and a cloud strip. Both Draw
 * and Blinks go through the same private Draw, which differs only in whether the eyes are shut, so
 * a patch fits the picture it is laid on. That holds only while the scene comes out the same each
 * time, which is why the village uses a fixed seed. The scene is layered from the sky to the
 * figures in front.
 */
using ContentBuilder.Arenas;
using ContentBuilder.Figures;
using ContentBuilder.Shapes;
using SkiaSharp;
using static ContentBuilder.Pictures.Landscape;

namespace ContentBuilder.Pictures;

/// <summary>The valley a moment after sunset: what is seen while the game loads.</summary>
public static class ValleyPicture
{
    /// <summary>Where the faces are, in pixels; the title lays the same ones with closed eyes over them.</summary>
    private static readonly (string Name, SKRectI Face)[] Faces = [("tansy", new(1180, 566, 1236, 606)), ("merrin", new(1342, 584, 1386, 622))];

    /// <summary>
    /// The caller owns the bitmap.
    /// </summary>
    public static SKBitmap Draw() => Draw(isBlinking: false);

    public static IEnumerable<(string Name, SKBitmap Face)> Blinks()
    {
        // Paints the whole valley again with the eyes shut. It is disposed of when the enumeration
        // ends.
        using var valley = Draw(isBlinking: true);
        foreach ((var name, var face) in Faces)
        {
            var cut = new SKBitmap(face.Width, face.Height);
            // The face rectangles are pixels of the finished bitmap, so moving Tansy or Merrin in
            // the scene means measuring them again. The cut is a window on the valley's pixels,
            // not a copy, and keeps the valley's row length.
            valley.ExtractSubset(cut, face);
            yield return (name, cut);
        }
    }

    /// <summary>Strips as in the sky, to drift before it.</summary>
    public static SKBitmap Cloud() => Picture.Draw("cloud", 460, 56, canvas =>
    {
        // The strips overlap by 1 to 3 pixels, and there the cover rises from 16 to about 29
        // percent.
        foreach ((var x, var y, var width, var height) in ((float, float, float, float)[])[(60, 4, 190, 12), (0, 15, 380, 15), (150, 27, 300, 12), (210, 38, 130, 10)])
            canvas.DrawRoundRect(x, y, width, height, 8, 8, Ink.Fill(Palette.Cream, 0.16f));
    }).Bitmap;

    private static SKBitmap Draw(bool isBlinking) => Landscape.Draw(canvas =>
    {
        Sky(canvas);
        Hills(canvas, 360, 60, 4, Vector3.Lerp(Palette.Heather, Palette.Clay, 0.35f), trees: 0);
        Hills(canvas, 440, 74, 9, Palette.Heather.Step(-0.18f), trees: 0);
        Village(canvas);
        // Base, height and seed, 535, 66 and 2, are the ones Village passes to Ridge. This hill is
        // painted after the houses to cover their feet, so the numbers have to change together.
        Hills(canvas, 535, 66, 2, Palette.Heather.Step(-0.48f), trees: 34);
        Hills(canvas, 640, 54, 6, Palette.Dusk.Step(-0.12f), trees: 24);
        Road(canvas);
        Hills(canvas, 726, 26, 12, Palette.Night.Step(0.03f), trees: 0);
        Figure(canvas, Props.LampPost(true, 2), 1110, 380, 250, 360, 0, 2.5f);
        Glow(canvas, 1264, 456, 190, 0.5f);
        Figure(canvas, Posed(new Tansy(), "run_1", 0.1f, isBlinking), 850, 502, 280, 230, 52, 1.15f);
        Figure(canvas, Posed(new Merrin(), "idle_1", 0.8f, isBlinking), 1010, 484, 220, 250, 38, 1.25f);
    });

    /// <summary>Small roofs, a bell tower, and somebody home in most of them.</summary>
    private static void Village(SKCanvas canvas)
    {
        // The order of the calls to random matters as much as the seed: one more of them would
        // change every house after it.
        var random = new Random(3);
        for (var i = 0; i < 15; i++)
        {
            // A house starts 4 to 13 pixels above the ridge at its middle, and its wall goes 130
            // further down, so no gap shows on a slope.
            float x = 470 + i * 34 + random.Next(-8, 8), width = 22 + random.Next(12), height = 20 + random.Next(12), y = Ridge(x + width * 0.5f, 535, 66, 2) - random.Next(4, 14);
            canvas.DrawRect(x, y - height, width, height + 130, Ink.Fill(Palette.Dusk.Step(0.08f)));
            // Invariant formatting keeps the decimal point; a decimal comma would break the path's
            // numbers.
            canvas.DrawPath(Ink.Path(FormattableString.Invariant($"M{x - 5} {y - height + 2} L{x + width * 0.5f} {y - height - 17} L{x + width + 5} {y - height + 2} Z")), Ink.Fill(Palette.Berry.Step(-0.5f)));
            // About one house in five stays dark.
            if (random.Next(5) == 0) continue;
            canvas.DrawCircle(x + width * 0.5f, y - height * 0.45f, 3.6f, Ink.Fill(Palette.Lamp.Step(0.2f)));
            Glow(canvas, x + width * 0.5f, y - height * 0.45f, 17, 0.5f);
        }
        // The tower stands on the same ridge, and its measures all count from here.
        var foot = Ridge(1050, 535, 66, 2) - 10;
        canvas.DrawPath(Ink.Path(FormattableString.Invariant($"M1030 {foot + 110} L1036 {foot - 92} L1066 {foot - 92} L1072 {foot + 110} Z M1026 {foot - 90} L1051 {foot - 138} L1076 {foot - 90} Z")), Ink.Fill(Palette.Night.Step(0.12f)));
        canvas.DrawCircle(1051, foot - 70, 7, Ink.Fill(Palette.Heather.Step(-0.5f)));
    }

    private static void Road(SKCanvas canvas)
    {
        canvas.DrawPath(Ink.Path("M560 660 Q700 678 650 700 Q600 730 700 800 L900 800 Q740 745 735 712 Q730 680 590 655 Z"), Ink.Blend(Palette.Clay.Step(-0.45f), Palette.Clay.Step(-0.2f), 650, 878, 0.85f));
        // The lamps grow from 26 to 46 as they come nearer. Pole, lantern and glow scale with the
        // size: at 46 the lantern's radius is about 5 and the glow's about 41.
        foreach ((var x, var y, var size) in ((float, float, float)[])[(604, 664, 26), (742, 690, 34), (612, 716, 46)])
        {
            canvas.DrawLine(x, y, x, y - size, Ink.Line(Palette.Night, size * 0.07f));
            canvas.DrawCircle(x, y - size, size * 0.11f, Ink.Fill(Palette.Lamp.Step(0.35f)));
            Glow(canvas, x, y - size, size * 0.9f, 0.55f);
        }
    }
}
