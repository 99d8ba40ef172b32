using System.Runtime.InteropServices;

namespace Engine.UI.Graphics;

/// <summary>The corners and triangles that a graphic is drawn with, while it and its effects work on them.</summary>
public sealed class UiMesh
{
    /// <summary>White, facing the player.</summary>
    public static readonly Vertex Plain = new() { Color = new(255, 255, 255), Normal = -Vector3.UnitZ, Tangent = new(1, 0, 0, -1) };

    private readonly List<Vertex> vertices = [];
    private readonly List<int> indices = [];

    public int VertexCount => vertices.Count;

    public Vertex this[int index]
    {
        get => vertices[index];
        set => vertices[index] = value;
    }

    internal ReadOnlySpan<Vertex> Vertices => CollectionsMarshal.AsSpan(vertices);
    internal ReadOnlySpan<int> Indices => CollectionsMarshal.AsSpan(indices);

    public void Add(in Vertex v) => vertices.Add(v);

    public void AddTriangle(int a, int b, int c)
    {
        indices.Add(a);
        indices.Add(b);
        indices.Add(c);
    }

    /// <summary>Triangles 0-1-2 and 2-3-0.</summary>
    public void AddQuad(ReadOnlySpan<Vertex> four)
    {
        var first = vertices.Count;
        vertices.AddRange(four[..4]);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }

    /// <summary>Three corners for each triangle.</summary>
    public void GetTriangles(List<Vertex> list)
    {
        list.Clear();
        foreach (var index in indices) list.Add(vertices[index]);
    }

    /// <summary>Three corners for each triangle.</summary>
    public void AddTriangles(List<Vertex> list)
    {
        for (var i = 0; i + 2 < list.Count; i += 3)
        {
            AddTriangle(vertices.Count, vertices.Count + 1, vertices.Count + 2);
            vertices.Add(list[i]);
            vertices.Add(list[i + 1]);
            vertices.Add(list[i + 2]);
        }
    }

    public void Clear()
    {
        vertices.Clear();
        indices.Clear();
    }

    /// <summary>Adds a rectangle: bottom left, top left, top right, bottom right.</summary>
    internal void AddRect(Vector2 low, Vector2 high, Vector2 uvLow, Vector2 uvHigh, Color32 color)
    {
        Span<Vertex> quad = stackalloc Vertex[4];
        quad.Fill(Plain with { Color = color });
        (quad[0].Position, quad[0].Uv0) = (new(low, 0), uvLow);
        (quad[1].Position, quad[1].Uv0) = (new(low.X, high.Y, 0), new(uvLow.X, uvHigh.Y));
        (quad[2].Position, quad[2].Uv0) = (new(high, 0), uvHigh);
        (quad[3].Position, quad[3].Uv0) = (new(high.X, low.Y, 0), new(uvHigh.X, uvLow.Y));
        AddQuad(quad);
    }

    /// <summary>Puts a moved copy of the first corners and triangles, in one colour, behind everything.</summary>
    internal void PutCopyBehind(int vertexCount, int indexCount, Vector2 distance, Color color)
    {
        var first = vertices.Count;
        for (var i = 0; i < vertexCount; i++)
        {
            var copy = vertices[i];
            copy.Position += new Vector3(distance, 0);
            copy.Color = color with { A = color.A * copy.Color.A / 255f };
            vertices.Add(copy);
        }
        var triangles = Lists<int>.Take();
        for (var i = indices.Count - indexCount; i < indices.Count; i++) triangles.Add(indices[i] + first);
        indices.InsertRange(0, triangles);
        Lists<int>.Return(triangles);
    }
}
