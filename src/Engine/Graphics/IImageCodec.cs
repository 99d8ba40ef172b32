namespace Engine.Graphics;

/// <summary>Reads and writes picture files.</summary>
public interface IImageCodec
{
    ImageData Decode(ReadOnlySpan<byte> file);
    byte[] EncodePng(in ImageData image);
}

/// <summary>Red, green, blue, alpha, one byte each; bottom row first. Alpha is not multiplied in.</summary>
public readonly record struct ImageData(int Width, int Height, byte[] Pixels);
