/*
 * Draws the flat pictures around a hero's card, the round buttons, the corner plate and the marks
 * for aiming, in code instead of from image files. A caller enumerates All, which yields one
 * picture at a time; simple ones are drawn in place, larger ones by a helper that hands
 * Picture.Draw a name, a size and a drawing routine. Within a routine the order of calls is the
 * order of layers, dark outline first and colour over it. Coordinates are plain pixels tied to the
 * size given beside them, so a change of size means a change of numbers too. Corner and CornerSide
 * share their measures and have to change together.
 */
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>What lies around a hero's card, and what shows on the ground where a skill will land.</summary>
public static class CardPictures
{
    /// <summary>
    /// Width and height of three of the aim pictures. Their drawing code writes the centre as 128,
    /// half of this, so the two must change together.
    /// </summary>
    private const int Aim = 256;

    /// <summary>
    /// Pictures are drawn only as the caller walks the sequence, and walking it twice draws them
    /// twice.
    /// </summary>
    public static IEnumerable<Picture> All()
    {
        yield return Rim("card_shade", Palette.Night, 0.5f, isHollow: false);
        yield return Rim("card_glow", Palette.Lamp, 1, isHollow: true);
        yield return Held();
        yield return Out();
        yield return Picture.Draw("round", 192, 192, canvas =>
        {
            // The dark circle is 4 larger and 4 lower than the brass one. Both begin at y 6, but
            // the dark ends at 190 and the brass at 182, so the edge shows only towards the
            // bottom, like thickness.
            canvas.DrawCircle(96, 98, 92, Ink.Fill(Palette.Night));
            canvas.DrawCircle(96, 94, 88, Ink.Blend(Palette.Lamp, Palette.Clay.Step(-0.35f), 10, 180));
            canvas.DrawCircle(96, 94, 78, Ink.Fill(Palette.Night));
        });
        // White, so that a colour multiplied over it comes out as that colour. A radius of 79 in a
        // half width of 80 leaves one pixel for the smoothed edge.
        yield return Picture.Draw("disc", 160, 160, canvas => canvas.DrawCircle(80, 80, 79, Ink.Fill(Vector3.One)));
        yield return Picture.Draw("round_glow", 256, 256, canvas =>
        {
            // The stroke reaches radius 106 before the blur, which leaves 22 pixels for the light
            // to fade before the picture ends.
            using var soft = new SKPaint { Color = Ink.Color(Palette.Lamp), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 20, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10) };
            canvas.DrawCircle(128, 128, 96, soft);
            canvas.DrawCircle(128, 128, 94, Ink.Line(Palette.Cream, 5));
        });
        yield return Picture.Draw("ring", 160, 160, canvas => canvas.DrawCircle(80, 80, 70, Ink.Line(Vector3.One, 14)));
        yield return Picture.Draw("foot_gauge", 192, 192, canvas => canvas.DrawCircle(96, 96, 84, Ink.Line(Vector3.One, 16)));
        yield return IconPictures.OnDisc("by_hand", "next", Palette.Dusk.Step(0.15f));
        yield return Hand();
        yield return Corner("sp_corner");
        yield return CornerSide("sp_side");
        yield return Dial("sp_dial");
        yield return Circle("aim_circle");
        yield return Area("aim_area");
        // The bar runs the full width, so it has no gap at its ends, and lies at y 5 to 11, in the
        // middle of the 16 pixels.
        yield return Picture.Draw("aim_line", 128, 16, canvas => canvas.DrawRect(0, 5, 128, 6, Ink.Fill(Palette.Lamp, 0.9f)));
        yield return Target("aim_target");
    }

    /// <summary>Soft light or shade that keeps its breadth when it is stretched.</summary>
    private static Picture Rim(string name, Vector3 color, float alpha, bool isHollow) => Picture.Draw(name, 160, 160, canvas =>
    {
        // The shape stands 24 pixels inside the picture to give the blur room to die away; a wider
        // blur would be cut off at the border.
        using var soft = new SKPaint { Color = Ink.Color(color, alpha), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, isHollow ? 9 : 7) };
        // Only the glow is an outline. The shade stays a filled shape, so it is dark in the middle
        // as well.
        if (isHollow) (soft.Style, soft.StrokeWidth) = (SKPaintStyle.Stroke, 13);
        canvas.DrawRoundRect(new SKRect(24, 24, 136, 136), 28, 28, soft);
        if (isHollow) canvas.DrawRoundRect(new SKRect(24, 24, 136, 136), 28, 28, Ink.Line(color.Step(0.5f), 4, 0.95f));
    }, new Vector4(56));

    /// <summary>Wax over a hero who cannot act.</summary>
    private static Picture Held() => Picture.Draw("card_held", 156, 204, canvas =>
    {
        // The clip has to come first: it rounds the corners of both the wash and the drips, which
        // are drawn out to the square border.
        canvas.ClipRoundRect(new SKRoundRect(new SKRect(0, 0, 156, 204), 26), antialias: true);
        canvas.DrawRect(0, 0, 156, 204, Ink.Fill(Palette.Heather, 0.35f));
        canvas.DrawPath(Ink.Path("M0 0 H156 V40 Q148 74 140 42 Q132 24 122 50 Q112 96 102 52 Q92 30 80 46 Q70 66 60 44 Q50 26 40 70 Q32 104 22 60 Q12 36 0 52 Z"), Ink.Fill(Palette.Heather.Step(0.35f), 0.9f));
    });

    /// <summary>A wick that has gone out, with its curl of smoke.</summary>
    private static Picture Out() => Picture.Draw("card_out", 96, 96, canvas =>
    {
        SKPath smoke = Ink.Path("M48 58 Q32 46 46 36 Q60 26 46 12"), wick = Ink.Path("M48 86 Q46 76 50 66");
        // Both dark strokes go down before either colour, so no outline covers a coloured line.
        // Each is 8 wider than its colour, which leaves a rim of 4 on both sides.
        canvas.DrawPath(smoke, Ink.Line(Palette.Night, 16, 0.6f));
        canvas.DrawPath(wick, Ink.Line(Palette.Night, 18, 0.6f));
        canvas.DrawPath(smoke, Ink.Line(Palette.Cream, 8, 0.9f));
        canvas.DrawPath(wick, Ink.Line(Palette.Ember, 10));
    });

    /// <summary>A mitten, half closed around whatever is at its right.</summary>
    private static Picture Hand() => Picture.Draw("hand", 512, 512, canvas =>
    {
        SKPath hand = Ink.Path("M0 190 Q70 170 130 130 Q230 50 340 60 Q440 74 470 150 Q492 220 470 300 Q448 400 350 430 Q230 456 130 390 Q70 350 0 340 Z"), thumb = Ink.Path("M150 170 Q150 60 226 26 Q300 4 322 62 Q336 116 280 168 Q240 214 190 232 Z");
        // Half of the 26 lies outside the shape and stays as an outline of 13; the fills below
        // cover the inner half.
        foreach (var part in (SKPath[])[hand, thumb]) canvas.DrawPath(part, Ink.Line(Palette.Night, 26));
        canvas.DrawPath(hand, Ink.Blend(Palette.Clay.Step(0.1f), Palette.Clay.Step(-0.3f), 60, 430));
        // Drawn after the palm's fill, so that the thumb keeps a dark edge where it lies over the
        // palm.
        canvas.DrawPath(thumb, Ink.Line(Palette.Night, 14));
        canvas.DrawPath(thumb, Ink.Blend(Palette.Clay.Step(0.22f), Palette.Clay.Step(-0.1f), 170, 310));
        // The cuff starts 30 left of the picture, so its left rounding is cut away and the arm
        // seems to come in from outside.
        canvas.DrawRoundRect(-30, 170, 96, 190, 30, 30, Ink.Fill(Palette.Berry.Step(-0.2f)));
        canvas.DrawRoundRect(-30, 170, 96, 190, 30, 30, Ink.Line(Palette.Night, 14));
    });

    /// <summary>The brass plate in the lower right corner of the screen; only its upper left quarter is seen.</summary>
    private static Picture Corner(string name) => Picture.Draw(name, 300, 300, canvas =>
    {
        // The centre is the picture's own lower right corner, which leaves just the upper left
        // quarter of each circle inside.
        canvas.DrawCircle(300, 300, 292, Ink.Fill(Palette.Night));
        canvas.DrawCircle(300, 300, 284, Ink.Blend(Palette.Lamp, Palette.Clay.Step(-0.3f), 20, 300));
        canvas.DrawCircle(300, 300, 268, Ink.Fill(Palette.Night.Step(0.04f)));
        canvas.DrawCircle(300, 300, 222, Ink.Line(Palette.Lamp, 3, 0.35f));
        // Rivets in the middle of the brass band, as 276 lies halfway between 268 and 284. Angles
        // are radians up from the left: 0.2 gives about (30, 245) and 1.37 mirrors it at about
        // (245, 30).
        foreach (var angle in (float[])[0.2f, 0.78f, 1.37f])
            canvas.DrawCircle(300 - MathF.Cos(angle) * 276, 300 - MathF.Sin(angle) * 276, 5, Ink.Fill(Palette.Night, 0.7f));
    });

    /// <summary>The corner's right edge, which goes on below a notch.</summary>
    private static Picture CornerSide(string name) => Picture.Draw(name, 16, 300, canvas =>
    {
        // The bands continue Corner's circles where those meet its right border: 300 - 292 = 8,
        // 300 - 284 = 16 and 300 - 268 = 32. The gradient has the same colours and range, so no
        // seam shows.
        canvas.DrawRect(0, 8, 16, 292, Ink.Fill(Palette.Night));
        canvas.DrawRect(0, 16, 16, 284, Ink.Blend(Palette.Lamp, Palette.Clay.Step(-0.3f), 20, 300));
        canvas.DrawRect(0, 32, 16, 268, Ink.Fill(Palette.Night.Step(0.04f)));
        canvas.DrawRect(0, 77, 16, 3, Ink.Fill(Palette.Lamp, 0.35f));
    });

    /// <summary>The last quarter of a round, which fills as points come.</summary>
    private static Picture Dial(string name) => Picture.Draw(name, 512, 512, canvas =>
    {
        // Whole circles are drawn, but the clip keeps the upper left quarter. The picture is still
        // 512 wide, so the round's centre is the picture's centre.
        canvas.ClipRect(new SKRect(0, 0, 256, 256));
        canvas.DrawCircle(256, 256, 236, Ink.Line(Palette.Ember, 30));
        // This band covers radius 236 to 248 inside the wider one's 221 to 251, so the darker
        // colour shows on both sides.
        canvas.DrawCircle(256, 256, 242, Ink.Line(Palette.Lamp, 12));
    });

    private static Picture Circle(string name) => Picture.Draw(name, Aim, Aim, canvas =>
    {
        // Faint in the middle and stronger outwards, from 0.12 to nearly 0.55 at the rim.
        using var glow = new SKPaint { Shader = SKShader.CreateRadialGradient(new SKPoint(128, 128), 126, [Ink.Color(Palette.Ember, 0.12f), Ink.Color(Palette.Ember, 0.55f)], SKShaderTileMode.Clamp), IsAntialias = true };
        canvas.DrawCircle(128, 128, 124, glow);
        // A line of 6 at radius 121 ends at 124, exactly where the filled disc ends.
        canvas.DrawCircle(128, 128, 121, Ink.Line(Palette.Lamp, 6));
    });

    private static Picture Area(string name) => Picture.Draw(name, Aim, Aim, canvas =>
    {
        canvas.DrawRect(2, 2, 252, 252, Ink.Fill(Palette.Ember, 0.34f));
        // The line reaches from 1.5 to 8.5, so it covers the edge of the fill, which starts at 2.
        canvas.DrawRect(5, 5, 246, 246, Ink.Line(Palette.Lamp, 7));
    });

    private static Picture Target(string name) => Picture.Draw(name, Aim, Aim, canvas =>
    {
        canvas.DrawCircle(128, 128, 92, Ink.Line(Palette.Lamp, 12));
        for (var i = 0; i < 4; i++)
        {
            // The turns add up, so one arrow serves for four: right, bottom, left and, after the
            // full 360 degrees, top. Each points inward, from 118 to 70 away from the centre,
            // across the ring.
            canvas.RotateDegrees(90, 128, 128);
            canvas.DrawPath(Ink.Path("M128 58 L108 10 H148 Z"), Ink.Fill(Palette.Lamp));
        }
    });
}
