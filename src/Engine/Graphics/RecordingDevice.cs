/*
 * Stands in for a graphics device by handing out handles and writing down passes and draws, while
 * pixels and buffer contents are dropped. BeginPass opens a record, Draw adds to it and EndPass
 * closes it. Present just marks the frame as shown; the next BeginPass then clears the list, so a
 * frame can still be read after it was presented. Pass objects are reused, so one kept from an
 * earlier frame may come to describe a later pass.
 */
using System.Text;

namespace Engine.Graphics;

/// <summary>
/// A device without a screen: it keeps what it was told. Tests read its passes and draws, and a client without
/// a window runs on it.
/// </summary>
public sealed class RecordingDevice : IGraphicsDevice
{
    /// <summary>
    /// The value is a TextureInfo, a BufferUse or a ProgramText, depending on the kind of handle;
    /// Draw and NameOf cast it back.
    /// </summary>
    private readonly Dictionary<DeviceHandle, object> things = [];
    private readonly List<RecordedPass> passes = [], spare = [];
    /// <summary>
    /// Shared by the three kinds of handle and never lowered, so an id is not given out twice and
    /// destroying leaves CreatedCount as it is.
    /// </summary>
    private int lastId;
    private RecordedPass? pass;
    private bool presented;

    public DeviceInfo Info { get; init; } = new("Recording", "n/a", "1.0");

    /// <summary>What was drawn since the frame before was shown.</summary>
    public IReadOnlyList<RecordedPass> Passes => passes;

    /// <summary>Everything that was created and not destroyed.</summary>
    public int HandleCount => things.Count;

    /// <summary>Textures, buffers and programs created so far.</summary>
    public int CreatedCount => lastId;

    public bool Supports(TextureFormat format) => format.Plain() is not (TextureFormat.Rgb565 or TextureFormat.Rgb8);

    public TextureHandle CreateTexture(in TextureInfo info)
    {
        var handle = new TextureHandle(++lastId);
        things.Add(handle, info);
        return handle;
    }

    public void Write(TextureHandle texture, int mip, int face, PixelRect area, ReadOnlySpan<byte> pixels) { }
    /// <summary>
    /// Written pixels are not kept, so reading gives zeros.
    /// </summary>
    public void Read(TextureHandle texture, PixelRect area, Span<byte> rgba) => rgba.Clear();
    public void Copy(TextureHandle source, TextureHandle destination) { }

    public BufferHandle CreateBuffer(BufferUse use, int bytes)
    {
        var handle = new BufferHandle(++lastId);
        things.Add(handle, use);
        return handle;
    }

    public void Write(BufferHandle buffer, ReadOnlySpan<byte> data) { }

    public ProgramHandle CreateProgram(ProgramText text)
    {
        // Lets a shader text provoke a compile error. Thrown before an id is taken, so a refused
        // program is not counted.
        if (text.Vertex.Contains("#error") || text.Fragment.Contains("#error")) throw new ShaderException("0:1: #error");
        var handle = new ProgramHandle(++lastId);
        things.Add(handle, text);
        return handle;
    }

    public void Destroy(DeviceHandle handle) => things.Remove(handle);

    public void BeginPass(in PassInfo info)
    {
        if (presented) Clear();
        if (spare.Count == 0) pass = new RecordedPass();
        else
        {
            pass = spare[^1];
            spare.RemoveAt(spare.Count - 1);
        }
        // The name is looked up now and stored as text, so it outlives the texture.
        pass.Begin(info, NameOf(info.Color.Exists ? info.Color : info.Depth));
        passes.Add(pass);
    }

    public void EndPass() => pass = null;

    public void Draw(in DrawCall call)
    {
        if (pass == null) throw new InvalidOperationException("A draw outside of a pass");
        // The program must still exist: looking up a destroyed one throws.
        pass.Add(call, (ProgramText)things[call.Program], this);
    }

    public void BeginSample(string name) { }
    public void EndSample() { }
    public void Present(TextureHandle picture) => presented = true;
    /// <summary>
    /// Leaves the passes readable, though their draws now get empty texture names.
    /// </summary>
    public void Dispose() => things.Clear();

    public void Clear()
    {
        presented = false;
        // The records keep their content until BeginPass takes them up again.
        spare.AddRange(passes);
        passes.Clear();
    }

    /// <summary>One line for each pass and, indented, for each draw.</summary>
    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var recorded in passes)
        {
            // A pass may read "Main > Screen, clear depth", followed by a line "  Lit Cube" for a
            // draw with shader Lit and mesh Cube.
            text.Append(recorded.Name).Append(" > ").Append(recorded.Target);
            if (recorded.ClearColor != null) text.Append(", clear color");
            if (recorded.ClearDepth) text.Append(", clear depth");
            text.Append('\n');
            foreach (var draw in recorded.Draws) text.Append("  ").Append(draw.Shader).Append(' ').Append(draw.Mesh).Append('\n');
        }
        return text.ToString();
    }

    /// <summary>
    /// Gives an empty string for a handle that is unknown or destroyed.
    /// </summary>
    internal string NameOf(TextureHandle texture) => things.TryGetValue(texture, out var info) ? ((TextureInfo)info).Name : "";
}
