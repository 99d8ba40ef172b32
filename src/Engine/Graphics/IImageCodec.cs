namespace Engine.Graphics;

/// <summary>Reads and writes picture files.</summary>
public interface IImageCodec
{
    /// <summary>Width times height. A file of a few kilobytes can claim any size.</summary>
    const int MostPoints = 4096 * 4096;

    /// <summary>Of the picture, without decoding it. Throws when it has more than <see cref="MostPoints"/>.</summary>
    int CountPoints(ReadOnlySpan<byte> file);

    ImageData Decode(ReadOnlySpan<byte> file);
    byte[] EncodePng(in ImageData image);
}

/// <summary>Red, green, blue, alpha, one byte each; bottom row first. Alpha is not multiplied in.</summary>
public readonly record struct ImageData(int Width, int Height, byte[] Pixels);
