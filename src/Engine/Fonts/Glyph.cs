namespace Engine.Fonts;

/// <summary>A character in one size and style, and its place in the font's texture.</summary>
internal sealed class Glyph(in GlyphBitmap bitmap)
{
    public readonly GlyphBitmap Bitmap = bitmap;

    /// <summary>Texture coordinates; the transparent spot while there is no ink.</summary>
    public Vector2 UvMin, UvMax;
    public bool IsPlaced;
    public int LastFrame = -1;

    public bool HasInk => Bitmap.Width > 0 && Bitmap.Height > 0;
}
