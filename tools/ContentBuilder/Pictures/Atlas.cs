/*
 * Packs pictures into one sheet and yields the texture, a sprite for each picture and a template
 * that lists them all. Pack decides the places, Put copies the pixels there, and PixelsOf turns a
 * place into the sprite's rectangle. Places repeats the packing without drawing, and gives the
 * same result for the same pictures.
 */
using System.Text;
using System.Text.Json.Nodes;
using Engine.Graphics;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>Packs pictures of double size into one texture, two pixels apart.</summary>
public static class Atlas
{
    /// <summary>
    /// Widest limits only the growth by area; a single picture that needs more room still gets it.
    /// </summary>
    private const int Gap = 2, Widest = 2048;
    private const float PixelsPerUnit = 200;

    /// <summary>The first picture shows where one is missing.</summary>
    public static IEnumerable<Asset> Make(string path, IReadOnlyList<Picture> pictures)
    {
        (var places, var width, var height) = Pack(pictures);
        using var sheet = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        foreach (var picture in pictures) Put(sheet, picture.Bitmap, places[picture.Name]);

        var texture = path + "/sheet";
        var png = new Picture("sheet", sheet).ToPng();
        yield return new Asset(texture, "texture", new TextureFile(png) { Readable = true, Wrap = TextureWrap.Clamp }.Write()) { Bundle = path };
        foreach (var picture in pictures)
        {
            yield return new Asset($"{path}/{picture.Name}", "sprite", SpriteText.Write(texture, PixelsOf(places[picture.Name], height), new Vector2(0.5f), PixelsPerUnit, picture.Border)) { Bundle = path, Uses = [texture] };
        }
        var data = new JsonObject
        {
            ["type"] = "AtlasData",
            ["fields"] = new JsonObject
            {
                ["AtlasFolderName"] = path[(path.LastIndexOf('/') + 1)..], ["AtlasPath"] = path, ["MainTexture"] = "asset:" + texture,
                ["Sprites"] = new JsonArray([.. pictures.Select(picture => (JsonNode)$"asset:{path}/{picture.Name}")]),
            },
        };
        yield return new Asset(path, "template", Encoding.UTF8.GetBytes(new JsonObject { ["parts"] = new JsonArray(data) }.ToJsonString()));
    }

    /// <summary>Where the pictures lie in the sheet, from its lower left corner.</summary>
    public static IEnumerable<(string Name, Rect Pixels)> Places(IReadOnlyList<Picture> pictures)
    {
        (var places, _, var height) = Pack(pictures);
        return places.Select(place => (place.Key, PixelsOf(place.Value, height)));
    }

    /// <summary>
    /// Bitmaps count rows from the top, sprites from the bottom. In a sheet 256 high, a picture
    /// from row 2 to 66 starts at 190.
    /// </summary>
    private static Rect PixelsOf(SKRectI at, int height) => new(at.Left, height - at.Bottom, at.Width, at.Height);

    /// <summary>Rows of falling height.</summary>
    private static (Dictionary<string, SKRectI>, int Width, int Height) Pack(IReadOnlyList<Picture> pictures)
    {
        // Summed as long, so that many large pictures do not overflow an int.
        var area = pictures.Sum(picture => (picture.Bitmap.Width + Gap) * (long)(picture.Bitmap.Height + Gap));
        // Doubles until a square of this width would hold the area and the widest picture fits
        // with a gap on both sides. An empty list fails in Max.
        var width = 64;
        while (width < Widest && (long)width * width < area || width < pictures.Max(picture => picture.Bitmap.Width) + 2 * Gap) width *= 2;
        var places = new Dictionary<string, SKRectI>();
        int x = Gap, y = Gap, row = 0;
        // The name settles equal heights, so the order of the input does not change the sheet.
        foreach (var picture in pictures.OrderByDescending(p => p.Bitmap.Height).ThenBy(p => p.Name, StringComparer.Ordinal))
        {
            if (x + picture.Bitmap.Width + Gap > width) (x, y, row) = (Gap, y + row + Gap, 0);
            // Names must be unique, as Add throws on a second one.
            places.Add(picture.Name, SKRectI.Create(x, y, picture.Bitmap.Width, picture.Bitmap.Height));
            x += picture.Bitmap.Width + Gap;
            row = Math.Max(row, picture.Bitmap.Height);
        }
        // Rounds the height up to a multiple of 4: 69 becomes 72, 68 stays.
        return (places, width, (y + row + Gap + 3) / 4 * 4);
    }

    /// <summary>The rim is repeated one pixel outward, so that scaled sprites do not show what is beside them.</summary>
    private static void Put(SKBitmap sheet, SKBitmap picture, SKRectI at)
    {
        Span<uint> from = picture.Pixels(), to = sheet.Pixels();
        int width = picture.Width, height = picture.Height;
        // Runs one row beyond both ends, where Clamp repeats the first or last row. Two
        // neighbours' rims fill the gap of 2 without touching each other's pictures, and the gap
        // at the sheet's border keeps the rim inside.
        for (var y = -1; y <= height; y++)
        {
            var source = from.Slice(Math.Clamp(y, 0, height - 1) * width, width);
            var target = to[((at.Top + y) * sheet.Width + at.Left)..];
            source.CopyTo(target);
            (to[(at.Top + y) * sheet.Width + at.Left - 1], target[width]) = (source[0], source[^1]);
        }
    }
}
