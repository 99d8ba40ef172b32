using Engine.Assets;

namespace Engine.Fonts;

/// <summary>
/// A list of typefaces with one texture for the characters drawn so far. What the first face lacks comes from the next,
/// on the first one's baseline.
/// </summary>
public sealed class Font : EngineObject
{
    private const int SmallestSize = 1, LargestSize = 1024;

    /// <summary>In pixels: what all fonts together draw in a frame, four times as much as the largest texture holds.</summary>
    private const int MostInk = 4 * GlyphAtlas.LastSize * GlyphAtlas.LastSize;

    private static readonly LimitNote full = new("One frame shows more characters than the texture of their font can hold");

    private static int ink, inkFrame;
    private static Font? defaultFont;
    private static bool isDefaultKnown;

    private readonly List<IFontFace> faces = [];
    private readonly Font? fallback;
    private readonly Dictionary<long, Glyph> glyphs = [];
    private readonly Dictionary<int, FaceMetrics> metrics = [];
    private GlyphAtlas atlas;

    /// <param name="fallback">Has what the files lack.</param>
    public Font(string name, IEnumerable<ReadOnlyMemory<byte>> files, Font? fallback = null)
    {
        Name = name;
        this.fallback = fallback;
        foreach (var file in files)
        {
            if (UiSystem.GlyphSource.Open(file) is { } face) faces.Add(face);
            else GameConsole.Error($"Font {name}: a file holds no typeface", this);
        }
        atlas = new(GlyphAtlas.FirstSize, name);
        Material = new(Shader.Find("UI/Default Font")!) { Name = name, MainTexture = atlas.Texture };
    }

    /// <summary>The glyph texture was filled anew: texture coordinates taken earlier are wrong.</summary>
    public event Action<Font>? TextureRebuilt;

    /// <summary>The face for all texts without one of their own, with Chinese characters.</summary>
    public static Font? Default
    {
        get
        {
            if (defaultFont != null) return defaultFont;
            if (isDefaultKnown) return null;
            isDefaultKnown = true;
            return defaultFont = BuiltIn.Load<Font>("Default");
        }
        set => defaultFont = value;
    }

    /// <summary>Its main texture holds the glyphs.</summary>
    public Material Material { get; }

    /// <summary>Another number after each filling of the texture.</summary>
    internal int TextureVersion { get; private set; } = 1;

    internal Vector2 Blank => atlas.Blank;

    internal static void Reset() => (defaultFont, isDefaultKnown, ink) = (null, false, 0);

    /// <summary>False for control characters.</summary>
    public bool HasGlyph(int codePoint) => codePoint >= 32 && codePoint is < 0x7f or >= 0xa0 && FaceOf(codePoint) is not null;

    /// <summary>Draws the characters into the texture now.</summary>
    public void Request(string text, int size, FontStyle style)
    {
        foreach (var rune in text.EnumerateRunes()) GetPlaced(rune.Value, size, style);
    }

    /// <summary>In whole pixels.</summary>
    public int GetAdvance(char unit, int size, FontStyle style) => unit < 32 ? 0 : Get(unit, size, style).Bitmap.Advance;

    internal FaceMetrics GetMetrics(int size)
    {
        size = Math.Clamp(size, SmallestSize, LargestSize);
        if (metrics.TryGetValue(size, out var known)) return known;
        return metrics[size] = faces.Count > 0 ? faces[0].GetMetrics(size) : new((int)MathF.Round(size * 0.8f), (int)MathF.Round(size * 0.2f));
    }

    /// <summary>Drawn, but perhaps not in the texture: for measuring.</summary>
    internal Glyph Get(int codePoint, int size, FontStyle style)
    {
        size = Math.Clamp(size, SmallestSize, LargestSize);
        var key = (long)codePoint << 16 | (long)size << 2 | (long)style;
        if (glyphs.TryGetValue(key, out var known)) return known;
        return glyphs[key] = new(Draw(codePoint, size, style));
    }

    internal Glyph GetPlaced(int codePoint, int size, FontStyle style)
    {
        var glyph = Get(codePoint, size, style);
        Place(glyph);
        return glyph;
    }

    internal void Place(Glyph glyph)
    {
        glyph.LastFrame = Clock.Frame;
        if (glyph.IsPlaced || atlas.Place(glyph)) return;
        Rebuild(glyph);
    }

    protected override void OnDestroy()
    {
        foreach (var face in faces) face.Dispose();
        atlas.Texture.Destroy();
        glyphs.Clear();
        TextureRebuilt = null;
    }

    /// <summary>Keeps what the last frame showed; a texture that is too small for it grows.</summary>
    private void Rebuild(Glyph wanted)
    {
        var old = atlas.Texture;
        var size = old.Width;
        foreach (var (key, glyph) in glyphs)
        {
            glyph.IsPlaced = false;
            if (glyph.LastFrame < Clock.Frame - 1) glyphs.Remove(key);
        }
        while (true)
        {
            atlas = new(size, Name);
            if (PlaceAll() && atlas.Place(wanted)) break;
            if (size >= GlyphAtlas.LastSize)
            {
                full.Tell(this);
                break;
            }
            atlas.Texture.DestroyNow();
            size *= 2;
        }
        Material.MainTexture = atlas.Texture;
        TextureVersion++;
        old.Destroy();
        Tell();
    }

    private void Tell()
    {
        if (TextureRebuilt is null) return;
        foreach (var listener in Delegate.EnumerateInvocationList(TextureRebuilt)) Boundary.Call(nameof(TextureRebuilt), () => listener(this));
    }

    /// <summary>Half of a texture stays free for what comes next, or the next character would fill it again.</summary>
    private bool PlaceAll()
    {
        long used = 0;
        foreach (var glyph in glyphs.Values)
        {
            if (glyph.LastFrame < 0) continue;
            used += (glyph.Bitmap.Width + 1) * (glyph.Bitmap.Height + 4);
            if (!atlas.Place(glyph)) return false;
        }
        var size = (long)atlas.Texture.Width;
        return size >= GlyphAtlas.LastSize || used * 2 <= size * size;
    }

    private GlyphBitmap Draw(int codePoint, int size, FontStyle style)
    {
        if (inkFrame != Clock.Frame) (inkFrame, ink) = (Clock.Frame, 0);
        // huge letters leave room for the small ones, which would stay blank from now on
        if (8 * size * size > MostInk - ink)
        {
            full.Tell(this);
            return new(0, 0, 0, 0, size, []);
        }
        if (FaceOf(codePoint) is not { } face || !face.Draw(codePoint, size, style, out var bitmap)) bitmap = codePoint < 32 ? default : HollowBox(size);
        ink += bitmap.Width * bitmap.Height;
        return bitmap;
    }

    private IFontFace? FaceOf(int codePoint)
    {
        foreach (var face in faces)
        {
            if (face.HasGlyph(codePoint)) return face;
        }
        return fallback == null ? null : fallback.FaceOf(codePoint);
    }

    private static GlyphBitmap HollowBox(int size)
    {
        int margin = Math.Max(1, size / 10), side = Math.Max(1, size - 2 * margin), line = Math.Max(1, size / 16);
        var alpha = new byte[side * side];
        for (var y = 0; y < side; y++)
        {
            for (var x = 0; x < side; x++)
            {
                if (x < line || y < line || x >= side - line || y >= side - line) alpha[y * side + x] = 255;
            }
        }
        return new(side, side, margin, 0, size, alpha);
    }
}
