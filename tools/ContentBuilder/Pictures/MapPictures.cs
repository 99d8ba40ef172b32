using ContentBuilder.Arenas;
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>The road of lamps on old paper, and the lamps that stand along it.</summary>
public static class MapPictures
{
    public static IEnumerable<Asset> All() =>
        Portraits.Single("Images/Map/road", Road()).Concat(Portraits.Single("Images/Map/lamp_lit", Lamp(true))).Concat(Portraits.Single("Images/Map/lamp_dark", Lamp(false)));

    private static SKBitmap Lamp(bool lit)
    {
        const int width = 176, height = 236;
        using var lamp = new ModelRenderer(width, height) { OutlinePixels = 2 }
            .Draw(Props.LampPost(lit, 2).Turn(0, 180, 0), new View(new Vector3(0, 1.5f, -6.2f), new Vector3(0, 1.18f, 0), 23)).ToBitmap();
        return Picture.Draw("lamp", width, height, canvas =>
        {
            if (lit)
                foreach ((var radius, var alpha) in ((float, float)[])[(66, 0.16f), (48, 0.22f), (30, 0.3f)]) canvas.DrawCircle(106, 66, radius, Ink.Fill(Palette.Lamp, alpha));
            canvas.DrawOval(92, 218, 44, 11, Ink.Fill(Palette.Night, 0.35f));
            using var image = SKImage.FromBitmap(lamp);
            canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
        }).Bitmap;
    }

    private static SKBitmap Road() => Picture.Draw("road", 1040, 510, canvas =>
    {
        canvas.Clear(Ink.Color(Palette.Cream.Step(-0.05f)));
        var random = new Random(8);
        for (var i = 0; i < 90; i++)
            canvas.DrawCircle(random.Next(1040), random.Next(510), 20 + random.Next(70), Ink.Fill(i % 3 == 0 ? Palette.Clay : Palette.Lamp, 0.022f));
        foreach ((var x, var y, var size) in ((float, float, float)[])[(90, 120, 60), (160, 100, 84), (780, 90, 70), (850, 110, 92), (930, 96, 60), (430, 440, 50), (360, 452, 40)])
        {
            canvas.DrawPath(Ink.Path(FormattableString.Invariant($"M{x - size} {y} Q{x - size * 0.3f} {y - size * 0.9f} {x} {y - size * 0.86f} Q{x + size * 0.4f} {y - size * 0.8f} {x + size} {y} Z")), Ink.Fill(Palette.Moor, 0.34f));
            canvas.DrawPath(Ink.Path(FormattableString.Invariant($"M{x - size} {y} Q{x - size * 0.3f} {y - size * 0.9f} {x} {y - size * 0.86f} Q{x + size * 0.4f} {y - size * 0.8f} {x + size} {y}")), Ink.Line(Palette.Night, 3, 0.5f));
        }
        canvas.DrawOval(520, 375, 92, 34, Ink.Fill(Palette.Pond, 0.55f));
        canvas.DrawOval(520, 375, 92, 34, Ink.Line(Palette.Night, 3, 0.45f));
        const string road = "M-20 450 C80 440 100 400 170 372 S330 300 430 236 S600 190 650 250 S720 350 790 330 S860 210 940 140 S1010 110 1060 96";
        canvas.DrawPath(Ink.Path(road), Ink.Line(Palette.Night, 42, 0.42f));
        canvas.DrawPath(Ink.Path(road), Ink.Line(Palette.Clay.Step(0.35f), 34));
        var steps = Ink.Line(Palette.Clay.Step(-0.15f), 5, 0.6f);
        steps.PathEffect = SKPathEffect.CreateDash([12, 20], 0);
        canvas.DrawPath(Ink.Path(road), steps);
        foreach ((var x, var y, var size) in ((float, float, float)[])[(70, 330, 12), (105, 316, 16), (300, 130, 15), (326, 140, 12), (352, 126, 17), (640, 130, 13), (666, 120, 16), (640, 440, 15), (668, 452, 12), (900, 390, 16), (930, 402, 13), (872, 404, 12), (960, 330, 14), (250, 470, 13), (520, 150, 12)])
            canvas.DrawPath(Ink.Path(FormattableString.Invariant($"M{x - size} {y} L{x} {y - size * 2.4f} L{x + size} {y} Z")), Ink.Fill(Palette.Moor.Step(-0.2f), 0.6f));
        canvas.DrawRect(5, 5, 1030, 500, Ink.Line(Palette.Clay, 4, 0.6f));
    }).Bitmap;
}
