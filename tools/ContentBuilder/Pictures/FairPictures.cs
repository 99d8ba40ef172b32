/*
 * Renders the model of the fair through two cameras and yields both views as texture assets. All
 * builds the model once and shares it; Draw lays the render over a painted night sky, and Save
 * encodes the picture and disposes of its bitmap.
 */
using ContentBuilder.Arenas;
using ContentBuilder.Shapes;
using Engine.Graphics;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>Two looks at the fair, for its story: from the road, and under the wheel.</summary>
public static class FairPictures
{
    private const int Width = 960, Height = 540;

    public static IEnumerable<Asset> All()
    {
        var fair = new GrandFair().Build();
        // Add changes the shape it is called on, so the set joins a copy and the backdrop stays as
        // built.
        var all = fair.Backdrop.Copy().Add(fair.Set);
        yield return Save("Images/Story/fair_1", Draw(all, new View(new Vector3(-2.5f, 3.6f, -11), new Vector3(0, 2.3f, 6), 32)));
        yield return Save("Images/Story/fair_2", Draw(all, new View(new Vector3(4.6f, 1.1f, 2.2f), new Vector3(-0.6f, 3.2f, 11), 42)));
    }

    private static SKBitmap Draw(Shape fair, View view) => Picture.Draw("fair", Width, Height, canvas =>
    {
        canvas.DrawRect(0, 0, Width, Height, Ink.Blend(Palette.Night.Step(0.05f), Palette.Heather.Step(0.1f), 0, Height * 0.75f));
        // The fixed seed gives both pictures the same stars, which stay in the upper half.
        var random = new Random(12);
        for (var i = 0; i < 90; i++) canvas.DrawCircle(random.Next(Width), random.Next(Height / 2), 0.6f + random.NextSingle() * 1.1f, Ink.Fill(Palette.Cream, 0.6f));
        using var drawn = new ModelRenderer(Width, Height) { OutlinePixels = 1.2f, Rim = false }.Draw(fair, view).ToBitmap();
        using var image = SKImage.FromBitmap(drawn);
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
        canvas.DrawRect(0, 0, Width, Height, Ink.Fill(Palette.Ember, 0.06f));
    }).Bitmap;

    private static Asset Save(string path, SKBitmap picture)
    {
        using (picture) return new Asset(path, "texture", new TextureFile(new Picture(path, picture).ToPng()) { Wrap = TextureWrap.Clamp }.Write());
    }
}
