/*
 * Paints two speech bubbles with a flame's face, one cheering and one sighing, and hands each to
 * Portraits.Single under its asset path; a single flag switches the eyes and mouth between them.
 */
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>What a team says to the other one without words.</summary>
public static class ExpressionPictures
{
    public static IEnumerable<Asset> All() =>
        Portraits.Single("Images/Expression/cheer", Bubble(Palette.Lamp, smiles: true)).Concat(Portraits.Single("Images/Expression/sigh", Bubble(Palette.Pond, smiles: false)));

    /// <summary>A small flame with a face, in a speech bubble.</summary>
    private static SKBitmap Bubble(Vector3 color, bool smiles) => Picture.Draw("", 160, 160, canvas =>
    {
        var bubble = Ink.Path("M22 18 H138 Q150 18 150 30 V104 Q150 116 138 116 H78 L52 142 V116 H22 Q10 116 10 104 V30 Q10 18 22 18 Z");
        // The outline goes down first: the cream fill then covers its inner half, so 5 of the 10
        // units stay visible.
        canvas.DrawPath(bubble, Ink.Line(Palette.Night, 10));
        canvas.DrawPath(bubble, Ink.Fill(Palette.Cream));
        var flame = Ink.Path("M84 24 Q116 54 110 80 Q104 108 80 108 Q56 108 51 82 Q48 64 64 50 Q68 62 76 62 Q88 46 84 24 Z");
        canvas.DrawPath(flame, Ink.Line(Palette.Night, 6));
        canvas.DrawPath(flame, Ink.Fill(color));
        // The last two sizes are radii, so a smiling eye is 12 high and a sighing one a 4-high
        // slit.
        canvas.DrawOval(71, 78, 4, smiles ? 6 : 2, Ink.Fill(Palette.Night));
        canvas.DrawOval(91, 78, 4, smiles ? 6 : 2, Ink.Fill(Palette.Night));
        canvas.DrawPath(Ink.Path(smiles ? "M70 88 Q81 102 92 88" : "M72 97 Q81 88 90 97"), Ink.Line(Palette.Night, 5));
    }).Bitmap;
}
