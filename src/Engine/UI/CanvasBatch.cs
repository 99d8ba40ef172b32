/*
 * Merges the vertices and indices of several renderers into one mesh. The order is Begin, Add for
 * each renderer, then Finish; the working arrays and counts are static, so a batch must be
 * finished before another begins. Change overwrites vertices in the finished mesh from the place
 * that Add gave, and leaves the indices alone, so it suits only a renderer whose vertex count and
 * indices are the same as before.
 */
namespace Engine.UI;

/// <summary>Neighbours with the same look, merged into one mesh in the root canvas's space.</summary>
internal sealed class CanvasBatch
{
    private static readonly ShaderProperty MainTexture = "_MainTex";

    // One batch after the other is put together here.
    private static Vertex[] vertices = new Vertex[256];
    private static int[] indices = new int[384];
    private static int vertexCount, indexCount;

    public Mesh Mesh { get; } = new("Canvas");
    public ShaderValues Values { get; } = new();
    public Material Material { get; private set; } = null!;
    public Texture? Texture { get; private set; }
    public RectMask? Clip { get; private set; }
    public StencilState Stencil { get; private set; }

    public void Begin(Material material, Texture? texture, RectMask? clip, StencilState stencil)
    {
        (Material, Texture, Clip, Stencil) = (material, texture, clip, stencil);
        (vertexCount, indexCount) = (0, 0);
        Values.Clear();
        if (texture != null) Values.Set(MainTexture, texture);
    }

    /// <summary>
    /// Compares by reference, so two equal but separate materials do not share a batch.
    /// </summary>
    public bool Fits(Material material, Texture? texture, RectMask? clip, StencilState stencil) =>
        ReferenceEquals(Material, material) && ReferenceEquals(Texture, texture) && ReferenceEquals(Clip, clip) && Stencil == stencil;

    /// <summary>Gives the place of the first vertex.</summary>
    public int Add(UiRenderer renderer)
    {
        var first = vertexCount;
        Grow(ref vertices, vertexCount += renderer.VertexCount);
        Grow(ref indices, indexCount + renderer.Indices.Length);
        // Each renderer counts its vertices from 0: after 4 earlier ones, its 0, 1, 2 become 4, 5,
        // 6.
        foreach (var index in renderer.Indices) indices[indexCount++] = first + index;
        renderer.CopyTo(vertices.AsSpan(first, renderer.VertexCount));
        return first;
    }

    public void Finish() => Mesh.Write(vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount));

    /// <summary>Only this renderer looks different.</summary>
    public void Change(UiRenderer renderer, int first) => renderer.CopyTo(Mesh.Rewrite(first, renderer.VertexCount));

    private static void Grow<T>(ref T[] array, int count)
    {
        // Resizing keeps what earlier renderers wrote; a need of 300 takes 256 to 512.
        if (array.Length < count) Array.Resize(ref array, (int)BitOperations.RoundUpToPowerOf2((uint)count));
    }
}
