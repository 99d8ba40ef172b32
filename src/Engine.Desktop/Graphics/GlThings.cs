/*
 * Records what the device must remember about each OpenGL object: its name, its kind, and which
 * framebuffers or vertex arrays were built with it.
 */
using Silk.NET.OpenGL;

namespace Engine.Desktop.Graphics;

internal sealed class GlTexture(uint name, TextureTarget target, bool isRenderbuffer, TextureInfo info)
{
    public readonly uint Name = name;
    public readonly TextureTarget Target = target;
    public readonly bool IsRenderbuffer = isRenderbuffer;
    public readonly TextureInfo Info = info;
    /// <summary>
    /// Pairs of colour and depth ids, the same kind of ids that a pass gives.
    /// </summary>
    public readonly List<(int Color, int Depth)> Framebuffers = [];
    public bool IsDepth => Info.Format == TextureFormat.Depth;
}

internal sealed class GlBuffer(uint name, BufferUse use, int bytes)
{
    public readonly uint Name = name;
    public readonly BufferUse Use = use;
    public int Bytes = bytes;
    /// <summary>
    /// Keys of the vertex arrays that read this buffer, added when such an array is built.
    /// </summary>
    public readonly List<GlInputs> Inputs = [];

    /// <summary>
    /// Anything but indices and bones is read as vertex attributes.
    /// </summary>
    public BufferTargetARB Target => Use switch
    {
        BufferUse.Indices => BufferTargetARB.ElementArrayBuffer,
        BufferUse.Bones => BufferTargetARB.UniformBuffer,
        _ => BufferTargetARB.ArrayBuffer,
    };
}

/// <summary>The buffers that a draw reads its corners from; each combination has a vertex array.</summary>
internal readonly record struct GlInputs(int Vertices, int Indices, int Weights, int Instances, int InstanceVectors);

/// <summary>
/// World is the uniform's location, or -1 if the program has none.
/// </summary>
internal sealed record GlProgram(uint Name, int World, int ConstantBytes, int InstanceVectors);
