/*
 * Renders the figures and props, gathers the flat pictures and lays everything out in captioned
 * rows on one tall PNG. Draw first makes the bitmaps, then paints from top to bottom: figures,
 * their silhouettes, things, pictures and icons. Row and Silhouette hold no state; they return the
 * place where the next drawing starts, and Draw passes that on. The last such value tells where
 * the unused bottom is cut off.
 */
using ContentBuilder.Arenas;
using ContentBuilder.Clips;
using ContentBuilder.Figures;
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>Everything on one sheet, to see at a glance whether it was made by the same hand.</summary>
public static class ContactSheet
{
    /// <summary>
    /// Room is the height painted on before cropping. It must exceed what the rows need, because
    /// anything drawn below it is lost.
    /// </summary>
    private const int Width = 2240, Room = 6000, Margin = 24, SilhouetteHeight = 40;

    /// <summary>
    /// Functions rather than finished shapes, so nothing is built until Draw asks. The names are
    /// only captions and may repeat.
    /// </summary>
    private static readonly (string Name, Func<Shape> Make)[] Things =
    [
        ("great lantern", Props.GreatLantern), ("cottage", () => Props.Cottage(3)), ("cottage", () => Props.Cottage(8, lit: false)), ("lamp post", () => Props.LampPost(true, 2)), ("unlit", () => Props.LampPost(false, 5)),
        ("barrel", () => Props.Barrel(1)), ("crate", () => Props.Crate(3)), ("fence", () => Props.Fence(2, 3)), ("signpost", () => Props.Signpost(2)), ("notice board", Props.NoticeBoard),
        ("tree", () => Props.Tree(2)), ("rock", () => Props.Rock(4)), ("mill", PondProps.Mill), ("mill wheel", PondProps.Wheel), ("boat", PondProps.Boat), ("bridge", PondProps.Bridge), ("reeds", () => PondProps.Reeds(3)), ("lily pad", () => PondProps.LilyPad(3)),
        ("bell", () => TowerProps.Bell(1)), ("candle rack", () => TowerProps.CandleRack(1, 3)), ("bunting", () => Props.Bunting(new(-1, 1, 0), new(1, 1, 0), 0.3f, 7)), ("moon", () => Props.Moon(0.5f)),
    ];

    public static byte[] Draw()
    {
        // Held in an array because the figures are read twice, for their shapes and for their
        // names, and both must come in the same order.
        Figure[] figures = [.. Bundles.Generators.AllFigures.Select(figure => figure.Build())];
        // The half turn shows the figures from their other side, since the camera in Rendered
        // stands at negative Z.
        var models = Rendered(figures.Select(figure => (Standing(figure).Turn(0, 180, 0), 300, 340)));
        var things = Rendered(Things.Select(thing => (thing.Make(), 300, 260)));
        // Skip leaves out whichever picture BattlePictures yields first, so its order matters
        // here.
        Picture[] pictures = [.. SignPictures.All(), .. BattlePictures.All().Skip(1), .. PetPictures.Pictures()], icons = [.. IconPictures.All(), .. EmojiPictures.Pictures(), .. ItemPictures.All()];

        // Set inside the drawing routine and read after it, which works only because the picture
        // is painted before Draw returns.
        float end = 0;
        var sheet = Picture.Draw("sheet", Width, Room, canvas =>
        {
            canvas.Clear(Ink.Color(Palette.Dusk.Step(0.3f)));
            float y = Margin;
            y = Row(canvas, models, figures.Select(figure => figure.Name), y);
            float x = Margin;
            foreach (var model in models) x = Silhouette(canvas, model, x, y);
            y += SilhouetteHeight + Margin;
            y = Row(canvas, things, Things.Select(thing => thing.Name), y);
            y = Row(canvas, pictures.Select(picture => picture.Bitmap), pictures.Select(picture => picture.Name), y, 0.6f);
            end = Row(canvas, icons.Select(icon => icon.Bitmap), icons.Select(icon => icon.Name), y, 0.7f);
        });
        using var used = new SKBitmap();
        // The subset shares its pixels with the large sheet instead of copying them, so the sheet
        // must stay alive until the PNG is written.
        sheet.Bitmap.ExtractSubset(used, new SKRectI(0, 0, Width, (int)end));
        return new Picture("sheet", used).ToPng();
    }

    /// <summary>
    /// Bends the figure into one moment of its standing clip. A figure without a clip named stand_1
    /// stops the whole sheet with an exception.
    /// </summary>
    private static Shape Standing(Figure figure)
    {
        var pose = new Pose();
        FigureClips.For(figure).First(clip => clip.Name == "stand_1").At(0.4f, pose);
        return Skinning.Bend(figure, pose);
    }

    /// <summary>
    /// Takes the shapes out of the sequence one by one and then renders them in parallel. Each turn
    /// of the loop has its own renderer and writes only its own slot, so no lock is needed and the
    /// order is kept.
    /// </summary>
    private static SKBitmap[] Rendered(IEnumerable<(Shape Shape, int Width, int Height)> models)
    {
        (Shape Shape, int Width, int Height)[] all = [.. models];
        var pictures = new SKBitmap[all.Length];
        Parallel.For(0, all.Length, i =>
        {
            const float fieldOfView = 24;
            (var shape, var width, var height) = all[i];
            Vector3 low = shape.Min, high = shape.Max, middle = (low + high) / 2;
            // Half the height to be seen, with 12 percent to spare; width counts as height by the
            // picture's proportions. A shape 2 high, 1 wide and 1 deep at 300 by 340 gives 1.12,
            // and a distance of 1.12 / tan 12° + 0.5, about 5.8. Half the depth is added so that
            // the front fits too.
            float size = Math.Max(high.Y - low.Y, (high.X - low.X) * height / width) * 0.56f, away = size / MathF.Tan(fieldOfView * MathF.PI / 360) + (high.Z - low.Z) / 2;
            // Moved to the origin first, so that it turns about its own middle. The copy leaves
            // the caller's shape as it was.
            var turned = shape.Copy().Move(-middle).Turn(0, 16, 0);
            pictures[i] = new ModelRenderer(width, height).Draw(turned, new View(new Vector3(0, away * 0.14f, -away), Vector3.Zero, fieldOfView)).ToBitmap();
        });
        return pictures;
    }

    /// <summary>
    /// Sets pictures side by side with their names below and starts a new line when one would pass
    /// the right margin. Pairing stops at the shorter sequence. Returns the top for the next row.
    /// </summary>
    private static float Row(SKCanvas canvas, IEnumerable<SKBitmap> pictures, IEnumerable<string> names, float top, float scale = 1)
    {
        float x = Margin, y = top, high = 0;
        using var face = SKTypeface.FromFile(BattlePictures.Hand);
        using var font = new SKFont(face, 15);
        foreach ((var picture, var name) in pictures.Zip(names))
        {
            float width = picture.Width * scale, height = picture.Height * scale;
            // Models 300 wide advance by 312, so seven fit: the seventh ends at 2196, within 2216,
            // and the eighth goes to a new line. The tallest of the old line decides how far down
            // that is.
            if (x + width > Width - Margin) (x, y, high) = (Margin, y + high + Margin, 0);
            using var image = SKImage.FromBitmap(picture);
            canvas.DrawImage(image, new SKRect(x, y, x + width, y + height), new SKSamplingOptions(SKCubicResampler.Mitchell));
            canvas.DrawText(name, x + width / 2, y + height + 14, SKTextAlign.Center, font, Ink.Fill(Palette.Night, 0.7f));
            // At least 60 is counted, so that the names under narrow pictures have some room.
            x += Math.Max(width, 60) + 12;
            high = Math.Max(high, height);
        }
        return y + high + Margin * 1.5f;
    }

    /// <summary>Black and small: figures have to be told apart even so.</summary>
    private static float Silhouette(SKCanvas canvas, SKBitmap model, float x, float y)
    {
        var width = model.Width * SilhouetteHeight / (float)model.Height;
        using var image = SKImage.FromBitmap(model);
        // SrcIn keeps the model's alpha and replaces its colour with black, so the outline comes
        // from the transparent ground around the model.
        using var black = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.Black, SKBlendMode.SrcIn) };
        // Mipmaps matter here: 340 pixels shrink to 40, and plain linear sampling would skip most
        // of them.
        canvas.DrawImage(image, new SKRect(x, y, x + width, y + SilhouetteHeight), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), black);
        return x + width + 24;
    }
}
