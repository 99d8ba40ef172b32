/*
 * Records drawing steps as plain data and plays them back in order. The recording methods append a
 * Command, and Run later turns each one into calls on PassWriter, Draw, the shader globals or the
 * device. Targets and textures are kept as references and looked up only at playback, so a name
 * finds what is bound to it at that moment. During a run the active target passes from step to
 * step, and temporaries are held until they are released, at the latest when the run ends. Running
 * leaves the record in place; Clear empties it for a new one.
 */
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>Drawing steps that are recorded once and run often, by hand or after a camera's transparent part.</summary>
public sealed class CommandList(string name)
{
    /// <summary>
    /// Each kind needs its case in Run; one without a case would be passed over silently.
    /// </summary>
    private enum Kind { SetTarget, Clear, Take, Release, Copy, Mesh, Renderer, Instanced, SetVector, SetTexture, BeginSample, EndSample }

    private readonly List<Command> commands = [];
    /// <summary>
    /// Outlives Clear so that batches can be filled again; only the first batchCount belong to the
    /// present recording.
    /// </summary>
    private readonly List<InstanceBatch> batches = [];
    /// <summary>
    /// Filled during playback, not while recording; Run empties it at its end.
    /// </summary>
    private readonly List<(ShaderProperty Name, RenderTarget Target)> temporaries = [];
    private int batchCount;

    public string Name { get; } = name;

    public void SetTarget(TargetRef target) => Add(new Command(Kind.SetTarget) { To = target });

    public void ClearTarget(Color? color, bool depth) => Add(new Command(Kind.Clear) { Color = color, Flag = depth });

    public void TakeTemporary(ShaderProperty name, int width, int height, int depthBits, TextureFilter filter, TextureFormat format) =>
        Add(new Command(Kind.Take) { Name = name, Numbers = (width, height, depthBits), Filter = filter, Format = format });

    public void ReleaseTemporary(ShaderProperty name) => Add(new Command(Kind.Release) { Name = name });

    public void Copy(TargetRef source, TargetRef destination, Material? material = null, int pass = 0) =>
        Add(new Command(Kind.Copy) { From = source, To = destination, Material = material, Pass = pass });

    /// <summary>Pass -1: all of them.</summary>
    public void DrawMesh(Mesh mesh, in Matrix4x4 world, Material material, int subMesh = 0, int pass = -1, Rect? scissor = null) =>
        Add(new Command(Kind.Mesh) { Mesh = mesh, World = world, Material = material, SubMesh = subMesh, Pass = pass, Scissor = scissor });

    public void DrawRenderer(Renderer renderer, Material material, int subMesh = 0, int pass = -1) =>
        Add(new Command(Kind.Renderer) { Renderer = renderer, Material = material, SubMesh = subMesh, Pass = pass });

    /// <summary>
    /// The worlds come as a span, which a command in a list cannot hold, so a batch carries them to
    /// playback.
    /// </summary>
    public void DrawInstanced(Mesh mesh, int subMesh, Material material, int pass, ReadOnlySpan<Matrix4x4> worlds, ShaderValues? values)
    {
        if (batchCount == batches.Count) batches.Add(new InstanceBatch());
        var batch = batches[batchCount];
        // The batch is claimed only after this succeeds. Otherwise nothing is recorded and the
        // next call gets the same batch.
        if (!batch.Write(mesh, material, worlds, values)) return;
        batchCount++;
        Add(new Command(Kind.Instanced) { Mesh = mesh, Material = material, SubMesh = subMesh, Pass = pass, Batch = batch });
    }

    /// <summary>
    /// A single number lands in x: 3 becomes (3, 0, 0, 0).
    /// </summary>
    public void SetGlobal(ShaderProperty name, float value) => SetGlobal(name, new Vector4(value, 0, 0, 0));
    public void SetGlobal(ShaderProperty name, Color value) => SetGlobal(name, value.ToVector4());
    public void SetGlobal(ShaderProperty name, Vector4 value) => Add(new Command(Kind.SetVector) { Name = name, Value = value });
    public void SetGlobal(ShaderProperty name, TargetRef value) => Add(new Command(Kind.SetTexture) { Name = name, From = value });

    public void BeginSample(string name) => Add(new Command(Kind.BeginSample) { Text = name });
    public void EndSample() => Add(new Command(Kind.EndSample));

    /// <summary>Runs it now and leaves it filled.</summary>
    public void Execute() => Run(RenderTarget.ActiveOrPicture!);

    public void Clear()
    {
        commands.Clear();
        // Hands the batches out again from the start: after five instanced draws and a Clear, the
        // next draw writes into batch 0.
        batchCount = 0;
    }

    internal void Run(RenderTarget target)
    {
        // `target` stays the meaning of an IsActive reference for the whole run, while `active`
        // moves with SetTarget and Copy.
        var active = target;
        // The span looks into the list's own array, so nothing may be recorded or cleared while
        // this loop runs.
        foreach (ref readonly var command in CollectionsMarshal.AsSpan(commands)) Run(command, target, ref active);
        PassWriter.End();
        // Gives back what was taken but not released. It goes backwards because Release removes
        // the entry at its index.
        for (var i = temporaries.Count - 1; i >= 0; i--) Release(i);
    }

    private void Run(in Command command, RenderTarget first, ref RenderTarget active)
    {
        switch (command.Kind)
        {
            // Only notes the target; PassWriter hears of it with the next clear or draw.
            case Kind.SetTarget: active = FindTarget(command.To, first); break;
            case Kind.Clear: PassWriter.Begin(Name, active, command.Color, command.Flag); break;
            case Kind.Take: Take(command); break;
            case Kind.Release:
                // A name that holds no temporary is passed over, such as one released a second
                // time.
                var index = FindTemporary(command.Name);
                if (index >= 0) Release(index);
                break;
            case Kind.Copy:
                var destination = FindTarget(command.To, first);
                var source = FindTexture(command.From, first);
                // Later draws land in the destination until the target changes again, even where
                // the copy itself is refused below.
                active = destination;
                if (ReferenceEquals(source, destination)) GameConsole.Error($"CommandList {Name}: {source.Name} cannot be copied onto itself", source);
                else Draw.CopyNow(source, destination, Name, command.Material, command.Pass);
                break;
            case Kind.Mesh: DrawItem(command, active, command.Mesh, command.World, new DrawOptions { Scissor = Pixels(command.Scissor) }); break;
            // Mesh and place are read at playback, so a renderer that has moved since recording is
            // drawn where it is now. One that is gone or has no mesh is skipped.
            case Kind.Renderer when command.Renderer is { } renderer && renderer != null && renderer.DrawnMesh is { } mesh:
                var options = new DrawOptions();
                renderer.Prepare(command.SubMesh, ref options);
                DrawItem(command, active, mesh, renderer.Transform.LocalToWorld, options);
                break;
            case Kind.Instanced:
                var instanced = new DrawOptions();
                command.Batch!.Prepare(ref instanced);
                // The batch brings the matrices of the instances, so the item itself stays at the
                // identity.
                DrawItem(command, active, command.Mesh, Matrix4x4.Identity, instanced);
                break;
            case Kind.SetVector: Shader.Globals.Set(command.Name, command.Value); break;
            case Kind.SetTexture: Shader.Globals.Set(command.Name, FindTexture(command.From, first)); break;
            case Kind.BeginSample: DeviceMemory.Device.BeginSample(command.Text!); break;
            case Kind.EndSample: DeviceMemory.Device.EndSample(); break;
        }
    }

    private void DrawItem(in Command command, RenderTarget active, Mesh? mesh, in Matrix4x4 world, in DrawOptions options)
    {
        // Leaves before PassWriter is called, so an incomplete item does not touch the pass.
        if (mesh == null || command.Material == null) return;
        // Needed before each draw, because SetTarget only notes a target and Release ends the
        // pass.
        PassWriter.Continue(Name, active);
        PassWriter.Draw(new DrawItem { Mesh = mesh, SubMesh = command.SubMesh, Material = command.Material, World = world, Options = options }, PassChoice.Of(command.Pass));
    }

    private void Take(in Command command)
    {
        var old = FindTemporary(command.Name);
        // A name holds at most one temporary; taking it again gives the old target back first.
        if (old >= 0) Release(old);
        (var width, var height, var depth) = command.Numbers;
        var target = RenderTarget.Take(width, height, depth, command.Format);
        (target.Filter, target.Name) = (command.Filter, command.Name.Name);
        temporaries.Add((command.Name, target));
        // Binds the target as a global too, so shaders find it under the name until Release
        // withdraws it.
        Shader.Globals.Set(command.Name, target);
    }

    private void Release(int index)
    {
        (var name, var target) = temporaries[index];
        temporaries.RemoveAt(index);
        // Comes before the target is given back, since the open pass may still be drawing into it.
        PassWriter.End();
        // Unbinds the name only while it still holds this target; a value set over it in the
        // meantime stays.
        if (ReferenceEquals(Shader.Globals.GetTexture(name), target)) Shader.Globals.Set(name, (Texture?)null);
        RenderTarget.Release(target);
    }

    /// <summary>
    /// A reference that leads to a texture other than a RenderTarget cannot be drawn into, so the
    /// picture takes its place.
    /// </summary>
    private RenderTarget FindTarget(TargetRef reference, RenderTarget first) =>
        reference.IsActive ? first : FindTexture(reference, first) as RenderTarget ?? RenderPipeline.Picture;

    /// <summary>
    /// The order decides: the run's own target, a texture given directly, the picture for name id
    /// 0, a temporary, then a global. A name found nowhere also gives the picture.
    /// </summary>
    private Texture FindTexture(TargetRef reference, RenderTarget first)
    {
        if (reference.IsActive) return first;
        if (reference.Texture != null) return reference.Texture;
        if (reference.Name.Id == 0) return RenderPipeline.Picture;
        // A temporary wins over a global of the same name, even when SetGlobal has bound something
        // else to it since.
        if (FindTemporary(reference.Name) is var index and >= 0) return temporaries[index].Target;
        return Shader.Globals.GetTexture(reference.Name) ?? RenderPipeline.Picture;
    }

    private int FindTemporary(ShaderProperty name)
    {
        for (var i = 0; i < temporaries.Count; i++)
            if (temporaries[i].Name == name) return i;
        return -1;
    }

    /// <summary>
    /// Cuts the corner toward zero and rounds the size up: x 10.7 with width 5.2 gives 10 and 6.
    /// Null stays null.
    /// </summary>
    private static PixelRect? Pixels(Rect? rect) =>
        rect is { } r ? new PixelRect((int)r.X, (int)r.Y, (int)MathF.Ceiling(r.Width), (int)MathF.Ceiling(r.Height)) : null;

    private void Add(in Command command) => commands.Add(command);

    /// <summary>
    /// One struct serves all kinds; each recording method fills only what its kind reads and leaves
    /// the rest at default.
    /// </summary>
    private readonly record struct Command(Kind Kind)
    {
        /// <summary>
        /// The source of a copy, and also the texture that SetGlobal binds.
        /// </summary>
        public TargetRef From { get; init; }
        public TargetRef To { get; init; }
        public ShaderProperty Name { get; init; }
        public Material? Material { get; init; }
        public Mesh? Mesh { get; init; }
        public Renderer? Renderer { get; init; }
        public InstanceBatch? Batch { get; init; }
        public Matrix4x4 World { get; init; }
        public Vector4 Value { get; init; }
        public Color? Color { get; init; }
        public Rect? Scissor { get; init; }
        public (int Width, int Height, int DepthBits) Numbers { get; init; }
        public TextureFilter Filter { get; init; }
        public TextureFormat Format { get; init; }
        public int SubMesh { get; init; }
        public int Pass { get; init; }
        public bool Flag { get; init; }
        public string? Text { get; init; }
    }
}
