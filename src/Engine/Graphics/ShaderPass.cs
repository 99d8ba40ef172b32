/*
 * Compiles and keeps the variants of a single pass and works out its fixed draw state. GetProgram
 * answers from the dictionary or goes through Compile, which has ShaderBuilder write the text and
 * the device build it. GetState resolves state numbers that may be literal or come from a material
 * property.
 */
namespace Engine.Graphics;

/// <summary>One pass of a shader with the variants compiled so far.</summary>
internal sealed class ShaderPass(Shader shader, PassText text)
{
    private readonly Dictionary<(ulong Keywords, DrawKind Kind), ShaderProgram> programs = [];
    /// <summary>
    /// GetState reads these by position, so both orders must change together.
    /// </summary>
    private readonly StateNumberId[] state =
    [
        new(text.Cull), new(text.DepthTest), new(text.DepthWrite), new(text.Blend[0]), new(text.Blend[1]), new(text.Blend[2]), new(text.Blend[3]), new(text.ColorMask),
    ];

    public bool IsDepth => text.IsDepth;

    public ShaderProgram GetProgram(ulong keywords, DrawKind kind)
    {
        // A program from an older device generation counts as missing, and the new one takes its
        // place.
        if (programs.TryGetValue((keywords, kind), out var program) && program.Generation == DeviceMemory.Generation) return program;
        return programs[(keywords, kind)] = Compile(keywords, kind);
    }

    public RenderState GetState(ShaderValues material) => new()
    {
        Cull = Read(state[0], material),
        DepthTest = Read(state[1], material),
        DepthWrite = Read(state[2], material) != 0,
        SourceColor = Read(state[3], material),
        DestinationColorFactor = Read(state[4], material),
        SourceAlphaFactor = Read(state[5], material),
        DestinationAlphaFactor = Read(state[6], material),
        ColorMask = Read(state[7], material),
    };

    public void Free()
    {
        foreach (var program in programs.Values) DeviceMemory.Release(program.Generation, program.Handle);
        programs.Clear();
    }

    private ShaderProgram Compile(ulong keywords, DrawKind kind)
    {
        // Undoes Shader.MaskOf: a mask of 5 gives the keywords at 0 and 2.
        string[] names = [.. shader.Text.Keywords.Where((_, i) => (keywords >> i & 1) != 0)];
        try
        {
            var program = ShaderBuilder.Build(shader.Text, text, names, kind, out var used);
            return new ShaderProgram(DeviceMemory.Device.CreateProgram(program), program, used);
        }
        catch (ShaderException e)
        {
            // The magenta program is stored like a good one, so the message appears once per
            // variant and not at each draw. A failure of that program too is not caught here.
            GameConsole.Error($"Shader {shader.Name} [{string.Join(' ', names)}] {text.Name}: {e.Message}", shader);
            var program = ShaderBuilder.BuildBroken(shader.Text, text, kind, out var used);
            return new ShaderProgram(DeviceMemory.Device.CreateProgram(program), program, used);
        }
    }

    /// <summary>
    /// A literal is used directly. A property takes X of the material's entry if set, else the
    /// shader's default, which is 0 when undeclared.
    /// </summary>
    private byte Read(StateNumberId number, ShaderValues material) =>
        number.Id == 0 ? number.Value : (byte)(material.TryGet(number.Id, out var entry) && entry.IsSet ? entry.Value.X : shader.DefaultOf(number.Id).X);

    private readonly struct StateNumberId(StateNumber number)
    {
        public readonly byte Value = (byte)number.Value;
        /// <summary>
        /// Id 0 marks a literal number.
        /// </summary>
        public readonly int Id = number.Property == null ? 0 : (ShaderProperty)number.Property;
    }
}
