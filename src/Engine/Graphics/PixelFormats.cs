/*
 * Gives the size of a pixel in each format and translates between its bytes and a Color. The other
 * methods send the format through Plain, so the two default names act as the formats behind them.
 * ReadPixel and WritePixel must agree on the layout, and their spans need at least BytesPerPixel
 * bytes.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>Size and meaning of the pixels of each format.</summary>
public static class PixelFormats
{
    public static TextureFormat Plain(this TextureFormat format) => format switch
    {
        TextureFormat.Default => TextureFormat.Rgba8,
        TextureFormat.DefaultHdr => TextureFormat.RgbaHalf,
        _ => format,
    };

    public static int BytesPerPixel(this TextureFormat format) => format.Plain() switch
    {
        TextureFormat.Alpha8 => 1,
        TextureFormat.Rgb565 => 2,
        TextureFormat.Rgb8 => 3,
        TextureFormat.RgbaHalf => 8,
        TextureFormat.RgbaFloat => 16,
        _ => 4,
    };

    public static Color ReadPixel(this TextureFormat format, ReadOnlySpan<byte> pixel)
    {
        switch (format.Plain())
        {
            // Just alpha is stored, so the colour reads as white; the next format stores no alpha
            // and reads as opaque.
            case TextureFormat.Alpha8: return new Color(1, 1, 1, pixel[0] / 255f);
            case TextureFormat.Rgb8: return new Color(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f, 1);
            case TextureFormat.Rgb565:
                int packed = BinaryPrimitives.ReadUInt16LittleEndian(pixel);
                // Red has the top five bits, green the next six, blue the last five: 64512 splits
                // into 31, 32 and 0, which gives 1, about 0.51 and 0.
                return new Color((packed >> 11) / 31f, (packed >> 5 & 63) / 63f, (packed & 31) / 31f, 1);
            case TextureFormat.RgbaHalf:
                var halves = MemoryMarshal.Cast<byte, Half>(pixel);
                return new Color((float)halves[0], (float)halves[1], (float)halves[2], (float)halves[3]);
            case TextureFormat.RgbaFloat:
                var floats = MemoryMarshal.Cast<byte, float>(pixel);
                return new Color(floats[0], floats[1], floats[2], floats[3]);
            default: return new Color(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f, pixel[3] / 255f);
        }
    }

    public static void WritePixel(this TextureFormat format, Span<byte> pixel, Color color)
    {
        // Serves the formats of up to eight bits a channel. The half and float cases take color
        // itself and so keep its finer steps.
        Color32 bytes = color;
        switch (format.Plain())
        {
            case TextureFormat.Alpha8: pixel[0] = bytes.A; break;
            case TextureFormat.Rgb8: (pixel[0], pixel[1], pixel[2]) = (bytes.R, bytes.G, bytes.B); break;
            case TextureFormat.Rgb565:
                // Drops the low bits of each channel: 255, 128, 0 become 31, 32, 0 and pack to
                // 63488 + 1024 = 64512.
                BinaryPrimitives.WriteUInt16LittleEndian(pixel, (ushort)(bytes.R >> 3 << 11 | bytes.G >> 2 << 5 | bytes.B >> 3));
                break;
            case TextureFormat.RgbaHalf:
                var halves = MemoryMarshal.Cast<byte, Half>(pixel);
                (halves[0], halves[1], halves[2], halves[3]) = ((Half)color.R, (Half)color.G, (Half)color.B, (Half)color.A);
                break;
            case TextureFormat.RgbaFloat:
                var floats = MemoryMarshal.Cast<byte, float>(pixel);
                (floats[0], floats[1], floats[2], floats[3]) = (color.R, color.G, color.B, color.A);
                break;
            // Takes four bytes, in line with the 4 that BytesPerPixel gives for formats it does
            // not list.
            default: (pixel[0], pixel[1], pixel[2], pixel[3]) = (bytes.R, bytes.G, bytes.B, bytes.A); break;
        }
    }
}
