using System.Runtime.InteropServices;

namespace Engine.Particles;

/// <summary>Pictures and ribbons that turn to the camera: a mesh for each camera that looks at them, written anew for every picture.</summary>
internal sealed class FacingMesh(string name)
{
    private static readonly List<Vertex> Corners = [];
    private static readonly List<int> Triangles = [];

    private readonly List<(Camera Camera, Mesh Mesh)> meshes = [];

    public static Vector3 Right { get; private set; }
    public static Vector3 Up { get; private set; }
    public static Vector3 Backward { get; private set; }
    public static Vector3 Eye { get; private set; }

    public static void Begin(Camera camera)
    {
        var view = camera.CameraToWorld;
        Right = new Vector3(view.M11, view.M12, view.M13);
        Up = new Vector3(view.M21, view.M22, view.M23);
        Backward = new Vector3(view.M31, view.M32, view.M33);
        Eye = view.Translation;
        Corners.Clear();
        Triangles.Clear();
    }

    /// <summary>Room for more corners, to be filled by the caller.</summary>
    public static Span<Vertex> AddCorners(int count)
    {
        var first = Corners.Count;
        CollectionsMarshal.SetCount(Corners, first + count);
        return CollectionsMarshal.AsSpan(Corners)[first..];
    }

    /// <summary>For that many pictures of four corners, added at once: left bottom, left top, right top, right bottom.</summary>
    public static void AddPictures(int count)
    {
        int first = Corners.Count - count * 4, place = Triangles.Count;
        CollectionsMarshal.SetCount(Triangles, place + count * 6);
        var added = CollectionsMarshal.AsSpan(Triangles)[place..];
        for (var i = 0; i + 5 < added.Length; i += 6, first += 4)
        {
            added[i] = added[i + 5] = first;
            added[i + 1] = first + 1;
            added[i + 2] = added[i + 3] = first + 2;
            added[i + 4] = first + 3;
        }
    }

    /// <summary>Of the corners that were added last, counted from the first of them.</summary>
    public static void AddTriangles(ReadOnlySpan<int> indices, int corners)
    {
        int first = Corners.Count - corners, place = Triangles.Count;
        CollectionsMarshal.SetCount(Triangles, place + indices.Length);
        var added = CollectionsMarshal.AsSpan(Triangles)[place..];
        for (var i = 0; i < added.Length; i++) added[i] = indices[i] + first;
    }

    /// <summary>Two corners for each point, across the way and the view. The first point is at 0 of the texture, the last at 1.</summary>
    public static void AddRibbon(ReadOnlySpan<RibbonPoint> points)
    {
        if (points.Length < 2) return;
        var corners = AddCorners(points.Length * 2);
        for (var i = 0; i < points.Length; i++)
        {
            var way = points[Math.Max(i - 1, 0)].Position - points[Math.Min(i + 1, points.Length - 1)].Position;
            var across = Vector3.Cross(way, points[i].Position - Eye);
            var length = across.Length();
            across *= length > 1e-9f ? points[i].Width / 2 / length : 0;
            for (var side = 0; side < 2; side++)
                corners[i * 2 + side] = new Vertex
                {
                    Position = points[i].Position + (side == 0 ? -across : across), Normal = Backward, Tangent = new Vector4(Right, 1),
                    Color = points[i].Color, Uv0 = new Vector2(points[i].Share, side),
                };
        }
        for (var i = 0; i < points.Length - 1; i++)
            AddTriangles([i * 2, i * 2 + 1, i * 2 + 3, i * 2 + 3, i * 2 + 2, i * 2], points.Length * 2);
    }

    /// <summary>All that was added since <see cref="Begin"/>; null when that is nothing.</summary>
    public Mesh? Write(Camera camera)
    {
        if (Triangles.Count == 0) return null;
        var mesh = For(camera);
        mesh.Write(CollectionsMarshal.AsSpan(Corners), CollectionsMarshal.AsSpan(Triangles));
        return mesh;
    }

    public void Destroy()
    {
        foreach ((_, var mesh) in meshes) mesh.DestroyNow();
        meshes.Clear();
    }

    private Mesh For(Camera camera)
    {
        for (var i = meshes.Count - 1; i >= 0; i--)
        {
            if (ReferenceEquals(meshes[i].Camera, camera)) return meshes[i].Mesh;
            if (meshes[i].Camera != null) continue;
            meshes[i].Mesh.DestroyNow();
            meshes.RemoveAt(i);
        }
        var mesh = new Mesh(name);
        meshes.Add((camera, mesh));
        return mesh;
    }
}

/// <summary><paramref name="Share"/>: how far along the ribbon, 0 to 1.</summary>
internal readonly record struct RibbonPoint(Vector3 Position, float Width, Color32 Color, float Share);
