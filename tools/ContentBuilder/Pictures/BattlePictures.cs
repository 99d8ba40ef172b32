/*
 * Draws the buttons, numbers, badges, card frames, bars and signs of the battle and yields them
 * under fixed names. All is the only way in: it goes through the tables at the top and calls one
 * small drawing method for each kind of picture, then passes on the cards from CardPictures.
 * Symbol and Write are the shared helpers for icons and text. Pictures are drawn lazily, while the
 * result is enumerated.
 */
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>The pictures that the battle asks for by name.</summary>
public static class BattlePictures
{
    /// <summary>
    /// When the font cannot be loaded from here, Write falls back to the default typeface.
    /// </summary>
    public const string Hand = "/usr/share/fonts/truetype/quicksand/Quicksand-Bold.ttf";

    /// <summary>
    /// The order counts: the place in this list, from 1, is the number in the name of the star. The
    /// names become part of the card pictures' names.
    /// </summary>
    private static readonly (string Name, Vector3 Color)[] Qualities =
    [
        ("hui", Palette.Dusk.Step(0.35f)), ("lan", Palette.Pond), ("zi", Palette.Heather), ("cheng", Palette.Ember), ("hong", Palette.Berry),
        ("baijin", Palette.Cream.Step(-0.12f)), ("xuancai", Palette.Lamp),
    ];

    /// <summary>What a picture has to say must be read in every language.</summary>
    private static readonly (string Name, string Icon, Vector3 Color)[] Signs =
    [
        ("break", "broken", Palette.Ember), ("dodge", "dodge", Palette.Pond), ("block", "shield", Palette.Cream), ("immune", "undying", Palette.Lamp), ("tip_rally", "buff_up", Palette.Lamp),
        ("ui_zd_boss_zongshanghai_txt", "battle", Palette.Cream), ("ui_zd_boss_xinjilu_txt", "trophy", Palette.Lamp),
    ];

    private static readonly string[] Speeds = ["x1", "x1.5", "x2"];

    /// <summary>
    /// Each entry is both the name of an icon and, after "state_", the name of the finished
    /// picture.
    /// </summary>
    private static readonly string[] States =
        ["buff_up", "buff_down", "burn", "poison", "bleed", "freeze", "stone", "stun", "silence", "taunt", "sleep", "hide", "haste", "slow", "link", "thorns", "undying", "heal", "armour", "shield"];

    public static IEnumerable<Picture> All()
    {
        // Keep this one first: in an atlas the first picture stands in for a missing one.
        yield return IconPictures.All().First(icon => icon.Name == "question");
        yield return RoundButton("ui_zd_bar_zidong1", "auto", Palette.Dusk.Step(0.2f));
        yield return RoundButton("ui_zd_bar_zidong2", "auto", Palette.Ember);
        yield return RoundButton("pause", "pause", Palette.Dusk.Step(0.2f));
        yield return RoundButton("skip", "skip", Palette.Dusk.Step(0.2f));
        for (var i = 0; i < Speeds.Length; i++) yield return Speed($"speed_{i + 1}", Speeds[i]);
        yield return Cancel("ui_zd_bar_quxiaoshifa", Palette.Dusk);
        yield return Cancel("ui_zd_bar_quxiaoshifa1", Palette.Berry);
        for (var i = 0; i <= 3; i++) yield return Number($"ui_zd_hjj_shuzhi{i}", i.ToString(), 96, Palette.Cream);
        // Starts at 2, so there is no "x1" here.
        for (var i = 2; i <= 9; i++) yield return Number($"ui_zd_lp_{i}", "x" + i, 112, Palette.Lamp);
        // Without colours the badge shows five empty petals and a darker ring.
        yield return Bond("ui_ydsm_pic_sz07");
        yield return Bond("bond_three", Palette.Ember, Palette.Ember, Palette.Ember);
        yield return Bond("bond_pairs", Palette.Ember, Palette.Ember, Palette.Ember, Palette.Pond, Palette.Pond);
        yield return Bond("bond_all", Palette.Ember, Palette.Pond, Palette.Moor, Palette.Clay, Palette.Heather);
        yield return Bond("bond_five", Palette.Berry, Palette.Berry, Palette.Berry, Palette.Berry, Palette.Berry);
        yield return Bond("bond_lamp", Palette.Lamp, Palette.Lamp, Palette.Lamp, Palette.Lamp, Palette.Lamp);
        foreach ((var name, var color) in Qualities)
        {
            yield return CardShade($"ui_zd_ing_kapai{name}1", color);
            yield return CardFrame($"ui_zd_ing_kapai{name}2", color);
        }
        // Numbers begin at 1, so "hui" gives star 1 and "xuancai" star 7.
        for (var i = 0; i < Qualities.Length; i++) yield return Star($"ui_ty_kapaipinjie_{i + 1}", Qualities[i].Color);
        foreach ((var name, var color) in ((string, Vector3)[])[("hong", Palette.Berry), ("huang", Palette.Lamp), ("lan", Palette.Pond)]) yield return Bar("ui-zd-img-xuetiao" + name, color);
        yield return Bar("bar_guard", Palette.Cream.Step(-0.08f));
        yield return Bar("bar_virtual", Palette.Heather.Step(0.2f));
        yield return Label("ui-zd-bar-beidong", "refresh", Palette.Dusk.Step(0.1f));
        yield return Label("ui-zd-bar-zhudong", "play", Palette.Ember);
        foreach ((var name, var icon, var color) in Signs) yield return Sign(name, icon, color);
        // The states listed here get a green disc; a state that is added only to States falls to
        // the red one.
        foreach (var state in States) yield return IconPictures.OnDisc("state_" + state, state, state is "buff_up" or "haste" or "heal" or "shield" or "armour" or "undying" ? Palette.Moor.Step(0.1f) : Palette.Berry);
        yield return FootRing("foot_atk", Palette.Pond);
        yield return FootRing("foot_def", Palette.Berry);
        yield return TornPaper();
        foreach (var card in CardPictures.All()) yield return card;
    }

    private static Picture RoundButton(string name, string icon, Vector3 color) => Picture.Draw(name, 120, 120, canvas =>
    {
        // The dark disc is larger and 4 lower than the coloured one. Both begin at y = 10, but it
        // ends at 118 instead of 110, so its edge shows below and not on top.
        canvas.DrawCircle(60, 64, 54, Ink.Fill(Palette.Night));
        canvas.DrawCircle(60, 60, 50, Ink.Blend(color.Step(0.15f), color.Step(-0.15f), 10, 110));
        canvas.DrawCircle(60, 60, 46, Ink.Line(Palette.Cream, 3, 0.4f));
        Symbol(canvas, icon, new SKRect(28, 28, 92, 92));
    });

    private static Picture Speed(string name, string text) => Picture.Draw(name, 120, 120, canvas =>
    {
        canvas.DrawCircle(60, 64, 54, Ink.Fill(Palette.Night));
        canvas.DrawCircle(60, 60, 50, Ink.Blend(Palette.Pond, Palette.Pond.Step(-0.3f), 10, 110));
        // "x1.5" has four characters and takes the smaller size; "x1" and "x2" take 46. An outline
        // of 0 leaves the outline out.
        Write(canvas, text, 60, 74, text.Length > 2 ? 36 : 46, Palette.Cream, 0);
    });

    private static Picture Cancel(string name, Vector3 color) => Picture.Draw(name, 400, 110, canvas =>
    {
        canvas.DrawRoundRect(4, 4, 392, 102, 51, 51, Ink.Fill(color, 0.85f));
        canvas.DrawRoundRect(8, 8, 384, 94, 47, 47, Ink.Line(Palette.Cream, 3, 0.7f));
        Symbol(canvas, "close", new SKRect(36, 27, 92, 83));
    });

    /// <summary>
    /// Each character after the first widens the picture by half the size: "x2" at 112 is 168 wide
    /// and centred on 84. The outline grows with the size as well.
    /// </summary>
    private static Picture Number(string name, string text, int size, Vector3 color) => Picture.Draw(name, size + (text.Length - 1) * size / 2, size, canvas =>
        Write(canvas, text, (size + (text.Length - 1) * size / 2) / 2f, size * 0.82f, size * 0.86f, color, size * 0.1f));

    private static Picture CardFrame(string name, Vector3 color) => Picture.Draw(name, 240, 300, canvas =>
    {
        // The rounded corners of all three lines end at most 36 from the edge (5 + 30, 10 + 26, 15
        // + 21), so they lie within the border of 40 given below.
        canvas.DrawRoundRect(5, 5, 230, 290, 30, 30, Ink.Line(Palette.Night, 10));
        canvas.DrawRoundRect(10, 10, 220, 280, 26, 26, Ink.Line(color.Step(0.15f), 9));
        canvas.DrawRoundRect(15, 15, 210, 270, 21, 21, Ink.Line(Palette.Night, 3, 0.6f));
    }, new Vector4(40));

    private static Picture CardShade(string name, Vector3 color) => Picture.Draw(name, 64, 160, canvas =>
    {
        // The gradient starts at y = 40, and Clamp carries its clear first colour upward, so the
        // top 40 rows stay empty.
        using var paint = new SKPaint { Shader = SKShader.CreateLinearGradient(new SKPoint(0, 40), new SKPoint(0, 160), [Ink.Color(color.Step(-0.5f), 0), Ink.Color(color.Step(-0.6f), 0.95f)], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, 0, 64, 160, paint);
    });

    private static Picture Star(string name, Vector3 color) => Picture.Draw(name, 44, 44, canvas =>
    {
        var star = Ink.Path("M22 4 L27 16 L40 17 L30 25 L33 38 L22 31 L11 38 L14 25 L4 17 L17 16 Z");
        // Drawn before the fill, which covers the inner half of the line and leaves 3 pixels as an
        // edge.
        canvas.DrawPath(star, Ink.Line(Palette.Night, 6));
        canvas.DrawPath(star, Ink.Fill(Vector3.Lerp(color, Palette.Lamp, 0.55f)));
    });

    private static Picture Bar(string name, Vector3 color) => Picture.Draw(name, 64, 28, canvas =>
    {
        // The bands run the full width without round ends, so each column is alike and the bar can
        // be stretched sideways.
        canvas.DrawRect(0, 0, 64, 28, Ink.Fill(color));
        canvas.DrawRect(0, 0, 64, 9, Ink.Fill(Palette.Cream, 0.35f));
        canvas.DrawRect(0, 22, 64, 6, Ink.Fill(Palette.Night, 0.25f));
    });

    private static Picture Label(string name, string icon, Vector3 color) => Picture.Draw(name, 120, 52, canvas =>
    {
        canvas.DrawRoundRect(3, 3, 114, 46, 23, 23, Ink.Fill(color));
        Symbol(canvas, icon, new SKRect(42, 8, 78, 44));
    });

    /// <summary>A brass badge with a petal for each fighter of the bond; without one its petals are empty.</summary>
    private static Picture Bond(string name, params Vector3[] petals) => Picture.Draw(name, 120, 120, canvas =>
    {
        // The dark disc lies under ring and petals and reaches to 3 pixels from the edge.
        canvas.DrawCircle(60, 60, 57, Ink.Fill(Palette.Night));
        canvas.DrawCircle(60, 60, 51, Ink.Line(Palette.Lamp.Step(petals.Length == 0 ? -0.45f : -0.1f), 5));
        // There are five places, 72 degrees apart. Missing colours leave faint petals, and colours
        // after the fifth are not drawn.
        for (var i = 0; i < 5; i++)
        {
            // Save and Restore undo each turn, or the angles would add up from petal to petal.
            canvas.Save();
            canvas.RotateDegrees(i * 72, 60, 60);
            var petal = Ink.Path("M60 52 Q44 40 60 14 Q76 40 60 52 Z");
            canvas.DrawPath(petal, Ink.Fill(i < petals.Length ? petals[i] : Palette.Dusk, i < petals.Length ? 1 : 0.8f));
            canvas.DrawPath(petal, Ink.Line(Palette.Cream, 2, i < petals.Length ? 0.6f : 0.15f));
            canvas.Restore();
        }
    });

    /// <summary>An icon with an edge all around, so that it is seen before everything.</summary>
    private static Picture Sign(string name, string icon, Vector3 color) => Picture.Draw(name, 156, 80, canvas =>
    {
        const int edges = 8;
        // First throws when no icon has this name, so the Icon column of Signs must match
        // IconPictures.
        using var image = SKImage.FromBitmap(IconPictures.All().First(i => i.Name == icon).Bitmap);
        // Eight dark copies, 45 degrees apart and 4 pixels out, make the edge. The coloured one
        // must come last to lie on top.
        for (var edge = 0; edge < edges; edge++) Stamp(Palette.Night, 4 * MathF.Cos(edge * MathF.Tau / edges), 4 * MathF.Sin(edge * MathF.Tau / edges));
        Stamp(color, 0, 0);

        void Stamp(Vector3 tint, float x, float y)
        {
            // SrcIn keeps the icon's alpha and replaces its colours by the tint.
            using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Ink.Color(tint), SKBlendMode.SrcIn) };
            // 42 and 4 centre the 72 pixels in 156 by 80. Moved by 4, a copy just touches the top
            // or bottom edge and is not cut off.
            canvas.DrawImage(image, SKRect.Create(42 + x, 4 + y, 72, 72), new SKSamplingOptions(SKCubicResampler.Mitchell), paint);
        }
    });

    private static Picture FootRing(string name, Vector3 color) => Picture.Draw(name, 192, 192, canvas =>
    {
        canvas.DrawCircle(96, 96, 84, Ink.Fill(color, 0.16f));
        // Half of the 8 pixels lie outside the radius: the ring reaches 88 of 96 and leaves a
        // clear margin.
        canvas.DrawCircle(96, 96, 84, Ink.Line(color, 8, 0.85f));
        canvas.DrawCircle(96, 96, 72, Ink.Line(color.Step(0.4f), 3, 0.6f));
    });

    private static Picture TornPaper() => Picture.Draw("torn_paper", 1024, 320, canvas =>
    {
        // The fixed seed tears the paper the same way each time. All draws come from this one
        // sequence, so an added or moved call changes everything after it.
        var random = new Random(6);
        var edge = "M0 40";
        // Goes along the top from left to right, with heights from 32 to 49; the next loop comes
        // back along the bottom, from 278 to 295, so that the closed path does not cross itself.
        for (var x = 40; x <= 1024; x += 32) edge += FormattableString.Invariant($" L{x} {32 + random.Next(18)}");
        for (var x = 1024; x >= 0; x -= 32) edge += FormattableString.Invariant($" L{x} {278 + random.Next(18)}");
        canvas.DrawPath(Ink.Path(edge + " Z"), Ink.Line(Palette.Night, 12));
        canvas.DrawPath(Ink.Path(edge + " Z"), Ink.Blend(Palette.Ember, Palette.Berry.Step(-0.2f), 30, 300));
        // Faint streaks that all end at y = 160, laid over the finished paper.
        for (var i = 0; i < 22; i++) canvas.DrawLine(random.Next(1024), 50 + random.Next(220), random.Next(1024), 160, Ink.Line(Palette.Lamp, 3, 0.13f));
    });

    private static void Symbol(SKCanvas canvas, string icon, SKRect at)
    {
        // Looks through the icons anew for each call, and throws when none has this name.
        using var image = SKImage.FromBitmap(IconPictures.All().First(i => i.Name == icon).Bitmap);
        using var shade = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Ink.Color(Palette.Night, 0.4f), SKBlendMode.SrcIn) };
        // The shadow is the same icon in dark, 4 pixels lower, and has to be drawn before the icon
        // itself.
        canvas.DrawImage(image, new SKRect(at.Left, at.Top + 4, at.Right, at.Bottom + 4), new SKSamplingOptions(SKCubicResampler.Mitchell), shade);
        canvas.DrawImage(image, at, new SKSamplingOptions(SKCubicResampler.Mitchell));
    }

    /// <summary>
    /// Here x is the middle of the text and y its baseline, not its top.
    /// </summary>
    private static void Write(SKCanvas canvas, string text, float x, float y, float size, Vector3 color, float outline)
    {
        using var face = SKTypeface.FromFile(Hand);
        using var font = new SKFont(face ?? SKTypeface.Default, size) { Edging = SKFontEdging.Antialias };
        // The outline comes first, so that the fill covers its inner half and the letters keep
        // their width.
        if (outline > 0) canvas.DrawText(text, x, y, SKTextAlign.Center, font, Ink.Line(Palette.Night, outline));
        canvas.DrawText(text, x, y, SKTextAlign.Center, font, Ink.Fill(color));
    }
}
