namespace Engine.Graphics;

public readonly record struct TextureBinding(TextureHandle Texture, TextureFilter Filter, TextureWrap Wrap);

/// <summary>
/// One draw. Constants and textures are slices of arrays that the caller leaves alone until the pass has ended;
/// the same slice again means the same values, so that a device uploads them once.
/// </summary>
public struct DrawCall
{
    public ProgramHandle Program;
    public RenderState State;
    public string Mesh;
    public BufferHandle Vertices;
    public BufferHandle Indices;
    public int FirstIndex;
    public int IndexCount;

    /// <summary>Skinned meshes: bone numbers and weights beside the vertices, and the bones' matrices.</summary>
    public BufferHandle Weights;
    public BufferHandle Bones;

    /// <summary>Instanced draws: a matrix and the program's vectors for each copy.</summary>
    public BufferHandle Instances;
    public int InstanceCount;

    public Matrix4x4 World;
    public ArraySegment<byte> Constants;
    public ArraySegment<TextureBinding> Textures;
    public PixelRect? Scissor;
}
