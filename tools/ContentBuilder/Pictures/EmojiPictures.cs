/*
 * Draws animated emoji from vector paths and packs them, with two data assets that refer to them,
 * for the game's texts and chat. An entry in Emoji pairs a code with a routine that takes the
 * canvas and a frame number; Pictures runs it once for each frame. All builds the atlas from those
 * pictures, then writes the inline list with places on the sheet and the numbered list with the
 * frames' paths. NameOf ties these together, as it names both the pictures and the references to
 * them.
 */
using System.Text;
using System.Text.Json.Nodes;
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>
/// What players write to each other: lit faces and a few things, drawn in a box of 100 by 100. Each has three pictures that play in
/// turn. The first is named by its code point.
/// </summary>
public static class EmojiPictures
{
    private const string Folder = "UI/Atlas/emoji";
    /// <summary>
    /// Size is in pixels, while the routines draw in a box of 100. Frames counts the pictures of an
    /// emoji; the routines treat 0, 1 and 2 separately.
    /// </summary>
    private const int Size = 96, Frames = 3;

    /// <summary>
    /// The place in this list is the number that players write, starting with 1. New entries belong
    /// at the end, since one put in between would change what the later numbers mean.
    /// </summary>
    private static readonly (string Code, Action<SKCanvas, int> Draw)[] Emoji =
    [
        ("1f600", (canvas, frame) =>
        {
            Face(canvas, Palette.Lamp);
            // The middle picture is a blink: closed lids take the place of the eyes.
            if (frame == 1) Lines(canvas, 6, "M28 42 Q35 34 42 42 M58 42 Q65 34 72 42");
            else Eyes(canvas, 1);
            Fill(canvas, Palette.Berry.Step(-0.35f), "M28 54 Q50 62 72 54 Q70 80 50 80 Q30 80 28 54 Z");
            // Teeth lie over the upper part of the mouth, so they have to be drawn after it.
            Fill(canvas, Palette.Cream, "M32 57 Q50 64 68 57 L66 63 Q50 69 34 63 Z");
        }),
        ("1f60d", (canvas, frame) =>
        {
            Face(canvas, Palette.Lamp);
            // A heartbeat: normal, large, then nearly back.
            var beat = frame switch { 0 => 1, 1 => 1.2f, _ => 1.08f };
            foreach (var x in (float[])[33, 67])
            {
                // Each heart is drawn around its own zero point, so it grows in place. Without
                // save and restore the second would be moved and scaled on top of the first.
                canvas.Save();
                canvas.Translate(x, 40);
                canvas.Scale(beat);
                Fill(canvas, Palette.Berry, "M0 14 Q-17 2 -13 -8 Q-8 -15 0 -6 Q8 -15 13 -8 Q17 2 0 14 Z");
                canvas.Restore();
            }
            Lines(canvas, 6, "M34 62 Q50 76 66 62");
        }),
        ("1f622", (canvas, frame) =>
        {
            Face(canvas, Palette.Lamp.Step(0.2f));
            Eyes(canvas, 0.8f);
            Lines(canvas, 5, "M26 32 Q32 28 40 30 M74 32 Q68 28 60 30");
            Lines(canvas, 6, "M38 72 Q50 62 62 72");
            // The tear falls by 9 in each picture. The shift comes last, so the face stays where
            // it is.
            canvas.Translate(0, frame * 9);
            Fill(canvas, Palette.Pond, "M70 48 Q80 62 70 68 Q60 62 70 48 Z");
        }),
        ("1f620", (canvas, frame) =>
        {
            // The shift comes first and shakes the whole head. The face leaves 3 free at each
            // side, so 2 does not cut it off.
            canvas.Translate(frame == 1 ? -2 : frame == 2 ? 2 : 0, 0);
            Face(canvas, Palette.Ember);
            Eyes(canvas, 0.9f);
            Lines(canvas, 7, "M24 28 L42 37 M76 28 L58 37");
            Lines(canvas, 6, "M36 72 Q50 60 64 72");
        }),
        ("1f631", (canvas, frame) =>
        {
            Face(canvas, Palette.Pond.Step(0.35f));
            // In the middle picture the eyes widen and the mouth opens with them, 17 instead of 14
            // from its middle.
            Eyes(canvas, frame == 1 ? 1.25f : 1);
            canvas.DrawOval(50, 69, 10, frame == 1 ? 17 : 14, Ink.Fill(Palette.Night));
        }),
        ("1f525", (canvas, frame) =>
        {
            // The slant grows with y, measured from the top: 0.08 moves a point at y 4 by 0.3 and
            // one at y 96 by 7.7.
            canvas.Skew(frame == 1 ? 0.08f : frame == 2 ? -0.08f : 0, 0);
            // Three flames from large to small, each leaving a border of the one beneath it.
            Fill(canvas, Palette.Night, "M52 4 Q88 40 82 66 Q74 96 50 96 Q26 96 18 68 Q16 48 34 34 Q38 46 46 46 Q60 30 52 4 Z");
            Fill(canvas, Palette.Ember, "M54 14 Q82 44 76 66 Q70 90 50 90 Q30 90 24 66 Q22 52 32 44 Q38 54 48 53 Q64 38 54 14 Z");
            Fill(canvas, Palette.Lamp, "M52 48 Q68 62 64 76 Q58 88 50 88 Q38 88 36 74 Q36 64 52 48 Z");
        }),
        ("1f44d", (canvas, frame) =>
        {
            // Turns about (40, 80), low on the hand, so the thumb swings widely while the wrist
            // hardly moves. Negative degrees go anticlockwise.
            canvas.RotateDegrees(frame switch { 1 => -12, 2 => -4, _ => 0 }, 40, 80);
            const string hand = "M34 46 L48 12 Q62 10 60 26 L56 42 H82 Q92 44 88 54 L80 80 Q78 88 68 88 H34 Z";
            // The fill that follows covers the inner half of this line, which leaves 6 as an
            // outline.
            canvas.DrawPath(Ink.Path(hand), Ink.Line(Palette.Night, 12));
            Fill(canvas, Palette.Lamp, hand);
            canvas.DrawRoundRect(10, 46, 20, 42, 5, 5, Ink.Line(Palette.Night, 10));
            canvas.DrawRoundRect(10, 46, 20, 42, 5, 5, Ink.Fill(Palette.Pond));
        }),
        ("2728", (canvas, frame) =>
        {
            // One factor for each star, in the order of the list below, so that they twinkle at
            // different times. Both lists need the same length.
            float[] sizes = frame switch { 0 => [1, 0.5f, 0.75f], 1 => [0.8f, 0.8f, 0.5f], _ => [0.9f, 0.65f, 1] };
            (float X, float Y, float Size)[] stars = [(40, 56, 38), (76, 26, 20), (78, 78, 16)];
            for (var i = 0; i < stars.Length; i++)
            {
                canvas.Save();
                canvas.Translate(stars[i].X, stars[i].Y);
                // The path reaches 10 from its middle, hence the division: 38 * 1 / 10 scales by
                // 3.8 and gives a reach of 38. The outline's width is scaled along with it.
                canvas.Scale(stars[i].Size * sizes[i] / 10);
                const string star = "M0 -10 Q2 -2 10 0 Q2 2 0 10 Q-2 2 -10 0 Q-2 -2 0 -10 Z";
                canvas.DrawPath(Ink.Path(star), Ink.Line(Palette.Night, 2.4f));
                Fill(canvas, i == 1 ? Palette.Cream : Palette.Lamp, star);
                canvas.Restore();
            }
        }),
    ];

    /// <summary>
    /// The frames of one emoji follow each other, in the order of the list.
    /// </summary>
    public static IEnumerable<Picture> Pictures() => Emoji.SelectMany(emoji => Enumerable.Range(0, Frames).Select(frame => Draw(emoji.Code, emoji.Draw, frame)));

    /// <summary>The atlas, the pictures that texts show between words, and the emoji that players write as numbers from 1 on.</summary>
    public static IEnumerable<Asset> All()
    {
        // Drawn once and kept, because the atlas and the places on its sheet must come from the
        // same pictures in the same order.
        Picture[] pictures = [.. Pictures()];
        Asset[] atlas = [.. Atlas.Make(Folder, pictures)];
        // The paths of the single sprites, which the numbered list declares as what it uses.
        string[] sprites = [.. atlas.Where(asset => asset.Kind == "sprite").Select(asset => asset.Path)];
        // For each picture its name and its rectangle in pixels on the atlas sheet.
        var inline = new JsonArray([.. Atlas.Places(pictures).Select(place => (JsonNode)new JsonObject
        {
            ["name"] = place.Name, ["rect"] = new JsonArray(place.Pixels.X, place.Pixels.Y, place.Pixels.Width, place.Pixels.Height),
        })]);
        var numbered = new JsonArray([.. Emoji.Select((emoji, i) => (JsonNode)new JsonObject
        {
            // Counted from 1 and written as text. The first emoji is "1", with the frames 1f600,
            // 1f600_1 and 1f600_2 in playing order.
            ["id"] = (i + 1).ToString(),
            ["spriteList"] = new JsonArray([.. Enumerable.Range(0, Frames).Select(frame => (JsonNode)$"asset:{Folder}/{NameOf(emoji.Code, frame)}")]),
        })]);
        return
        [
            .. atlas,
            Data("inline", "SpriteAsset", new JsonObject { ["texSource"] = $"asset:{Folder}/sheet", ["listSpriteInfo"] = inline }, [Folder + "/sheet"]),
            Data("numbers", "EmojDatabase", new JsonObject { ["emojs"] = numbered }, sprites),
        ];
    }

    /// <summary>
    /// Wraps the fields with their type as JSON. What the fields refer to by path has to be named
    /// in uses as well, since it is not read out of them.
    /// </summary>
    private static Asset Data(string name, string type, JsonObject fields, string[] uses) =>
        new($"{Folder}/{name}", "data", Encoding.UTF8.GetBytes(new JsonObject { ["type"] = type, ["fields"] = fields }.ToJsonString())) { Bundle = Folder, Uses = uses };

    /// <summary>
    /// The first frame bears the bare code, so a text that names only the code finds a picture.
    /// </summary>
    private static string NameOf(string code, int frame) => frame == 0 ? code : $"{code}_{frame}";

    private static Picture Draw(string code, Action<SKCanvas, int> draw, int frame) => Picture.Draw(NameOf(code, frame), Size, Size, canvas =>
    {
        // Brings the box of 100 down to 96 pixels. It has to precede the routine, and it scales
        // line widths too.
        canvas.Scale(Size / 100f);
        draw(canvas, frame);
    });

    /// <summary>
    /// The coloured disc is 5 smaller than the dark one, which leaves the outline. It covers what
    /// is beneath it, so features are drawn afterwards.
    /// </summary>
    private static void Face(SKCanvas canvas, Vector3 color)
    {
        canvas.DrawCircle(50, 50, 47, Ink.Fill(Palette.Night));
        canvas.DrawCircle(50, 50, 42, Ink.Blend(color.Step(0.35f), color.Step(-0.08f), 10, 92));
    }

    /// <summary>
    /// Size scales the ovals and their glints but not their places, so the eyes grow about fixed
    /// centres at 35 and 65.
    /// </summary>
    private static void Eyes(SKCanvas canvas, float size)
    {
        foreach (var x in (float[])[35, 65])
        {
            canvas.DrawOval(x, 40, 6 * size, 9 * size, Ink.Fill(Palette.Night));
            canvas.DrawCircle(x + 2, 36, 2.4f * size, Ink.Fill(Palette.Cream));
        }
    }

    private static void Fill(SKCanvas canvas, Vector3 color, string path) => canvas.DrawPath(Ink.Path(path), Ink.Fill(color));

    private static void Lines(SKCanvas canvas, float width, string path) => canvas.DrawPath(Ink.Path(path), Ink.Line(Palette.Night, width));
}
