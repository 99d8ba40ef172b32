/*
 * Holds the passes of a shader text by level of detail and finds shaders by name. Constructing one
 * only creates its ShaderPass objects and registers it; programs are compiled when a pass is asked
 * for one. Drawing code takes Passes, turns the active keywords into bits with MaskOf and hands
 * those to ShaderPass.GetProgram. Globals are shared by all shaders and read while constants are
 * packed.
 */
namespace Engine.Graphics;

/// <summary>A shader text with its variants. They are compiled on first use and kept.</summary>
public sealed class Shader : EngineObject
{
    /// <summary>
    /// Find asks Loaded first, so a loaded shader hides a built-in one of the same name.
    /// </summary>
    private static readonly Dictionary<string, Shader> Loaded = [], BuiltIn = [];

    private readonly ShaderPass[][] details;
    private readonly Dictionary<int, DeclaredValue> declared;

    /// <summary>From then on <see cref="Find"/> gives this one under its name.</summary>
    public Shader(ShaderText text) : this(text, Loaded) { }

    private Shader(ShaderText text, Dictionary<string, Shader> registry)
    {
        Text = text;
        details = [.. text.Details.Select(detail => detail.Passes.Select(pass => new ShaderPass(this, pass)).ToArray())];
        // Throws if two values share an id.
        declared = text.Values.ToDictionary(value => ((ShaderProperty)value.Name).Id);
        // Gives a texture its scale and offset unless the text declares them itself. Scale 1, 1
        // and offset 0, 0 leave coordinates as they are; ShaderBuilder.Write adds the same
        // default.
        foreach (var texture in text.Values.Where(value => value.Kind == ValueKind.Texture))
            declared.TryAdd(((ShaderProperty)(texture.Name + "_ST")).Id, new DeclaredValue(texture.Name + "_ST", ValueKind.Vector, ValueScope.Material, new Vector4(1, 1, 0, 0)));
        // Same filter, order and limit of three as in ShaderBuilder.Write; the two must stay in
        // step, or copies would bring their vectors in the wrong places.
        InstanceValues = [.. text.Values.Where(value => value.Scope == ValueScope.Instance).Take(3).Select(value => ((ShaderProperty)value.Name).Id)];
        registry[Name] = this;
    }

    public static ShaderValues Globals { get; } = new();

    /// <summary>As its text says, whatever its file is called.</summary>
    public override string Name
    {
        get => Text.Name;
        // Ignored, because the registry is keyed by the name in the text.
        set { }
    }

    public int Queue => Text.Queue;

    /// <summary>The finest block of passes to use; 0 follows <see cref="RenderQuality.ShaderDetail"/>.</summary>
    public int DetailLimit { get; set; }

    internal ShaderText Text { get; }

    /// <summary>What each copy of an instanced draw brings along behind its matrix.</summary>
    internal int[] InstanceValues { get; }

    internal ShaderPass[] Passes
    {
        get
        {
            // A single block is used whatever its level. Otherwise the first that fits wins, so
            // finer blocks belong first: with levels 300, 200, 100 a limit of 250 gives the
            // second, and 50 falls through to the last.
            if (details.Length == 1) return details[0];
            var limit = DetailLimit == 0 ? RenderQuality.ShaderDetail : DetailLimit;
            for (var i = 0; i < details.Length; i++)
                if (Text.Details[i].Level <= limit) return details[i];
            return details[^1];
        }
    }

    public static Shader? Find(string name)
    {
        if (Loaded.TryGetValue(name, out var shader) && shader != null) return shader;
        // Built-in shaders are parsed all at once, on the first name that Loaded lacks, and again
        // after Reset.
        if (BuiltIn.Count == 0) ReadBuiltIn();
        return BuiltIn.TryGetValue(name, out shader) && shader != null ? shader : null;
    }

    internal static void Reset()
    {
        Loaded.Clear();
        BuiltIn.Clear();
        Globals.Clear();
    }

    internal bool Declares(int id) => declared.ContainsKey(id);
    /// <summary>
    /// An id that is not declared gives zero.
    /// </summary>
    internal Vector4 DefaultOf(int id) => declared.TryGetValue(id, out var value) ? value.Default : default;

    /// <summary>Of the keywords that are on, those that this shader lists.</summary>
    internal ulong MaskOf(List<string> keywords)
    {
        // Bit i stands for entry i of Text.Keywords, and ShaderPass.Compile reads it back that
        // way. With A, B, C listed and A and C on, the mask is 1 + 4 = 5.
        ulong mask = 0;
        foreach (var keyword in keywords)
        {
            var index = Text.Keywords.IndexOf(keyword);
            if (index >= 0) mask |= 1ul << index;
        }
        return mask;
    }

    /// <summary>
    /// Prepares plain draws of the current detail block only; skinned and instanced variants still
    /// wait for their first use.
    /// </summary>
    internal void Compile(ulong keywords)
    {
        foreach (var pass in Passes) pass.GetProgram(keywords, DrawKind.Plain);
    }

    protected override void OnDestroy()
    {
        // All blocks, since the detail limit may have changed between draws.
        foreach (var passes in details)
            foreach (var pass in passes) pass.Free();
    }

    private static void ReadBuiltIn()
    {
        var assembly = typeof(Shader).Assembly;
        foreach (var file in assembly.GetManifestResourceNames())
        {
            if (!file.EndsWith(".glsl", StringComparison.Ordinal)) continue;
            using var reader = new StreamReader(assembly.GetManifestResourceStream(file)!);
            // The constructor registers the shader in BuiltIn, so the reference can be dropped
            // here.
            _ = new Shader(ShaderText.Parse(reader.ReadToEnd()), BuiltIn);
        }
    }
}
