namespace Engine.UI;

/// <summary>Neighbours with the same look, merged into one mesh in the root canvas's space.</summary>
internal sealed class CanvasBatch
{
    private static readonly ShaderProperty MainTexture = "_MainTex";

    private Vertex[] vertices = new Vertex[64];
    private int[] indices = new int[96];
    private int vertexCount, indexCount;
    private bool isDirty;

    public CanvasBatch() => Mesh = new("Canvas");

    public Mesh Mesh { get; }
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
        isDirty = true;
    }

    public bool Fits(Material material, Texture? texture, RectMask? clip, StencilState stencil) =>
        ReferenceEquals(Material, material) && ReferenceEquals(Texture, texture) && ReferenceEquals(Clip, clip) && Stencil == stencil;

    /// <summary>Gives the place of the first vertex.</summary>
    public int Add(UiRenderer renderer)
    {
        var first = vertexCount;
        Grow(ref vertices, vertexCount += renderer.VertexCount);
        Grow(ref indices, indexCount + renderer.Indices.Length);
        foreach (var index in renderer.Indices) indices[indexCount++] = first + index;
        Place(renderer, first);
        return first;
    }

    public void Place(UiRenderer renderer, int first)
    {
        renderer.CopyTo(vertices.AsSpan(first, renderer.VertexCount));
        isDirty = true;
    }

    public void Write()
    {
        if (!isDirty) return;
        isDirty = false;
        Mesh.Write(vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount));
    }

    private static void Grow<T>(ref T[] array, int count)
    {
        if (array.Length < count) Array.Resize(ref array, (int)BitOperations.RoundUpToPowerOf2((uint)count));
    }
}
