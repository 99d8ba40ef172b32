/*
 * Keeps a mesh's corners, parts and skinning data in arrays and copies them to device buffers when
 * a draw asks for them. Setters change the arrays and raise flags; Prepare answers the flags in a
 * fixed order: Triangulate joins the parts into one index list, CreateBuffers makes buffers for a
 * new device generation, and Upload writes what is pending. Positions come first when a mesh is
 * filled, because they fix VertexCount, against which channels, weights and indices are checked. A
 * part's indices lie in the part itself or, after the span Write, in the joined list.
 */
using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>
/// Corners and triangles. Reading a channel gives a copy and writing copies in, so that meshes can be changed
/// from a base mesh without touching it.
/// </summary>
public sealed class Mesh : EngineObject
{
    public const int MaxBones = 256;

    [Flags]
    private enum Channels { None = 0, Normals = 1, Tangents = 2, Colors = 4, Uv0 = 8, Uv1 = 16, Uv2 = 32, All = 63 }

    private static readonly Color32 White = new(255, 255, 255, 255);

    /// <summary>
    /// May be longer than VertexCount; entries from there on are leftovers and carry no meaning.
    /// </summary>
    private Vertex[] vertices = [];
    private BoneWeight[] weights = [];
    private Matrix4x4[] bindPoses = [];
    /// <summary>
    /// Tells a channel that was never given from one full of zeros, since each corner has room for
    /// both.
    /// </summary>
    private Channels channels;
    private SubMesh[] subMeshes = [new()];
    private int[] triangles = [];
    private int triangleCount;
    private Bounds bounds;
    /// <summary>
    /// trianglesChanged means that the joined list lags behind the parts, verticesChanged that the
    /// vertex and weight buffers lag behind the arrays.
    /// </summary>
    private bool boundsKnown, verticesChanged, trianglesChanged;
    private BufferHandle vertexBuffer, indexBuffer, weightBuffer;
    /// <summary>
    /// DeviceMemory.Generation at the time the buffers were made; a difference tells Prepare to
    /// make them anew.
    /// </summary>
    private int generation;

    public Mesh(string name = "") => Name = name;

    ~Mesh() => Free();

    public int VertexCount { get; private set; }

    public Vector3[] Positions
    {
        get => Read((in Vertex v) => v.Position);
        set
        {
            // With another corner count the old channels, weights and indices no longer fit, so
            // they go. With the same count just the positions change and the rest stays. Bind
            // poses stay either way.
            if (value.Length != VertexCount)
            {
                Resize(value.Length);
                // Resize keeps an array that is large enough, so old normals and the like would
                // show through without this.
                vertices.AsSpan(0, VertexCount).Clear();
                for (var i = 0; i < VertexCount; i++) vertices[i].Color = White;
                (weights, channels) = ([], Channels.None);
                foreach (var subMesh in subMeshes) (subMesh.Indices, subMesh.Topology) = ([], Topology.Triangles);
                trianglesChanged = true;
            }
            for (var i = 0; i < VertexCount; i++) vertices[i].Position = value[i];
            (verticesChanged, boundsKnown) = (true, false);
        }
    }

    public Vector3[] Normals
    {
        get => Has(Channels.Normals) ? Read((in Vertex v) => v.Normal) : [];
        set => Write(Channels.Normals, value, (ref Vertex v, Vector3 x) => v.Normal = x);
    }

    public Vector4[] Tangents
    {
        get => Has(Channels.Tangents) ? Read((in Vertex v) => v.Tangent) : [];
        set => Write(Channels.Tangents, value, (ref Vertex v, Vector4 x) => v.Tangent = x);
    }

    public Color[] Colors
    {
        get => Has(Channels.Colors) ? Read((in Vertex v) => (Color)v.Color) : [];
        set => Write(Channels.Colors, value, (ref Vertex v, Color x) => v.Color = x);
    }

    public Vector2[] Uv0
    {
        get => Has(Channels.Uv0) ? Read((in Vertex v) => v.Uv0) : [];
        set => Write(Channels.Uv0, value, (ref Vertex v, Vector2 x) => v.Uv0 = x);
    }

    public Vector2[] Uv1
    {
        get => Has(Channels.Uv1) ? Read((in Vertex v) => v.Uv1) : [];
        set => Write(Channels.Uv1, value, (ref Vertex v, Vector2 x) => v.Uv1 = x);
    }

    public Vector2[] Uv2
    {
        get => Has(Channels.Uv2) ? Read((in Vertex v) => v.Uv2) : [];
        set => Write(Channels.Uv2, value, (ref Vertex v, Vector2 x) => v.Uv2 = x);
    }

    public BoneWeight[] Weights
    {
        get => [.. weights];
        set
        {
            // An empty array takes the weights away. verticesChanged is raised below because
            // Upload looks at the weights under that flag.
            if (value.Length != 0 && value.Length != VertexCount)
            {
                Refuse("weights", value.Length);
                return;
            }
            (weights, verticesChanged) = ([.. value], true);
        }
    }

    public Matrix4x4[] BindPoses
    {
        get => [.. bindPoses];
        set
        {
            if (value.Length > MaxBones) Refuse("bones", value.Length);
            else bindPoses = [.. value];
        }
    }

    public int SubMeshCount
    {
        get => subMeshes.Length;
        set
        {
            var old = subMeshes.Length;
            // Asking for 0 parts still leaves one. Parts that stay keep their indices; the loop
            // fills the new places, which Array.Resize leaves null.
            Array.Resize(ref subMeshes, Math.Max(value, 1));
            for (var i = old; i < subMeshes.Length; i++) subMeshes[i] = new SubMesh();
            trianglesChanged = true;
        }
    }

    /// <summary>Follows the positions until it is set.</summary>
    public Bounds Bounds
    {
        get
        {
            if (!boundsKnown) RecalculateBounds();
            return bounds;
        }
        // A set value holds until the positions are written again: Positions, Write, Rewrite and
        // Clear all lower boundsKnown.
        set => (bounds, boundsKnown) = (value, true);
    }

    /// <summary>Counts how often the device got new content.</summary>
    internal int Version { get; private set; }

    internal bool IsSkinned => weights.Length > 0 && bindPoses.Length > 0;
    internal ReadOnlySpan<Matrix4x4> BindPoseSpan => bindPoses;
    internal ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, VertexCount);

    /// <summary>Of all parts.</summary>
    internal ReadOnlySpan<int> Triangles
    {
        get
        {
            if (trianglesChanged) Triangulate();
            return triangles.AsSpan(0, triangleCount);
        }
    }

    /// <summary>
    /// The copy gets its own arrays but no buffers, and its raised flags make it build and upload
    /// them itself. The joined list is not copied, so GetIndices fetches the indices of a part that
    /// has them just there.
    /// </summary>
    public Mesh Clone()
    {
        var copy = new Mesh(Name)
        {
            vertices = vertices.AsSpan(0, VertexCount).ToArray(), VertexCount = VertexCount, weights = [.. weights], bindPoses = [.. bindPoses],
            channels = channels, bounds = bounds, boundsKnown = boundsKnown, verticesChanged = true, trianglesChanged = true,
        };
        copy.subMeshes = Array.ConvertAll(subMeshes, part => new SubMesh { Indices = GetIndices(part), Topology = part.Topology });
        return copy;
    }

    /// <summary>
    /// The cast to uint turns -1 into 4294967295, so one comparison catches both ends. A part out
    /// of range gives an empty array.
    /// </summary>
    public int[] GetIndices(int subMesh = 0) => (uint)subMesh < (uint)subMeshes.Length ? GetIndices(subMeshes[subMesh]) : [];

    /// <summary>The part's triangles, quads taken apart.</summary>
    internal int[] GetTriangles(int subMesh)
    {
        // First and Count are up to date only after this. Unlike GetIndices, a wrong part number
        // throws here.
        if (trianglesChanged) Triangulate();
        return triangles.AsSpan(subMeshes[subMesh].First, subMeshes[subMesh].Count).ToArray();
    }

    public void SetIndices(ReadOnlySpan<int> indices, int subMesh = 0, Topology topology = Topology.Triangles)
    {
        if ((uint)subMesh >= (uint)subMeshes.Length)
        {
            GameConsole.Error($"Mesh {Name}: has no part {subMesh}", this);
            return;
        }
        // Looks at the whole list before storing anything, so one bad index leaves the mesh as it
        // was. A mesh without vertices refuses every index.
        foreach (var index in indices)
            if ((uint)index >= (uint)VertexCount)
            {
                GameConsole.Error($"Mesh {Name}: index {index} is beyond its {VertexCount} vertices", this);
                return;
            }
        // Another part may still have its indices in the joined list, which the next Triangulate
        // replaces, so it takes a copy now.
        OwnIndices();
        (subMeshes[subMesh].Indices, subMeshes[subMesh].Topology) = (indices.ToArray(), topology);
        trianglesChanged = true;
    }

    /// <summary>The whole content at once, as one part. For meshes that are rebuilt every frame: allocates only to grow.</summary>
    public void Write(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<int> indices)
    {
        // May swap in a blank array; the copy below fills the whole range up to VertexCount.
        Resize(newVertices.Length);
        newVertices.CopyTo(vertices);
        if (subMeshes.Length != 1) subMeshes = [new SubMesh()];
        // Null says that the indices stand in the joined list. Triangulate then returns early, and
        // no array per part is made.
        subMeshes[0].Indices = null;
        // Rounding up, such as 64 for 36 indices, lets later calls with somewhat more indices
        // reuse the array.
        if (triangles.Length < indices.Length) triangles = new int[(int)BitOperations.RoundUpToPowerOf2((uint)indices.Length)];
        indices.CopyTo(triangles);
        (subMeshes[0].First, subMeshes[0].Count, triangleCount) = (0, indices.Length, indices.Length);
        if (weights.Length > 0) weights = [];
        (channels, verticesChanged, trianglesChanged, boundsKnown) = (Channels.All, true, true, false);
    }

    /// <summary>For changing a few corners of a large mesh in place.</summary>
    internal Span<Vertex> Rewrite(int first, int count)
    {
        (verticesChanged, boundsKnown) = (true, false);
        // The flags go up before the caller has written, so the span must be filled before the
        // next Prepare or reading of Bounds; a change after that goes unnoticed.
        return vertices.AsSpan(first, count);
    }

    public void RecalculateBounds()
    {
        boundsKnown = true;
        if (VertexCount == 0)
        {
            bounds = default;
            return;
        }
        // Starting from a real corner keeps the origin out of a box that lies away from it.
        Vector3 min = vertices[0].Position, max = min;
        for (var i = 1; i < VertexCount; i++) (min, max) = (Vector3.Min(min, vertices[i].Position), Vector3.Max(max, vertices[i].Position));
        // Centre and half size: an axis from -1 to 3 gives centre 1 and extent 2.
        bounds = new Bounds((min + max) / 2, (max - min) / 2);
    }

    public void Clear()
    {
        // Going from some corners to none, the setter also drops channels, weights and indices;
        // bind poses and extra parts are left for the lines below.
        Positions = [];
        (bindPoses, boundsKnown) = ([], false);
        SubMeshCount = 1;
    }

    /// <summary>Brings the device up to date and describes one part; false when there is nothing to draw.</summary>
    internal bool Prepare(int subMesh, ref DrawCall call)
    {
        if (VertexCount == 0) return false;
        // Comes before the part is looked at, because it sets First and Count, and before
        // CreateBuffers, which sizes the index buffer by triangleCount.
        if (trianglesChanged) Triangulate();
        // A number out of range takes the nearest part: asking for part 5 of 2 draws the last one.
        var part = subMeshes[Math.Clamp(subMesh, 0, subMeshes.Length - 1)];
        if (part.Count == 0) return false;
        // Raises both upload flags, so the new buffers are filled by the next step.
        if (generation != DeviceMemory.Generation) CreateBuffers();
        if (verticesChanged || indicesPending) Upload();
        (call.Mesh, call.Vertices, call.Indices) = (Name, vertexBuffer, indexBuffer);
        (call.FirstIndex, call.IndexCount) = (part.First, part.Count);
        call.Weights = weightBuffer;
        return true;
    }

    protected override void OnDestroy() => Free();

    /// <summary>
    /// The joined list is newer than the index buffer. Kept apart from trianglesChanged because
    /// Triangles and GetTriangles can rebuild the list without uploading it.
    /// </summary>
    private bool indicesPending;

    private void CreateBuffers()
    {
        var device = DeviceMemory.Device;
        generation = DeviceMemory.Generation;
        vertexBuffer = device.CreateBuffer(BufferUse.Vertices, VertexCount * Vertex.Size);
        indexBuffer = device.CreateBuffer(BufferUse.Indices, triangleCount * sizeof(int));
        // Upload makes this one on demand, since a mesh may have no weights.
        weightBuffer = default;
        (verticesChanged, indicesPending) = (true, true);
    }

    private void Upload()
    {
        Version++;
        var device = DeviceMemory.Device;
        if (verticesChanged)
        {
            device.Write(vertexBuffer, MemoryMarshal.AsBytes(Vertices));
            if (weights.Length > 0)
            {
                if (!weightBuffer.Exists) weightBuffer = device.CreateBuffer(BufferUse.Weights, weights.Length * BoneWeight.Size);
                device.Write(weightBuffer, MemoryMarshal.AsBytes(weights.AsSpan()));
            }
            else if (weightBuffer.Exists)
            {
                // Prepare hands weightBuffer to the draw, so once the weights are gone the handle
                // must be empty too.
                DeviceMemory.Release(generation, weightBuffer);
                weightBuffer = default;
            }
        }
        if (indicesPending) device.Write(indexBuffer, MemoryMarshal.AsBytes(triangles.AsSpan(0, triangleCount)));
        verticesChanged = indicesPending = false;
    }

    /// <summary>Puts the triangles of all parts into one list; a quad 0-1-2-3 becomes 0-1-2, 2-3-0.</summary>
    private void Triangulate()
    {
        (trianglesChanged, indicesPending) = (false, true);
        // After the span Write the list is already joined and First and Count are set; it just
        // waits for the upload.
        if (subMeshes.Length == 1 && subMeshes[0].Indices == null) return;
        OwnIndices();
        var all = new List<int>();
        foreach (var part in subMeshes)
        {
            part.First = all.Count;
            var indices = part.Indices!;
            // An unfinished shape at the end is left out: 7 indices give 6 here, and in the quad
            // loop below 10 indices give two quads, 12 indices in the list.
            if (part.Topology == Topology.Triangles) all.AddRange(indices.AsSpan(0, indices.Length / 3 * 3));
            else
                for (var i = 0; i + 3 < indices.Length; i += 4)
                    all.AddRange([indices[i], indices[i + 1], indices[i + 2], indices[i + 2], indices[i + 3], indices[i]]);
            part.Count = all.Count - part.First;
        }
        (triangles, triangleCount) = ([.. all], all.Count);
    }

    private void OwnIndices()
    {
        foreach (var part in subMeshes) part.Indices ??= GetIndices(part);
    }

    private int[] GetIndices(SubMesh part) => part.Indices == null ? triangles.AsSpan(part.First, part.Count).ToArray() : [.. part.Indices];

    private void Resize(int count)
    {
        VertexCount = count;
        // Does not carry the corners over, so callers must fill the range themselves. Growing to 5
        // makes room for 8.
        if (vertices.Length < count) vertices = new Vertex[(int)BitOperations.RoundUpToPowerOf2((uint)count)];
    }

    private bool Has(Channels channel) => (channels & channel) != 0;

    private T[] Read<T>(Reader<T> read)
    {
        var values = new T[VertexCount];
        for (var i = 0; i < values.Length; i++) values[i] = read(vertices[i]);
        return values;
    }

    /// <summary>
    /// An empty array takes the channel away: its bit is cleared and the corners get a neutral
    /// value. Another count than VertexCount is refused and changes nothing.
    /// </summary>
    private void Write<T>(Channels channel, T[] values, Writer<T> write)
    {
        if (values.Length != VertexCount && values.Length != 0)
        {
            Refuse(channel.ToString(), values.Length);
            return;
        }
        var set = values.Length > 0;
        channels = set ? channels | channel : channels & ~channel;
        // Colours fall back to white, the rest to zero. The cast by way of object holds because
        // the Colors channel is written with T as Color.
        var empty = channel == Channels.Colors ? (T)(object)Color.White : default!;
        for (var i = 0; i < VertexCount; i++) write(ref vertices[i], set ? values[i] : empty);
        verticesChanged = true;
    }

    private void Refuse(string channel, int count) =>
        GameConsole.Error($"Mesh {Name}: {count} {channel} do not fit its {VertexCount} vertices", this);

    /// <summary>
    /// Resets the handles, so the finalizer does not release the same buffers again after
    /// OnDestroy.
    /// </summary>
    private void Free()
    {
        DeviceMemory.Release(generation, vertexBuffer);
        DeviceMemory.Release(generation, indexBuffer);
        DeviceMemory.Release(generation, weightBuffer);
        (vertexBuffer, indexBuffer, weightBuffer, generation) = (default, default, default, 0);
    }

    private delegate T Reader<T>(in Vertex vertex);
    private delegate void Writer<T>(ref Vertex vertex, T value);

    private sealed class SubMesh
    {
        /// <summary>As given; null when the mesh's triangle list is all there is.</summary>
        public int[]? Indices = [];
        public Topology Topology;
        /// <summary>
        /// The part's range in the joined list, set by Triangulate or the span Write.
        /// </summary>
        public int First, Count;
    }
}
