/*
 * Paints two night scenes by stacking sky, rows of hills, glows and posed models on one canvas.
 * The shared drawing steps come from Landscape, and this code chooses their places, sizes and
 * colours. Each call paints over what is there, so the lines run from the farthest thing to the
 * nearest.
 */
using ContentBuilder.Arenas;
using ContentBuilder.Figures;
using ContentBuilder.Shapes;
using SkiaSharp;
using static ContentBuilder.Pictures.Landscape;

namespace ContentBuilder.Pictures;

/// <summary>What a publisher may show before the game loads: the great lantern, then a rest by the fire.</summary>
public static class SplashPictures
{
    /// <summary>
    /// The wide glow lies behind the lantern, the small one over it, so that the lantern itself
    /// seems to shine. The moths come last and stay clear of both.
    /// </summary>
    public static SKBitmap Lantern() => Draw(canvas =>
    {
        Sky(canvas);
        Hills(canvas, 470, 60, 3, Palette.Heather.Step(-0.3f), trees: 0);
        Hills(canvas, 590, 50, 8, Palette.Dusk.Step(-0.1f), trees: 30);
        Hills(canvas, 716, 20, 5, Palette.Night.Step(0.05f), trees: 0);
        Glow(canvas, 780, 480, 520, 0.55f);
        Figure(canvas, Props.GreatLantern(), 530, 130, 500, 640, 0, 4.4f);
        Glow(canvas, 780, 482, 230, 0.5f);
        Figure(canvas, Posed(new WetMoth(), "stand_1", 0.3f), 400, 170, 220, 220, -40, 1.6f, stands: false);
        Figure(canvas, Posed(new WetMoth(), "stand_1", 1.4f), 990, 300, 180, 180, 50, 1.6f, stands: false);
    });

    /// <summary>
    /// The last, small glow falls on the sleepers and the fire alike, so it has to follow the
    /// figures.
    /// </summary>
    public static SKBitmap Campfire() => Draw(canvas =>
    {
        Sky(canvas);
        Hills(canvas, 430, 70, 6, Palette.Heather.Step(-0.35f), trees: 0);
        Hills(canvas, 560, 44, 2, Palette.Dusk.Step(-0.15f), trees: 44);
        Hills(canvas, 680, 16, 9, Palette.Night.Step(0.06f), trees: 0);
        Figure(canvas, Props.Campfire(), 680, 600, 200, 160, 0, 0.8f);
        Flame(canvas, 780, 722, 120);
        Glow(canvas, 780, 680, 420, 0.5f);
        Figure(canvas, Posed(new Osk(), "sleep_1", 0.5f), 300, 480, 520, 270, -60, 1.3f);
        Figure(canvas, Posed(new Merrin(), "idle_1", 1.2f), 900, 470, 250, 280, 50, 1.35f);
        Figure(canvas, Posed(new Tansy(), "idle_1", 0.4f), 1080, 500, 270, 250, 60, 1.2f);
        Glow(canvas, 780, 680, 140, 0.5f);
    });
}
