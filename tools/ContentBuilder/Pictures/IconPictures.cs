/*
 * Keeps the icons as a table of short path strings and reads it in two ways: Draw paints an entry
 * with Skia, while Outline combines it by geometry into one path. All draws the whole table, and
 * OnDisc sets one drawn entry with its shadow on a tinted disc. Both readers look at the first
 * character of a string to choose between filling, cutting and stroking, so a new kind of prefix
 * has to be taught to both. The strings of an entry apply in order, and a cut touches only what
 * came before it.
 */
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>
/// Icons: white silhouettes of at most three shapes with round ends, drawn in a box of 100 by 100.
/// A path beginning with "-" is cut out, one beginning with a number is a line of that width.
/// </summary>
public static class IconPictures
{
    private const int Size = 96;

    /// <summary>
    /// Order matters within an entry: the lock's body and shackle come first, and the keyhole is
    /// then cut from them; placed first, it would cut nothing. A dot is a line of 0.1 units whose
    /// round ends make a disc as wide as the pen. A full circle is an arc that ends 0.1 beside its
    /// start, because an arc between equal points draws nothing. Names have to be unique, since
    /// lookups take the first match.
    /// </summary>
    private static readonly (string Name, string[] Paths)[] Icons =
    [
        ("question", ["14 M32 36 Q32 18 50 18 Q68 18 68 35 Q68 48 50 54 L50 62", "16 M50 80 L50 80.1"]),
        ("close", ["14 M26 26 L74 74", "14 M74 26 L26 74"]),
        ("back", ["14 M58 22 L30 50 L58 78", "14 M32 50 L76 50"]),
        ("next", ["14 M40 22 L68 50 L40 78"]),
        ("check", ["15 M22 52 L42 72 L78 30"]),
        ("plus", ["14 M50 24 L50 76", "14 M24 50 L76 50"]),
        ("minus", ["14 M24 50 L76 50"]),
        ("lock", ["M26 46 H74 V82 H26 Z", "9 M34 46 V34 Q34 18 50 18 Q66 18 66 34 V46", "-M46 58 H54 V72 H46 Z"]),
        ("gear", ["M50 24 A26 26 0 1 1 49.9 24 Z", "11 M50 14 V86 M14 50 H86 M25 25 L75 75 M75 25 L25 75", "-M50 38 A12 12 0 1 1 49.9 38 Z"]),
        ("sound", ["M20 40 H34 L54 24 V76 L34 60 H20 Z", "8 M66 38 Q74 50 66 62", "8 M76 28 Q90 50 76 72"]),
        ("mail", ["M16 28 H84 V74 H16 Z", "-M18 28 L50 54 L82 28 L84 34 L50 62 L16 34 Z"]),
        ("bag", ["M24 40 H76 L82 84 H18 Z", "9 M36 44 V30 Q36 16 50 16 Q64 16 64 30 V44"]),
        ("map", ["M14 26 L38 18 L62 26 L86 18 V74 L62 82 L38 74 L14 82 Z", "-M36 24 H40 V70 H36 Z", "-M60 30 H64 V76 H60 Z"]),
        ("heroes", ["M36 22 A14 14 0 1 1 35.9 22 Z M14 82 Q14 54 36 54 Q58 54 58 82 Z", "M68 30 A11 11 0 1 1 67.9 30 Z M64 80 Q64 62 58 56 Q84 50 88 80 Z"]),
        ("battle", ["12 M24 24 L68 68", "12 M76 24 L32 68", "9 M58 78 L78 58 M42 78 L22 58"]),
        ("lantern", ["9 M36 24 Q50 6 64 24", "M30 26 H70 L64 78 H36 Z", "-M50 40 Q62 54 50 66 Q38 54 50 40 Z"]),
        ("flame", ["M52 12 Q80 42 74 62 Q68 86 50 86 Q30 86 26 64 Q24 50 38 38 Q40 50 48 50 Q58 36 52 12 Z", "-M50 58 Q62 68 56 78 Q50 82 44 78 Q38 68 50 58 Z"]),
        ("drop", ["M50 12 Q78 50 74 66 Q68 86 50 86 Q32 86 26 66 Q22 50 50 12 Z"]),
        ("leaf", ["M18 78 Q12 26 82 18 Q82 78 30 78 Z", "-M24 80 Q40 50 66 34 L69 37 Q46 54 32 82 Z"]),
        ("rock", ["M18 74 L26 40 L48 22 L74 34 L86 70 L60 82 Z", "-M48 26 L52 48 L36 60 L32 56 L46 46 Z"]),
        ("moon", ["M62 14 A38 38 0 1 0 86 62 A32 32 0 0 1 62 14 Z"]),
        ("star", ["M50 12 L61 38 L89 40 L67 58 L74 86 L50 70 L26 86 L33 58 L11 40 L39 38 Z"]),
        ("sword", ["13 M36 62 L78 20", "9 M26 50 L50 74", "12 M32 68 L20 80"]),
        ("shield", ["M50 12 L82 24 Q84 66 50 88 Q16 66 18 24 Z", "-M50 24 V76 Q28 62 28 32 Z"]),
        ("bow", ["9 M30 14 Q92 50 30 86", "5 M30 14 V86", "7 M18 50 H84 M74 40 L84 50 L74 60"]),
        ("staff", ["10 M28 86 L60 30", "M66 12 A15 15 0 1 1 65.9 12 Z"]),
        ("heart", ["M50 84 Q10 56 16 32 Q22 14 38 18 Q48 20 50 32 Q52 20 62 18 Q78 14 84 32 Q90 56 50 84 Z"]),
        ("clock", ["M50 12 A38 38 0 1 1 49.9 12 Z", "-M46 26 H54 V48 L68 60 L63 66 L46 53 Z"]),
        ("coin", ["M50 14 A36 36 0 1 1 49.9 14 Z", "-M50 30 Q66 48 58 62 Q50 72 42 62 Q34 48 50 30 Z"]),
        ("gem", ["M30 20 H70 L88 42 L50 86 L12 42 Z", "-M30 40 H70 V45 H30 Z"]),
        ("book", ["M14 24 Q36 16 48 26 V82 Q36 72 14 78 Z", "M86 24 Q64 16 52 26 V82 Q64 72 86 78 Z"]),
        ("chat", ["M16 20 H84 V66 H50 L30 84 V66 H16 Z", "-M32 40 H68 V46 H32 Z"]),
        ("friends", ["M34 26 A13 13 0 1 1 33.9 26 Z", "M66 26 A13 13 0 1 1 65.9 26 Z", "M12 80 Q12 56 34 56 Q46 56 50 64 Q54 56 66 56 Q88 56 88 80 Z"]),
        ("refresh", ["10 M76 34 Q62 16 42 20 Q20 28 20 50 Q22 76 50 78 Q72 78 78 58", "M84 16 V42 H58 Z"]),
        ("pause", ["15 M36 26 V74", "15 M64 26 V74"]),
        ("play", ["M30 18 L82 50 L30 82 Z"]),
        ("skip", ["M10 24 L42 50 L10 76 Z", "M40 24 L72 50 L40 76 Z", "11 M83 28 V72"]),
        ("auto", ["M24 34 H76 Q84 34 84 42 V74 Q84 82 76 82 H24 Q16 82 16 74 V42 Q16 34 24 34 Z", "8 M50 34 V18 M50 17 V16.9", "-M34 50 A7 7 0 1 1 33.9 50 Z M66 50 A7 7 0 1 1 65.9 50 Z"]),
        ("dodge", ["12 M16 76 Q22 22 58 30 Q74 34 76 56", "M58 52 H94 L76 84 Z"]),
        ("broken", ["M50 12 L82 24 Q84 66 50 88 Q16 66 18 24 Z", "-M50 6 L42 36 L56 50 L44 94 H54 L66 48 L52 34 L60 6 Z"]),
        ("trophy", ["M28 16 H72 V40 Q70 62 50 62 Q30 62 28 40 Z", "7 M28 24 H14 Q14 46 32 46 M72 24 H86 Q86 46 68 46", "11 M50 62 V80 M34 84 H66"]),
        ("gift", ["M16 36 H84 V50 H16 Z", "M22 56 H78 V86 H22 Z", "7 M50 36 Q30 10 28 26 Q30 36 50 36 Q70 36 72 26 Q70 10 50 36"]),
        ("download", ["13 M50 16 V58", "13 M30 42 L50 62 L70 42", "11 M20 82 H80"]),
        // states of fighters
        ("buff_up", ["13 M50 80 V26", "13 M28 46 L50 22 L72 46"]),
        ("buff_down", ["13 M50 20 V74", "13 M28 54 L50 78 L72 54"]),
        ("burn", ["M52 12 Q80 42 74 62 Q68 86 50 86 Q30 86 26 64 Q24 50 38 38 Q40 50 48 50 Q58 36 52 12 Z"]),
        ("poison", ["M50 14 A30 26 0 1 1 49.9 14 Z M36 62 H64 V82 H36 Z", "-M38 34 A7 7 0 1 1 37.9 34 Z M62 34 A7 7 0 1 1 61.9 34 Z", "-M48 66 H52 V82 H48 Z"]),
        ("bleed", ["M34 18 Q52 44 50 56 Q46 68 34 68 Q22 68 18 56 Q16 44 34 18 Z", "M68 40 Q82 60 80 70 Q76 82 68 82 Q60 82 56 70 Q54 60 68 40 Z"]),
        ("freeze", ["9 M50 12 V88 M17 31 L83 69 M83 31 L17 69", "7 M40 20 L50 30 L60 20 M40 80 L50 70 L60 80"]),
        ("stone", ["M22 30 L50 14 L78 30 V70 L50 86 L22 70 Z", "-M48 30 L56 46 L46 56 L54 72 L48 72 L38 56 L48 46 Z"]),
        ("stun", ["M50 8 L57 25 L74 26 L61 37 L65 54 L50 44 L35 54 L39 37 L26 26 L43 25 Z", "8 M18 62 Q20 84 50 84 Q80 84 82 62 Q80 72 50 72"]),
        ("silence", ["M16 22 H84 V66 H54 L34 84 V66 H16 Z", "-M32 32 L38 28 L68 56 L62 60 Z M62 28 L68 32 L38 60 L32 56 Z"]),
        ("taunt", ["M20 18 H62 V64 H40 L24 80 V64 H20 Z", "12 M80 18 V56", "13 M80 76 V76.1"]),
        ("sleep", ["11 M20 22 H46 L20 54 H46", "9 M58 48 H80 L58 76 H80"]),
        ("hide", ["9 M12 50 Q50 14 88 50 Q50 86 12 50", "M50 38 A12 12 0 1 1 49.9 38 Z", "10 M22 80 L78 20"]),
        ("haste", ["10 M16 30 H50 M10 50 H40 M16 70 H50", "M52 20 L90 50 L52 80 Z"]),
        ("slow", ["M56 44 A22 22 0 1 1 55.9 44 Z", "10 M10 84 H86", "8 M22 82 Q16 56 28 46 M22 46 V34"]),
        ("link", ["10 M44 34 L54 24 Q66 14 78 26 Q88 38 76 48 L66 58", "10 M56 66 L46 76 Q34 86 22 74 Q12 62 24 52 L34 42", "9 M40 60 L60 40"]),
        ("thorns", ["M50 10 L60 36 L88 28 L70 50 L88 72 L60 64 L50 90 L40 64 L12 72 L30 50 L12 28 L40 36 Z"]),
        ("undying", ["M50 84 Q10 56 16 32 Q22 14 38 18 Q48 20 50 32 Q52 20 62 18 Q78 14 84 32 Q90 56 50 84 Z", "-M46 36 H54 V46 H64 V54 H54 V66 H46 V54 H36 V46 H46 Z"]),
        ("heal", ["M38 16 H62 V38 H84 V62 H62 V84 H38 V62 H16 V38 H38 Z"]),
        ("armour", ["M18 22 L38 16 Q50 28 62 16 L82 22 L78 48 H72 V84 H28 V48 H22 Z", "-M47 38 H53 V80 H47 Z"]),
        ("bell", ["M50 12 Q76 18 76 48 L86 72 H14 L24 48 Q24 18 50 12 Z", "M40 78 H60 Q58 88 50 88 Q42 88 40 78 Z"]),
    ];

    /// <summary>
    /// Select is lazy: an icon is drawn when the caller reaches it, and going through the result
    /// twice draws everything twice.
    /// </summary>
    public static IEnumerable<Picture> All() => Icons.Select(icon => Draw(icon.Name, icon.Paths));

    private static Picture Draw(string name, string[] paths) => Picture.Draw(name, Size, Size, canvas =>
    {
        // The box of 100 shrinks by 0.96 to fit 96 pixels, and line widths shrink with it: 14
        // becomes 13.44 pixels.
        canvas.Scale(Size / 100f);
        foreach (var text in paths)
        {
            // Splits prefix from path: in "14 M32 36" the M is at 3, so "14 " is left as the
            // width. Each string needs a capital M, because without one the index is -1 and the
            // slice throws.
            var start = text.IndexOf('M');
            var path = Ink.Path(text[start..]);
            // Fills and cuts share a filled paint, and the rest get a round pen. The number is
            // parsed by the current culture, so widths are kept whole.
            var paint = text[0] == 'M' || text[0] == '-' ? Ink.Fill(Vector3.One) : Ink.Line(Vector3.One, float.Parse(text[..start].Trim()));
            // DstOut erases what is already painted by the coverage of the path; the white of the
            // paint plays no part.
            if (text[0] == '-') paint.BlendMode = SKBlendMode.DstOut;
            // A filled shape is painted here and traced again below with a pen of 6, which makes
            // it 3 units larger on each side. Cuts and lines keep their size.
            canvas.DrawPath(path, paint);
            // round the corners of filled shapes
            if (text[0] == 'M') canvas.DrawPath(path, Ink.Line(Vector3.One, 6));
        }
    });

    /// <summary>The same shape as one outline.</summary>
    public static SKPath Outline(string name)
    {
        var outline = new SKPath();
        // Throws if no icon has this name.
        foreach (var text in Icons.First(icon => icon.Name == name).Paths)
        {
            var start = text.IndexOf('M');
            // Filled shapes enter without the extra pen that Draw gives them, so they are 3 units
            // slimmer on each side than in the picture. Coordinates stay in the box of 100, with y
            // downward.
            var path = Ink.Path(text[start..]);
            if (text[0] is not ('M' or '-'))
            {
                using var pen = Ink.Line(Vector3.One, float.Parse(text[..start].Trim()));
                // Path operations work on areas, so a line is first replaced by the contour of its
                // ink, round ends included.
                path = pen.GetFillPath(path);
            }
            // Starting from an empty path, each string is joined to or taken from the result so
            // far, which repeats the painting order of Draw.
            outline = outline.Op(path, text[0] == '-' ? SKPathOp.Difference : SKPathOp.Union);
        }
        // Rearranges the contours so that a nonzero winding fill covers the same area and leaves
        // the holes open.
        return outline.ToWinding();
    }

    /// <summary>An icon on a tinted disc, as skills and states show it.</summary>
    public static Picture OnDisc(string name, string icon, Vector3 tint)
    {
        // Drawn once and used twice below, as shadow and as symbol. An unknown icon throws here,
        // before the disc is begun.
        var symbol = Draw(icon, Icons.First(i => i.Name == icon).Paths);
        return Picture.Draw(name, 128, 128, canvas =>
        {
            canvas.DrawCircle(64, 64, 60, Ink.Fill(Palette.Night));
            // A radius of 55 on a disc of 60 leaves a dark rim of 5 pixels. The gradient from 8 to
            // 120 spans the disc, which reaches from 9 to 119.
            canvas.DrawCircle(64, 64, 55, Ink.Blend(tint.Step(0.2f), tint.Step(-0.3f), 8, 120));
            canvas.DrawCircle(64, 64, 49, Ink.Line(Palette.Cream, 3, 0.35f));
            using var image = SKImage.FromBitmap(symbol.Bitmap);
            // SrcIn keeps the alpha of the symbol and replaces its white with dark ink at 45
            // percent, which makes the shadow follow the icon's shape.
            using var shade = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Ink.Color(Palette.Night, 0.45f), SKBlendMode.SrcIn), IsAntialias = true };
            // The shadow has to come before the symbol, which then covers all but what shows 4
            // pixels lower. Both are reduced from 96 to 72 pixels and centred across the disc, as
            // 28 + 72 + 28 = 128.
            canvas.DrawImage(image, new SKRect(28, 32, 100, 104), new SKSamplingOptions(SKCubicResampler.Mitchell), shade);
            canvas.DrawImage(image, new SKRect(28, 28, 100, 100), new SKSamplingOptions(SKCubicResampler.Mitchell));
        });
    }
}
