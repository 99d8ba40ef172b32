/*
 * Keeps one draw as the recording device received it, to be asked about later. Take fills it and
 * must run before the program's names or values are read; it can run again to reuse the object for
 * another draw. Value and Texture search the program's lists to find where a name lies in the
 * copied data.
 */
using System.Runtime.InteropServices;

namespace Engine.Graphics;

public sealed class RecordedDraw
{
    private ProgramText program = null!;
    private RecordingDevice device = null!;
    /// <summary>
    /// Grows but never shrinks, so after reuse its end may hold bytes of an earlier draw.
    /// </summary>
    private byte[] constants = [];
    private TextureBinding[] textures = [];

    public string Shader => program.Shader;

    /// <summary>Those of the variant, parted by blanks.</summary>
    public string Keywords => program.Keywords;
    public string Pass => program.Pass;
    public string Mesh { get; private set; } = "";
    public int Indices { get; private set; }
    public int Instances { get; private set; }
    public Matrix4x4 World { get; private set; }
    public RenderState State { get; private set; }
    public PixelRect? Scissor { get; private set; }

    /// <summary>A number stands in x; a value that the variant does not read gives null.</summary>
    public Vector4? Value(string name)
    {
        // A float takes 4 bytes, the other kinds read 16, so a matrix or an array gives its first
        // four numbers.
        foreach (var constant in program.Constants)
            if (constant.Name == name)
                return constant.Kind == ConstantKind.Float
                    ? new Vector4(BitConverter.ToSingle(constants, constant.Offset), 0, 0, 0)
                    : MemoryMarshal.Read<Vector4>(constants.AsSpan(constant.Offset));
        return null;
    }

    /// <summary>The name of the texture that the draw reads under a property.</summary>
    public string? Texture(string property)
    {
        // A name and its binding share one index. The device is asked now, so a texture destroyed
        // since gives an empty string, not null.
        for (var i = 0; i < program.Textures.Count; i++)
            if (program.Textures[i] == property) return device.NameOf(textures[i].Texture);
        return null;
    }

    internal void Take(in DrawCall call, ProgramText text, RecordingDevice recorder)
    {
        (program, device) = (text, recorder);
        (Mesh, Indices, Instances, World, State, Scissor) = (call.Mesh, call.IndexCount, call.InstanceCount, call.World, call.State, call.Scissor);
        if (constants.Length < call.Constants.Count) constants = new byte[call.Constants.Count];
        // Copied, so the record stays as it is when the caller fills its array anew.
        call.Constants.AsSpan().CopyTo(constants);
        if (textures.Length < call.Textures.Count) textures = new TextureBinding[call.Textures.Count];
        call.Textures.AsSpan().CopyTo(textures);
    }
}
