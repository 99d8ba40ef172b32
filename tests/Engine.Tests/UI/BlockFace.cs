namespace Engine.Tests.UI;

/// <summary>Every character is a full cell: half as wide as the size below U+0100, else as wide as the size.</summary>
public sealed class BlockFace : IGlyphSource, IFontFace
{
    public int Drawn { get; private set; }

    public IFontFace? Open(ReadOnlyMemory<byte> file) => this;

    public bool HasGlyph(int codePoint) => codePoint >= 32;

    public FaceMetrics GetMetrics(int pixelSize) => new((int)MathF.Round(pixelSize * 0.8f), pixelSize - (int)MathF.Round(pixelSize * 0.8f));

    public bool Draw(int codePoint, int pixelSize, FontStyle style, out GlyphBitmap bitmap)
    {
        Drawn++;
        var width = codePoint < 0x100 ? pixelSize / 2 : pixelSize;
        var alpha = new byte[width * pixelSize];
        Array.Fill(alpha, (byte)255);
        bitmap = codePoint is ' ' or 0x3000 ? new(0, 0, 0, 0, width, []) : new(width, pixelSize, 0, -GetMetrics(pixelSize).Descent, width, alpha);
        return true;
    }

    public void Dispose() { }
}
