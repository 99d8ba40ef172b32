/*
 * Opens and closes device passes, and turns draw items into device calls with packed constants and
 * textures. Begin ends the pass before it, so at most one is open, and Draw belongs between Begin
 * and End. For each shader pass taken, Draw picks a program, reuses or renews the material's
 * packed values, and copies them when the draw brings values of its own. Packed data lies in two
 * arrays that BeginFrame starts to fill anew, and Epoch marks packs from earlier fillings as
 * stale.
 */
namespace Engine.Rendering;

/// <summary>Which passes of a shader a run of draws takes.</summary>
internal readonly record struct PassChoice(bool Depth, int Index)
{
    public static readonly PassChoice Color = new(false, -1), DepthOnly = new(true, -1);

    public static PassChoice Of(int index) => index < 0 ? Color : new PassChoice(false, index);

    /// <summary>
    /// An index of 0 or more takes just that pass, whatever its kind; -1 takes all passes whose
    /// depth flag matches.
    /// </summary>
    public bool Takes(ShaderPass pass, int index) => Index >= 0 ? index == Index : pass.IsDepth == Depth;
}

/// <summary>Keeps the device's passes, packs values and hands over the draws.</summary>
internal static class PassWriter
{
    private static byte[] constants = new byte[64 * 1024];
    private static TextureBinding[] textures = new TextureBinding[1024];
    private static int constantCount, textureCount;
    private static bool isOpen;
    private static RenderTarget? target;

    /// <summary>Numbers the fillings of the arrays: what was packed in an earlier one is gone.</summary>
    public static int Epoch { get; private set; } = 1;

    public static bool InvertCulling { get; set; }

    public static void BeginFrame()
    {
        End();
        (constantCount, textureCount) = (0, 0);
        // Segments handed out earlier are about to be overwritten; the new number makes Pack fill
        // them again.
        Epoch++;
    }

    public static void Begin(string name, RenderTarget into, Color? color = null, bool depth = false, bool discard = false, bool useDepth = true)
    {
        End();
        // Without a depth handle, a wish to clear depth is dropped below.
        TextureHandle colorHandle = into.DrawColor, depthHandle = useDepth ? into.DrawDepth : default;
        DeviceMemory.Device.BeginPass(new PassInfo(name, colorHandle, depthHandle, new PixelRect(0, 0, into.Width, into.Height))
        {
            ClearColor = color, ClearDepth = depth && depthHandle.Exists, Discard = discard,
        });
        (isOpen, target) = (true, into);
    }

    /// <summary>Goes on in the present pass if it has this target.</summary>
    public static void Continue(string name, RenderTarget into)
    {
        if (!isOpen || !ReferenceEquals(target, into)) Begin(name, into);
    }

    /// <summary>
    /// Forgets an open pass without ending it on the device: isOpen is already false when
    /// BeginFrame calls End.
    /// </summary>
    public static void Reset()
    {
        (isOpen, target, InvertCulling) = (false, null, false);
        BeginFrame();
    }

    public static void End()
    {
        if (!isOpen) return;
        isOpen = false;
        DeviceMemory.Device.EndPass();
        target?.MarkDrawn();
        target = null;
    }

    public static void Draw(in DrawItem item, PassChoice choice)
    {
        var material = item.Material;
        if (item.Mesh == null || material == null || material.Shader == null) return;
        var call = new DrawCall();
        if (!item.Mesh.Prepare(item.SubMesh, ref call)) return;

        var shader = material.Shader;
        ref readonly var options = ref item.Options;
        // Bones count only with a mesh that has weights; skinning wins over instancing, and a draw
        // that is not skinned loses its weights below.
        var kind = options.Bones.Exists && call.Weights.Exists ? DrawKind.Skinned : options.InstanceCount > 0 ? DrawKind.Instanced : DrawKind.Plain;
        (call.World, call.Bones, call.Instances, call.InstanceCount, call.Scissor) = (item.World, options.Bones, options.Instances, options.InstanceCount, options.Scissor);
        if (kind != DrawKind.Skinned) call.Weights = default;

        var keywords = material.KeywordMask;
        var layered = false;
        // From the farthest layer to the nearest. Keywords only add up here: no layer can switch
        // off one of the material's.
        AddLayer(options.EngineValues, shader, ref keywords, ref layered);
        AddLayer(options.RendererValues, shader, ref keywords, ref layered);
        AddLayer(options.SlotValues, shader, ref keywords, ref layered);
        AddLayer(options.Values, shader, ref keywords, ref layered);

        var passes = shader.Passes;
        for (var i = 0; i < passes.Length; i++)
        {
            if (!choice.Takes(passes[i], i)) continue;
            var program = passes[i].GetProgram(keywords, kind);
            ref var packed = ref Pack(material, passes[i], program);
            call.Program = program.Handle;
            // Stencil and culling belong to the draw, so they are set on a copy and stay out of
            // the shared pack.
            call.State = packed.State with { Stencil = options.Stencil, InvertCulling = InvertCulling };
            (call.Constants, call.Textures) = layered ? Overlay(program, packed, options) : (packed.Constants, packed.Textures);
            DeviceMemory.Device.Draw(call);
        }
    }

    private static void AddLayer(ShaderValues? layer, Shader shader, ref ulong keywords, ref bool layered)
    {
        if (layer == null || layer.IsEmpty) return;
        layered = true;
        if (layer.Keywords.Count > 0) keywords |= shader.MaskOf(layer.Keywords);
    }

    /// <summary>The material's values for a program; packed once and shared by all its draws until something changes.</summary>
    private static ref PackedPass Pack(Material material, ShaderPass pass, ShaderProgram program)
    {
        ref var packed = ref material.GetPacked(program);
        int version = material.Values.Version, globals = Shader.Globals.Version;
        // A pack is good only for this filling, this version of the material's values and this
        // version of the globals.
        if (packed.Epoch == Epoch && packed.Version == version && packed.GlobalVersion == globals) return ref packed;
        var values = TakeConstants(program.ConstantBytes);
        var bindings = TakeTextures(program.TextureCount);
        program.Pack(material.Values, values, bindings);
        packed = new PackedPass(program, Epoch, version, globals, values, bindings, pass.GetState(material.Values));
        return ref packed;
    }

    private static (ArraySegment<byte>, ArraySegment<TextureBinding>) Overlay(ShaderProgram program, in PackedPass packed, in DrawOptions options)
    {
        var values = TakeConstants(program.ConstantBytes);
        var bindings = TakeTextures(program.TextureCount);
        // Starts from a copy because other draws share the pack. The layers then write over it,
        // the nearest last: a color set in both RendererValues and Values ends as that of Values.
        packed.Constants.AsSpan().CopyTo(values);
        packed.Textures.AsSpan().CopyTo(bindings);
        if (options.EngineValues != null) program.Overlay(options.EngineValues, values, bindings);
        if (options.RendererValues != null) program.Overlay(options.RendererValues, values, bindings);
        if (options.SlotValues != null) program.Overlay(options.SlotValues, values, bindings);
        if (options.Values != null) program.Overlay(options.Values, values, bindings);
        return (values, bindings);
    }

    private static ArraySegment<byte> TakeConstants(int count)
    {
        // Segments handed out before keep the old array alive, so nothing is copied: with 65500 of
        // 65536 bytes used, a request for 100 brings an array of 131172 and starts at 0.
        if (constantCount + count > constants.Length) (constants, constantCount) = (new byte[constants.Length * 2 + count], 0);
        constantCount += count;
        return new ArraySegment<byte>(constants, constantCount - count, count);
    }

    private static ArraySegment<TextureBinding> TakeTextures(int count)
    {
        if (textureCount + count > textures.Length) (textures, textureCount) = (new TextureBinding[textures.Length * 2 + count], 0);
        textureCount += count;
        return new ArraySegment<TextureBinding>(textures, textureCount - count, count);
    }
}
