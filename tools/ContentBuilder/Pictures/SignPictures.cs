/*
 * Draws the panels, buttons, slots, bars and small marks of the interface with vector shapes,
 * without a model or an image file. All yields them one by one, and each is drawn only when the
 * enumeration reaches it. The methods below it share no state: each paints its own canvas from the
 * back to the front, so the order of the draw calls decides what covers what. Shapes meant to be
 * tinted are kept in white and greys, the others take their colours from the palette. Shrink and
 * Shadow serve the layered shapes.
 */
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>Paper signs and brass: the surfaces that every screen is made of, at double size.</summary>
public static class SignPictures
{
    /// <summary>
    /// The names given here are those of the finished pictures, and those of the button states and
    /// slots are put together from a base and an ending.
    /// </summary>
    public static IEnumerable<Picture> All()
    {
        yield return Picture.Draw("white", 16, 16, canvas => canvas.Clear(SKColors.White));
        yield return Panel();
        yield return PanelDark();
        yield return Sign("sign", Palette.Clay.Step(-0.1f));
        yield return Sign("tab", Palette.Clay.Step(-0.3f), nails: false);
        yield return Sign("tab_on", Palette.Lamp.Step(-0.08f), nails: false);
        // Two colours in four states make eight pictures, from button to button_main_off. The off
        // state goes 82 percent of the way to a pale dusk, so that a trace of the button's own
        // colour is left.
        foreach ((var name, var color) in new (string, Vector3)[] { ("button", Palette.Pond.Step(-0.12f)), ("button_main", Palette.Ember) })
        {
            yield return Button(name, color, 0);
            yield return Button(name + "_over", color.Step(0.16f), 0);
            yield return Button(name + "_down", color.Step(-0.08f), 6);
            yield return Button(name + "_off", Vector3.Lerp(color, Palette.Dusk.Step(0.35f), 0.82f), 0);
        }
        yield return Slot("slot", Palette.Dusk.Step(0.25f));
        foreach ((var name, var color) in Qualities) yield return Slot("slot_" + name, color);
        yield return BarBack();
        yield return BarFill("bar_fill", Palette.Cream);
        yield return Bubble();
        yield return Tag();
        yield return Card();
        yield return Disc();
        yield return Dot("dot", Palette.Berry);
        yield return Dot("dot_soft", Palette.Cream, soft: true);
        yield return Flame();
        yield return Spinner();
    }

    /// <summary>
    /// Each name becomes the ending of a slot picture, such as slot_green, with the colour as its
    /// frame.
    /// </summary>
    private static readonly (string, Vector3)[] Qualities =
        [("green", Palette.Moor.Step(0.2f)), ("blue", Palette.Pond), ("purple", Palette.Heather), ("orange", Palette.Ember), ("red", Palette.Berry), ("gold", Palette.Lamp)];

    /// <summary>
    /// The outer edge stays 14 pixels off the bottom but only 6 off the top, because the shadow
    /// falls downwards and needs the space.
    /// </summary>
    private static Picture Panel() => Picture.Draw("panel", 160, 160, canvas =>
    {
        var outer = new SKRect(8, 6, 152, 146);
        Shadow(canvas, outer, 36);
        canvas.DrawRoundRect(outer, 36, 36, Ink.Fill(Palette.Night));
        // The radius drops by the same 6 pixels as the edge, from 36 to 30, so the dark border
        // keeps its width around the corners.
        var paper = Shrink(outer, 6);
        canvas.DrawRoundRect(paper, 30, 30, Ink.Blend(Palette.Cream.Step(0.25f), Palette.Cream, paper.Top, paper.Bottom));
        canvas.Save();
        // The strip along the foot is a plain rectangle as wide as the picture; the clip cuts it
        // to the paper's rounded corners.
        canvas.ClipRoundRect(new SKRoundRect(paper, 30), antialias: true);
        canvas.DrawRect(new SKRect(0, paper.Bottom - 12, 160, 160), Ink.Fill(Palette.Clay, 0.22f));
        canvas.DrawRoundRect(Shrink(paper, 9), 23, 23, Ink.Line(Palette.Clay, 2.5f, 0.35f));
        canvas.Restore();
    }, new Vector4(52, 60, 52, 52));

    private static Picture PanelDark() => Picture.Draw("panel_dark", 112, 112, canvas =>
    {
        // Lets the background through at 72 percent cover, unlike the paper panel, whose fill is
        // solid.
        canvas.DrawRoundRect(new SKRect(3, 3, 109, 109), 28, 28, Ink.Fill(Palette.Night, 0.72f));
        canvas.DrawRoundRect(new SKRect(6, 6, 106, 106), 25, 25, Ink.Line(Palette.Lamp, 2.5f, 0.75f));
    }, new Vector4(36));

    /// <summary>
    /// Serves the sign and both tabs, which differ in wood colour and in whether they have nails.
    /// </summary>
    private static Picture Sign(string name, Vector3 wood, bool nails = true) => Picture.Draw(name, 240, 104, canvas =>
    {
        var plank = Ink.Path("M14 16 Q8 10 20 8 L120 12 L222 6 Q232 8 228 18 L233 50 L227 84 Q229 94 218 95 L120 91 L22 97 Q9 96 12 86 L7 50 Z");
        canvas.Save();
        // The shadow is the plank's own path moved down by 5, and the restore puts the canvas back
        // before the plank itself is drawn.
        canvas.Translate(0, 5);
        canvas.DrawPath(plank, Ink.Fill(Palette.Night, 0.3f));
        canvas.Restore();
        canvas.DrawPath(plank, Ink.Blend(wood.Step(0.12f), wood.Step(-0.12f), 8, 95));
        canvas.Save();
        // The light edge, the grain and the dark foot run past the plank on purpose, and this clip
        // trims them to its uneven outline.
        canvas.ClipPath(plank, antialias: true);
        canvas.DrawPath(Ink.Path("M0 13 L120 17 L240 11"), Ink.Line(Palette.Cream, 5, 0.3f));
        foreach (var grain in (string[])["M0 40 Q70 33 130 42 T240 37", "M0 63 Q60 69 120 61 T240 66", "M30 52 Q60 49 82 53"])
            canvas.DrawPath(Ink.Path(grain), Ink.Line(Palette.Night, 2.5f, 0.16f));
        canvas.DrawPath(Ink.Path("M0 90 L120 85 L240 88"), Ink.Line(Palette.Night, 9, 0.2f));
        canvas.Restore();
        // Comes after the restore, because inside the clip only the inner half of this 5 pixel
        // line would be seen. It also covers the trimmed ends of the grain.
        canvas.DrawPath(plank, Ink.Line(Palette.Night, 5));
        if (!nails) return;
        // Each nail is a dark spot 2 pixels lower, the brass head, and a glint up and to the left,
        // which puts the light at the upper left.
        foreach (var x in (float[])[30, 211])
        {
            canvas.DrawCircle(x, 52, 7, Ink.Fill(Palette.Night, 0.5f));
            canvas.DrawCircle(x, 50, 6, Ink.Fill(Palette.Lamp.Step(-0.1f)));
            canvas.DrawCircle(x - 2, 48, 2, Ink.Fill(Palette.Cream));
        }
    }, new Vector4(50, 30, 50, 30));

    /// <summary>
    /// Down is how many pixels the button is pressed: the top edge sinks while the bottom edge
    /// stays at 104.
    /// </summary>
    private static Picture Button(string name, Vector3 color, float down) => Picture.Draw(name, 160, 112, canvas =>
    {
        const float radius = 44, lip = 8;
        var whole = new SKRect(6, 6 + down, 154, 104);
        canvas.DrawRoundRect(whole, radius, radius, Ink.Fill(Palette.Night));
        var foot = Shrink(whole, 5);
        canvas.DrawRoundRect(foot, radius - 5, radius - 5, Ink.Fill(color.Step(-0.42f)));
        // The lip below the face shrinks as the button goes down, but never under 2 pixels.
        // Unpressed, the face runs from 11 to 91; pressed by 6 it runs from 17 to 97, so it keeps
        // its height of 80 and only moves.
        var face = new SKRect(foot.Left, foot.Top, foot.Right, foot.Bottom - Math.Max(lip - down, 2));
        canvas.DrawRoundRect(face, radius - 5, radius - 5, Ink.Blend(color.Step(0.14f), color, face.Top, face.Bottom));
        canvas.Save();
        canvas.ClipRoundRect(new SKRoundRect(face, radius - 5), antialias: true);
        // The rectangle ends 60 pixels below the face, so the clip hides its lower edge and the
        // light line shows along the top and the sides only.
        canvas.DrawRoundRect(new SKRect(face.Left + 3, face.Top + 3, face.Right - 3, face.Bottom + 60), radius - 8, radius - 8, Ink.Line(Palette.Cream, 4, 0.55f));
        canvas.Restore();
    }, new Vector4(62, 50, 62, 50));

    /// <summary>
    /// Full rounded rectangles are laid over each other, and the frame is what stays visible
    /// between them: 9 pixels, from 8 to 17.
    /// </summary>
    private static Picture Slot(string name, Vector3 frame) => Picture.Draw(name, 128, 128, canvas =>
    {
        canvas.DrawRoundRect(new SKRect(4, 4, 124, 124), 28, 28, Ink.Fill(Palette.Night));
        canvas.DrawRoundRect(new SKRect(8, 8, 120, 120), 24, 24, Ink.Blend(frame.Step(0.25f), frame.Step(-0.15f), 8, 120));
        // Darker at the top than at the bottom, the reverse of the frame, which makes the middle
        // look sunk.
        canvas.DrawRoundRect(new SKRect(17, 17, 111, 111), 17, 17, Ink.Blend(Palette.Night.Step(0.02f), Palette.Dusk.Step(0.08f), 17, 111));
        canvas.DrawRoundRect(new SKRect(18.5f, 18.5f, 109.5f, 109.5f), 15, 15, Ink.Line(Palette.Night, 3, 0.7f));
    }, new Vector4(40));

    private static Picture BarBack() => Picture.Draw("bar_back", 80, 40, canvas =>
    {
        canvas.DrawRoundRect(new SKRect(2, 2, 78, 38), 18, 18, Ink.Fill(Palette.Night));
        canvas.DrawRoundRect(new SKRect(6, 7, 74, 35), 14, 14, Ink.Fill(Palette.Dusk, 0.7f));
    }, new Vector4(24, 16, 24, 16));

    // white, so that the screens can tint it
    private static Picture BarFill(string name, Vector3 color) => Picture.Draw(name, 64, 28, canvas =>
    {
        var bar = new SKRect(1, 1, 63, 27);
        // The middle tone. A lighter band above and a darker one below are laid over it, so the
        // bar looks round by brightness alone.
        canvas.DrawRoundRect(bar, 13, 13, Ink.Fill(new Vector3(0.88f)));
        canvas.Save();
        // Keeps both bands, which are plain rectangles, inside the round ends.
        canvas.ClipRoundRect(new SKRoundRect(bar, 13), antialias: true);
        canvas.DrawRect(new SKRect(0, 0, 64, 10), Ink.Fill(Vector3.One));
        canvas.DrawRect(new SKRect(0, 22, 64, 28), Ink.Fill(new Vector3(0.68f)));
        canvas.Restore();
    }, new Vector4(18, 12, 18, 12));

    private static Picture Bubble() => Picture.Draw("bubble", 128, 120, canvas =>
    {
        // Body and tail are a single closed path, so the outline runs around both without a line
        // where they join. The tail leaves the lower edge between 42 and 62 and ends at 113, which
        // leaves room for half of the line's width.
        var bubble = Ink.Path("M34 6 H94 Q122 6 122 34 V62 Q122 90 94 90 H62 Q54 106 34 113 Q44 101 42 90 H34 Q6 90 6 62 V34 Q6 6 34 6 Z");
        canvas.DrawPath(bubble, Ink.Fill(Palette.Cream.Step(0.2f)));
        canvas.DrawPath(bubble, Ink.Line(Palette.Night, 5));
    }, new Vector4(66, 46, 40, 38));

    private static Picture Tag() => Picture.Draw("tag", 96, 52, canvas =>
    {
        canvas.DrawRoundRect(new SKRect(3, 3, 93, 49), 23, 23, Ink.Fill(Vector3.One));
        // A faint black over the white gives the lower part a shade that survives whatever tint is
        // put on it.
        canvas.DrawRoundRect(new SKRect(3, 30, 93, 49), 10, 10, Ink.Fill(Vector3.Zero, 0.08f));
    }, new Vector4(28, 20, 28, 20));

    /// <summary>Sets a part of a panel off; tinted where it is used, as the disc is.</summary>
    private static Picture Card() => Picture.Draw("card", 96, 96, canvas =>
    {
        // The grey shape starts 4 pixels higher than the white one, which leaves a thin grey edge
        // along the top.
        canvas.DrawRoundRect(new SKRect(2, 2, 94, 94), 26, 26, Ink.Fill(new Vector3(0.9f)));
        canvas.DrawRoundRect(new SKRect(2, 6, 94, 94), 26, 26, Ink.Fill(Vector3.One));
    }, new Vector4(32));

    private static Picture Disc() => Picture.Draw("disc", 256, 256, canvas =>
    {
        canvas.DrawCircle(128, 128, 124, Ink.Fill(new Vector3(0.35f)));
        // Leaves a rim 12 pixels wide of the darker disc below it. The blend runs from 16 to 240,
        // exactly the height of this circle.
        canvas.DrawCircle(128, 128, 112, Ink.Blend(Vector3.One, new Vector3(0.82f), 16, 240));
        canvas.DrawCircle(128, 128, 100, Ink.Line(Vector3.One, 5, 0.5f));
    });

    private static Picture Dot(string name, Vector3 color, bool soft = false) => Picture.Draw(name, 48, 48, canvas =>
    {
        if (soft)
        {
            // The gradient reaches full transparency at the same 22 pixels where the circle ends,
            // so no edge is seen. It fades to the same colour without cover, not to black, which
            // keeps the rim from darkening.
            canvas.DrawCircle(24, 24, 22, new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new SKPoint(24, 24), 22, [Ink.Color(color), Ink.Color(color, 0)], SKShaderTileMode.Clamp) });
            return;
        }
        canvas.DrawCircle(24, 24, 20, Ink.Fill(Palette.Cream));
        canvas.DrawCircle(24, 24, 15, Ink.Fill(color));
        canvas.DrawCircle(19, 18, 4, Ink.Fill(Palette.Cream, 0.8f));
    });

    private static Picture Flame() => Picture.Draw("flame", 72, 96, canvas =>
    {
        // Three flames lie inside each other, from the largest and darkest to the smallest and
        // lightest; in another order the big one would hide the rest.
        canvas.DrawPath(Ink.Path("M38 4 Q70 38 64 64 Q58 92 36 92 Q12 92 8 64 Q6 46 22 30 Q25 46 33 46 Q44 28 38 4 Z"), Ink.Blend(Palette.Berry, Palette.Ember, 4, 80));
        canvas.DrawPath(Ink.Path("M39 32 Q58 54 54 70 Q50 88 36 88 Q20 88 18 70 Q17 58 27 48 Q30 58 36 57 Q42 48 39 32 Z"), Ink.Fill(Palette.Lamp));
        canvas.DrawPath(Ink.Path("M37 60 Q46 70 44 77 Q41 86 36 86 Q29 86 28 77 Q28 70 37 60 Z"), Ink.Fill(Palette.Cream.Step(0.5f)));
    });

    // a ring of sparks that grow
    private static Picture Spinner() => Picture.Draw("spinner", 128, 128, canvas =>
    {
        for (var i = 0; i < 9; i++)
        {
            (var sin, var cos) = MathF.SinCos(i / 9f * MathF.Tau);
            // From the first spark to the ninth the radius grows from 4 to 12.8 and the cover from
            // 0.25 to 0.97. The largest one reaches 120.8 of 128 at most, so none is cut off.
            canvas.DrawCircle(64 + cos * 44, 64 + sin * 44, 4 + i * 1.1f, Ink.Fill(Vector3.Lerp(Palette.Ember, Palette.Lamp, i / 8f), 0.25f + i * 0.09f));
        }
    });

    /// <summary>
    /// Has to be called before the shape that casts the shadow is drawn. The sides stay in line
    /// with the rect, while the top moves down by 5 and the bottom by 6.
    /// </summary>
    private static void Shadow(SKCanvas canvas, SKRect rect, float radius)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Ink.Color(Palette.Night, 0.35f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4) };
        canvas.DrawRoundRect(new SKRect(rect.Left, rect.Top + 5, rect.Right, rect.Bottom + 6), radius, radius, paint);
    }

    /// <summary>
    /// Moves each edge inwards by the same amount. It knows nothing of corners, so callers reduce
    /// the radius themselves.
    /// </summary>
    private static SKRect Shrink(SKRect rect, float by) => new(rect.Left + by, rect.Top + by, rect.Right - by, rect.Bottom - by);
}
