namespace Engine.Graphics;

/// <summary>A rectangle of a texture, in pixels from the bottom left. Border: left, bottom, right, top.</summary>
public sealed class Sprite : EngineObject
{
    public Sprite(Texture texture, Rect pixels, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default)
    {
        (Texture, Pixels, Pivot, PixelsPerUnit, Border) = (texture, pixels, pivot, pixelsPerUnit, border);
        Name = texture.Name;
    }

    public Texture Texture { get; }
    public Rect Pixels { get; }

    /// <summary>As a fraction of the rectangle.</summary>
    public Vector2 Pivot { get; }

    public float PixelsPerUnit { get; }
    public Vector4 Border { get; }

    public Rect UvRect => new(Pixels.X / Texture.Width, Pixels.Y / Texture.Height, Pixels.Width / Texture.Width, Pixels.Height / Texture.Height);
}
