/*
 * Checks how a font finds its glyphs among several faces and how its glyph texture copes with too
 * many or too large ones. Faces are faked: TwoFaces picks one by the first byte of the font data,
 * 1 for a BlockFace and anything else for Letters. Tests that need both hand it to UiSystem.Start
 * before they create or load their font, the others use the world's font.
 */
using Engine.Assets;
using Engine.Tests.UI;

namespace Engine.Tests.Fonts;

public sealed class FontTests : IDisposable
{
    private readonly UiWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_stored_font_takes_from_the_next_face_what_it_lacks()
    {
        using var file = new MemoryStream();
        // Hand carries one face of its own, the byte 2, and names Default as the next one, both in
        // its file and as a dependency of the bundle entry.
        BundleWriter.Write(file, "fonts.ab",
        [
            new("Default", "font", "default.ttf", [1]),
            new("Fonts/Hand", "font", "hand.font", FontFile.Write([[2]], "Default"), "Default"),
        ]);
        // The second face draws letters only, twice as wide.
        UiSystem.Start(world.Input, new TwoFaces(), null);
        var font = Bundle.Open(file.ToArray())!.Load<Font>("Hand")!;
        // Letters has the a and makes it 2 * 20 = 40 wide. It lacks the other character, which
        // comes from the block face of Default with a width of 20.
        Assert.Equal((40, 20), (font.GetAdvance('a', 20, FontStyle.Normal), font.GetAdvance('战', 20, FontStyle.Normal)));
        Assert.True(font.HasGlyph('战'));
        Assert.False(font.HasGlyph(0) || font.HasGlyph('\n'));
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>
    /// 64 faces are the limit. One more gives no font and exactly one error.
    /// </summary>
    [Theory]
    [InlineData(64, true)]
    [InlineData(65, false)]
    public void A_font_has_only_so_many_faces(int faces, bool loads)
    {
        using var file = new MemoryStream();
        BundleWriter.Write(file, "fonts.ab", [new("Many", "font", "many.font", FontFile.Write([.. Enumerable.Repeat(new byte[] { 1 }, faces)]))]);
        Assert.Equal(loads, Bundle.Open(file.ToArray())!.Load<Font>("Many") != null);
        Assert.Equal(loads ? 0 : 1, world.TakeErrors().Length);
    }

    /// <summary>The small ones that come after them have room.</summary>
    [Fact]
    public void A_frame_draws_only_so_many_huge_letters()
    {
        var text = new TextGenerator();
        void Generate(string letters, int size) => text.Generate(letters, new(new TextStyle { Font = world.Font, FontSize = size }) { Extents = new(100, 100) });
        var before = GC.GetTotalMemory(true);
        // 500 different glyphs of 1000 by 1000 pixels would come to 500 million pixels, far above
        // the 200 MB allowed below. The lower bound there is open because a collection may also
        // free memory.
        Generate(new string([.. Enumerable.Range('一', 500).Select(static code => (char)code)]), 1000);
        Assert.InRange(GC.GetTotalMemory(true) - before, long.MinValue, 200 << 20);
        Assert.Single(world.TakeErrors());
        Generate("y", 20);
        world.Run();
        foreach (var letter in (string[])["x", "y"])
        {
            Generate(letter, 20);
            // A glyph that was not drawn leaves an empty quad, whose opposite corners coincide.
            Assert.NotEqual(text.Vertices[0].Position, text.Vertices[2].Position);
        }
    }

    [Fact]
    public void What_no_face_has_is_a_hollow_box()
    {
        UiSystem.Start(world.Input, new TwoFaces(), null);
        var font = new Font("Letters", [new byte[] { 2 }]);
        font.Request("战", 20, FontStyle.Normal);
        Assert.Equal(20, font.GetAdvance('战', 20, FontStyle.Normal));
        var text = new TextGenerator();
        text.Generate("战", new(new TextStyle { Font = font, FontSize = 20 }) { OutOfBounds = true });
        // Vertices 3 and 1 are opposite corners of the quad, so their coordinates span the glyph
        // in the texture. Its middle must be empty, while half a pixel inside the left edge, in
        // the first column, the frame is solid.
        var (low, high) = (text.Vertices[3].Uv0, text.Vertices[1].Uv0);
        var atlas = font.Material.MainTexture!;
        Assert.Equal(0, atlas.Sample((low.X + high.X) / 2, (low.Y + high.Y) / 2).A);
        Assert.Equal(1, atlas.Sample(low.X + 0.5f / atlas.Width, (low.Y + high.Y) / 2).A);
    }

    /// <summary>A text that fills the texture has all others drawn again, before it is complete itself.</summary>
    [Fact]
    public void A_text_is_whole_though_others_are_drawn_in_its_middle()
    {
        var font = new Font("Blocks", [new byte[] { 1 }]);
        var settings = new TextSettings(new TextStyle { Font = font, FontSize = 60 }) { OutOfBounds = true };
        var text = new string([.. Enumerable.Range('一', 400).Select(static code => (char)code)]);
        TextGenerator first = new(), other = new(), fresh = new();
        var rebuilt = 0;
        // Runs in the middle of first.Generate and calls it again for the same text, so the
        // generator has to bear being re-entered. The upper bound on rebuilt shows that this comes
        // to an end.
        font.TextureRebuilt += _ =>
        {
            rebuilt++;
            other.Generate("x", settings);
            first.Generate(text, settings);
        };
        first.Generate(text, settings);
        Assert.InRange(rebuilt, 1, 9);
        // Laid out after the texture has settled. Equal vertices, texture coordinates included,
        // prove that first holds none from an earlier texture.
        fresh.Generate(text, settings);
        Assert.Equal(text.Length + 1, first.Characters.Count);
        Assert.Equal(fresh.Vertices, first.Vertices);
        Assert.Empty(world.TakeErrors());
    }

    private sealed class TwoFaces : IGlyphSource
    {
        public IFontFace? Open(ReadOnlyMemory<byte> file) => file.Span[0] == 1 ? new BlockFace() : new Letters();
    }

    /// <summary>
    /// Knows a to z alone. Its bitmaps have no pixels, just an advance of twice the size, which
    /// tells its glyphs from those of BlockFace by width.
    /// </summary>
    private sealed class Letters : IFontFace
    {
        public bool HasGlyph(int codePoint) => codePoint is >= 'a' and <= 'z';
        public FaceMetrics GetMetrics(int pixelSize) => new(pixelSize, 0);

        public bool Draw(int codePoint, int pixelSize, FontStyle style, out GlyphBitmap bitmap)
        {
            bitmap = new(0, 0, 0, 0, pixelSize * 2, []);
            return true;
        }

        public void Dispose() { }
    }
}
