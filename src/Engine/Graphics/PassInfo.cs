namespace Engine.Graphics;

/// <summary>A run of draws into one target. What is not cleared keeps its content.</summary>
public readonly record struct PassInfo(string Name, TextureHandle Color, TextureHandle Depth, PixelRect Viewport)
{
    public Color? ClearColor { get; init; }
    public bool ClearDepth { get; init; }

    /// <summary>Old contents may be dropped: every pixel is drawn anew.</summary>
    public bool Discard { get; init; }
}
