using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>A drawn picture that becomes a sprite; the border (left, bottom, right, top) is what a nine-slice keeps.</summary>
public sealed record Picture(string Name, SKBitmap Bitmap, Vector4 Border = default)
{
    public static Picture Draw(string name, int width, int height, Action<SKCanvas> draw, Vector4 border = default)
    {
        var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            draw(canvas);
        }
        var plain = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        bitmap.ScalePixels(plain, new SKSamplingOptions(SKFilterMode.Nearest));
        bitmap.Dispose();
        Bleed(plain);
        return new Picture(name, plain, border);
    }

    /// <summary>Clear pixels beside drawn ones take their colour, or scaled edges would turn dark.</summary>
    private static void Bleed(SKBitmap bitmap)
    {
        int width = bitmap.Width, height = bitmap.Height;
        var pixels = bitmap.Pixels();
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                if (pixels[y * width + x] >> 24 != 0) continue;
                for (var near = 0; near < 9; near++)
                {
                    int nx = x + near % 3 - 1, ny = y + near / 3 - 1;
                    if (nx < 0 || ny < 0 || nx >= width || ny >= height || pixels[ny * width + nx] >> 24 == 0) continue;
                    pixels[y * width + x] = pixels[ny * width + nx] & 0xFFFFFF;
                    break;
                }
            }
    }

    public byte[] ToPng()
    {
        using var data = Bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
