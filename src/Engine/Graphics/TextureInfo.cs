/*
 * Describes textures and pixel areas as immutable values. A default TextureInfo skips the
 * initialisers, so its mips, faces and samples are 0 instead of 1.
 */
namespace Engine.Graphics;

/// <summary>Describes a texture to the device. Depth textures say their bits; 24 and 32 include a stencil.</summary>
public readonly record struct TextureInfo(string Name, int Width, int Height, TextureFormat Format)
{
    public int Mips { get; init; } = 1;
    public int Faces { get; init; } = 1;
    public int Samples { get; init; } = 1;
    public int DepthBits { get; init; }
    public bool IsTarget { get; init; }
}

/// <summary>Pixels, counted from the bottom left.</summary>
public readonly record struct PixelRect(int X, int Y, int Width, int Height)
{
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public PixelRect Clip(int width, int height) => Intersect(new PixelRect(0, 0, width, height));

    public PixelRect Intersect(PixelRect other)
    {
        int left = Math.Max(X, other.X), bottom = Math.Max(Y, other.Y);
        int right = Math.Min(X + Width, other.X + other.Width), top = Math.Min(Y + Height, other.Y + other.Height);
        // Areas that do not meet get size 0, not a negative one: X 0, width 10 against X 20, width
        // 5 gives left 20, right 10, width 0.
        return new PixelRect(left, bottom, Math.Max(right - left, 0), Math.Max(top - bottom, 0));
    }
}

public enum BufferUse { Vertices, Indices, Weights, Instances, Bones }
