using ContentBuilder.Pictures;
using SkiaSharp;

namespace Client.Scenes.Interface;

/// <summary>The signs and icons of the interface, drawn and packed into one texture, so that a screen is few draws.</summary>
internal sealed class PaperSprites
{
    private const int Side = 1024, Gap = 2, IconSide = 64;

    /// <summary>The pictures are drawn at double size.</summary>
    private const float PixelsPerUnit = 200;

    private readonly Dictionary<string, Sprite> sprites = [];
    private readonly Texture atlas = new(Side, Side) { Name = "Interface", Wrap = TextureWrap.Clamp };
    private int x, y, rowHeight;

    public PaperSprites(params string[] icons)
    {
        foreach (var picture in SignPictures.All().OrderByDescending(p => p.Bitmap.Height)) Add(picture.Name, picture.Bitmap, picture.Border);
        foreach (var picture in IconPictures.All().Where(p => icons.Contains(p.Name)))
        {
            using var small = picture.Bitmap.Resize(new SKSizeI(IconSide, IconSide), new SKSamplingOptions(SKCubicResampler.Mitchell));
            Add(picture.Name, small, default);
        }
    }

    public Sprite this[string name] => sprites[name];

    private void Add(string name, SKBitmap bitmap, Vector4 border)
    {
        int width = bitmap.Width, height = bitmap.Height;
        if (x + width > Side) (x, y, rowHeight) = (0, y + rowHeight + Gap, 0);
        var pixels = bitmap.GetPixelSpan();
        var rows = new byte[width * height * 4];
        for (var row = 0; row < height; row++) pixels.Slice(row * bitmap.RowBytes, width * 4).CopyTo(rows.AsSpan((height - 1 - row) * width * 4));
        atlas.Write(new(x, y, width, height), rows);
        sprites[name] = new(atlas, new(x, y, width, height), new(0.5f), PixelsPerUnit, border) { Name = name };
        x += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
    }
}
