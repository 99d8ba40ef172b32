/*
 * Makes the smaller levels of a texture and sends them to the device. Write leaves level 0 alone
 * and halves the result of the step before, so a count of 1 writes nothing. Sides round down but
 * stay at least 1: 8 by 2 becomes 4 by 1, then 2 by 1, then 1 by 1.
 */
namespace Engine.Graphics;

/// <summary>Halves a picture again and again, each pixel the mean of four.</summary>
internal static class Mipmaps
{
    public static void Write(TextureHandle texture, byte[] pixels, int width, int height, TextureFormat format, int count)
    {
        for (var mip = 1; mip < count; mip++)
        {
            var half = Halve(pixels, width, height, format);
            (pixels, width, height) = (half, Math.Max(width / 2, 1), Math.Max(height / 2, 1));
            DeviceMemory.Device.Write(texture, mip, 0, new PixelRect(0, 0, width, height), half);
        }
    }

    public static ImageData Halve(in ImageData image) =>
        new(Math.Max(image.Width / 2, 1), Math.Max(image.Height / 2, 1), Halve(image.Pixels, image.Width, image.Height, TextureFormat.Rgba8));

    private static byte[] Halve(byte[] pixels, int width, int height, TextureFormat format)
    {
        int size = format.BytesPerPixel(), halfWidth = Math.Max(width / 2, 1), halfHeight = Math.Max(height / 2, 1);
        var half = new byte[halfWidth * halfHeight * size];
        for (var y = 0; y < halfHeight; y++)
            for (var x = 0; x < halfWidth; x++)
            {
                // The limit matters when a side is 1: there is no second column or row, so the
                // first counts twice.
                int right = Math.Min(x * 2 + 1, width - 1), top = Math.Min(y * 2 + 1, height - 1);
                int a = (y * 2 * width + x * 2) * size, b = (y * 2 * width + right) * size;
                int c = (top * width + x * 2) * size, d = (top * width + right) * size;
                var to = (y * halfWidth + x) * size;
                // Here each byte can be averaged by itself. Adding 2 rounds to the nearest: 10,
                // 11, 11 and 11 give 45 / 4 = 11.
                if (size is 1 or 3 or 4)
                    for (var i = 0; i < size; i++)
                        half[to + i] = (byte)((pixels[a + i] + pixels[b + i] + pixels[c + i] + pixels[d + i] + 2) / 4);
                else
                {
                    // In these formats a channel is not one byte, so pixels are decoded first. Two
                    // steps of halves weigh each pixel by a quarter.
                    var low = Color.Lerp(format.ReadPixel(pixels.AsSpan(a, size)), format.ReadPixel(pixels.AsSpan(b, size)), 0.5f);
                    var high = Color.Lerp(format.ReadPixel(pixels.AsSpan(c, size)), format.ReadPixel(pixels.AsSpan(d, size)), 0.5f);
                    format.WritePixel(half.AsSpan(to, size), Color.Lerp(low, high, 0.5f));
                }
            }
        return half;
    }
}
