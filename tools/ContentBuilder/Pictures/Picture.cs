using System.Numerics;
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
        return new Picture(name, plain, border);
    }

    public byte[] ToPng()
    {
        using SKData data = Bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
