/*
 * Turns picture files into RGBA bytes and such bytes into PNG files, reversing the order of the
 * rows in both directions. Both reading methods go through Open, which checks the size told by the
 * header before memory for the pixels is reserved. Data that cannot be read or written ends in an
 * InvalidDataException.
 */
using SkiaSharp;

namespace Engine.Desktop.Graphics;

/// <summary>Picture files through Skia. Rows are turned over: the engine counts from the bottom.</summary>
public sealed class SkiaImageCodec : IImageCodec
{
    private const int LargestSide = 16384;

    /// <summary>
    /// Only the header is read. The product fits an int, since Open lets no side exceed 16384 and
    /// 16384 x 16384 is 2^28.
    /// </summary>
    public int CountPoints(ReadOnlySpan<byte> file)
    {
        using var codec = Open(file);
        return codec.Info.Width * codec.Info.Height;
    }

    public ImageData Decode(ReadOnlySpan<byte> file)
    {
        using var codec = Open(file);
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = new byte[info.BytesSize];
        unsafe
        {
            // A file that breaks off early is accepted with the part that could be decoded; other
            // failures throw.
            fixed (byte* start = pixels)
                if (codec.GetPixels(info, (nint)start) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                    throw new InvalidDataException("The picture is damaged");
        }
        TurnOver(pixels, info.RowBytes);
        return new ImageData(info.Width, info.Height, pixels);
    }

    public byte[] EncodePng(in ImageData image)
    {
        var info = new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        // TurnOver works in place, so a copy keeps the caller's image as it was.
        var rows = image.Pixels.ToArray();
        TurnOver(rows, info.RowBytes);
        unsafe
        {
            fixed (byte* start = rows)
            {
                using var pixmap = new SKPixmap(info, (nint)start, info.RowBytes);
                using var data = pixmap.Encode(SKEncodedImageFormat.Png, 100) ?? throw new InvalidDataException("The picture cannot be written");
                return data.ToArray();
            }
        }
    }

    private static SKCodec Open(ReadOnlySpan<byte> file)
    {
        // The codec holds its own reference to the copied bytes, so data can be released here. The
        // caller owns the returned codec and must dispose of it.
        using var data = SKData.CreateCopy(file);
        var codec = SKCodec.Create(data) ?? throw new InvalidDataException("This is no picture that can be read");
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        if (Math.Max(width, height) <= LargestSide && (long)width * height <= IImageCodec.MostPoints) return codec;
        codec.Dispose();
        throw new InvalidDataException($"The picture is too large: {width} x {height}");
    }

    private static void TurnOver(Span<byte> pixels, int row)
    {
        var spare = new byte[row];
        // Swaps rows from the outside inwards. With three rows of 8 bytes, 0 and 16 are swapped,
        // then both reach 8 and the middle row stays. An empty picture starts with high below low
        // and does nothing.
        for (int low = 0, high = pixels.Length - row; low < high; low += row, high -= row)
        {
            Span<byte> first = pixels.Slice(low, row), last = pixels.Slice(high, row);
            first.CopyTo(spare);
            last.CopyTo(first);
            spare.CopyTo(last);
        }
    }
}
