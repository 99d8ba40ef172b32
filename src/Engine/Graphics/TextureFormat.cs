namespace Engine.Graphics;

/// <summary>Scripts pass the numbers up to 11.</summary>
public enum TextureFormat
{
    Rgba8 = 0,
    Depth = 1,
    RgbaHalf = 2,
    Rgb565 = 4,
    /// <summary>The same as <see cref="Rgba8"/>.</summary>
    Default = 7,
    /// <summary>The same as <see cref="RgbaHalf"/>.</summary>
    DefaultHdr = 9,
    RgbaFloat = 11,
    /// <summary>11, 11 and 10 bits in four bytes.</summary>
    Rgb11Float = 12,
    Rgb8 = 13,
    Alpha8 = 14,
}

public enum TextureFilter { Bilinear, Point }

public enum TextureWrap { Repeat, Clamp }
