/*
 * Pairs a shader with its own values, which ShaderValues stores, and answers reads from those
 * first and from the shader's defaults where GetVector is used. Two caches serve drawing: the
 * keyword mask, recomputed when its key no longer fits, and packed passes, one for each program.
 * Copies take over the values but start with empty caches, and join a list of weak references that
 * the whole family shares.
 */
namespace Engine.Graphics;

/// <summary>A shader with the values and keywords that make it wood, water or flame.</summary>
public sealed class Material : EngineObject, IShaderValues
{
    private static readonly ShaderProperty MainTextureName = "_MainTex";
    /// <summary>
    /// Shared by all materials, so that the name of a texture's place is put together only once.
    /// </summary>
    private static readonly Dictionary<int, ShaderProperty> PlaceNames = [];

    private const int MostPacked = 32;

    private PackedPass[] packed = [];
    private Shader shader;
    private int queue = -1;
    /// <summary>
    /// The last computed mask with the shader and the two keyword versions it was computed from.
    /// </summary>
    private (Shader? Shader, int Own, int Global, ulong Mask) keywordMask;
    private List<WeakReference<Material>>? kin;

    public Material(Shader shader)
    {
        this.shader = shader;
        Name = shader == null ? "Material" : shader.Name;
    }

    /// <summary>A copy with name, shader, values, keywords and queue.</summary>
    public Material(Material source)
    {
        (shader, queue, Instancing, Name) = (source.shader, source.queue, source.Instancing, source.Name);
        Values.CopyFrom(source.Values);
        Source = source;
        // The source's list, not a new one: a copy of a copy therefore lands beside the first
        // material. A material that was never copied has no list.
        kin = source.kin ??= [new(source)];
        // Cleans up only when the next entry would make the list grow, so most copies cost no
        // search.
        if (kin.Count == kin.Capacity) kin.RemoveAll(static entry => !entry.TryGetTarget(out var other) || other == null);
        kin.Add(new(this));
    }

    /// <summary>What it was copied from.</summary>
    public Material? Source { get; }

    /// <summary>This one, what it was copied from, and every other living copy of that.</summary>
    public IEnumerable<Material> Kin
    {
        get
        {
            if (kin is null) yield return this;
            else
                foreach (var entry in kin)
                    if (entry.TryGetTarget(out var other) && other != null) yield return other;
        }
    }

    /// <summary>Values and keywords stay when it changes.</summary>
    public Shader Shader
    {
        get => shader;
        // No cache has to be cleared: KeywordMask compares the shader it was computed for, and
        // GetPacked searches by program.
        set => shader = value;
    }

    /// <summary>The shader's until it is set; -1 returns to it.</summary>
    public int Queue
    {
        // Any negative number counts as unset, while 0 is a queue of its own. Without a shader it
        // is 2000.
        get => queue >= 0 ? queue : shader == null ? 2000 : shader.Queue;
        set => queue = value;
    }

    public int PassCount => shader == null ? 0 : shader.Passes.Length;
    public bool Instancing { get; set; }

    public Texture? MainTexture
    {
        get => GetTexture(MainTextureName);
        set => Set(MainTextureName, value);
    }

    internal ShaderValues Values { get; } = new();

    /// <summary>Keywords of this material and of the globals that its shader lists.</summary>
    internal ulong KeywordMask
    {
        get
        {
            // Relies on KeywordVersion changing whenever the keywords of a bag do; otherwise an
            // old mask would be returned.
            if (ReferenceEquals(keywordMask.Shader, shader) && keywordMask.Own == Values.KeywordVersion && keywordMask.Global == Shader.Globals.KeywordVersion)
                return keywordMask.Mask;
            var mask = shader.MaskOf(Values.Keywords) | shader.MaskOf(Shader.Globals.Keywords);
            keywordMask = (shader, Values.KeywordVersion, Shader.Globals.KeywordVersion, mask);
            return mask;
        }
    }

    /// <summary>
    /// Finds the entry of this program or makes one that holds nothing but the program. The
    /// reference points into the array, which a later call may replace or clear, so use it before
    /// asking for another.
    /// </summary>
    internal ref PackedPass GetPacked(ShaderProgram program)
    {
        for (var i = 0; i < packed.Length; i++)
            if (ReferenceEquals(packed[i].Program, program)) return ref packed[i];
        var free = Array.FindIndex(packed, entry => entry.Program == null);
        if (free < 0)
        {
            free = packed.Length;
            // Grows by 4 up to MostPacked. When all 32 are taken the whole array is cleared and
            // filling starts at 0, which bounds the memory; programs still in use get fresh
            // entries.
            if (free < MostPacked) Array.Resize(ref packed, free + 4);
            else
            {
                Array.Clear(packed);
                free = 0;
            }
        }
        packed[free] = new PackedPass { Program = program };
        return ref packed[free];
    }

    /// <summary>Declared by the present shader.</summary>
    public bool HasProperty(ShaderProperty name) => shader != null && shader.Declares(name);

    public void Set(ShaderProperty name, float value) => Values.Set(name, value);
    public void Set(ShaderProperty name, Vector4 value) => Values.Set(name, value);
    public void Set(ShaderProperty name, Color value) => Values.Set(name, value);
    public void Set(ShaderProperty name, in Matrix4x4 value) => Values.Set(name, value);
    public void Set(ShaderProperty name, Texture? value) => Values.Set(name, value);
    public void SetArray(ShaderProperty name, ReadOnlySpan<Vector4> values) => Values.SetArray(name, values);

    /// <summary>
    /// Reads X of the vector, so the shader's default applies to floats too.
    /// </summary>
    public float GetFloat(ShaderProperty name) => GetVector(name).X;
    public Color GetColor(ShaderProperty name) => Color.From(GetVector(name));
    public Matrix4x4 GetMatrix(ShaderProperty name) => Values.GetMatrix(name);
    public Texture? GetTexture(ShaderProperty name) => Values.GetTexture(name);

    public Vector4 GetVector(ShaderProperty name) =>
        Values.TryGet(name, out var entry) && entry.IsSet ? entry.Value : shader == null ? default : shader.DefaultOf(name);

    public void SetKeyword(string keyword, bool on) => Values.SetKeyword(keyword, on);
    public bool IsKeywordOn(string keyword) => Values.IsKeywordOn(keyword);

    public Vector2 GetTextureScale(ShaderProperty texture)
    {
        var place = GetPlace(texture);
        return new Vector2(place.X, place.Y);
    }

    public Vector2 GetTextureOffset(ShaderProperty texture)
    {
        var place = GetPlace(texture);
        return new Vector2(place.Z, place.W);
    }

    public void SetTextureScale(ShaderProperty texture, Vector2 value)
    {
        var place = GetPlace(texture);
        // Scale and offset share one vector, scale in X and Y, offset in Z and W, so the other
        // half is read first and written back. On an untouched texture a scale of (2, 3) stores
        // (2, 3, 0, 0).
        Values.Set(PlaceOf(texture), new Vector4(value.X, value.Y, place.Z, place.W));
    }

    public void SetTextureOffset(ShaderProperty texture, Vector2 value)
    {
        var place = GetPlace(texture);
        Values.Set(PlaceOf(texture), new Vector4(place.X, place.Y, value.X, value.Y));
    }

    /// <summary>
    /// Unset means scale 1 and offset 0; the shader's default is not asked.
    /// </summary>
    private Vector4 GetPlace(ShaderProperty texture) =>
        Values.TryGet(PlaceOf(texture), out var entry) && entry.IsSet ? entry.Value : new Vector4(1, 1, 0, 0);

    /// <summary>
    /// For "_MainTex" this is "_MainTex_ST".
    /// </summary>
    private static ShaderProperty PlaceOf(ShaderProperty texture)
    {
        if (!PlaceNames.TryGetValue(texture, out var place)) PlaceNames[texture] = place = texture.Name + "_ST";
        return place;
    }
}
