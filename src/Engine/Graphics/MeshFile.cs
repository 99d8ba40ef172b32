/*
 * Turns a mesh into bytes and back. The bytes hold a four-byte mark, the vertex count, then arrays
 * with their length in front: channels, weights, bind poses, the triangles of each part after the
 * part count, and the bounds. Nothing in them names an array, so Write and Read must keep the same
 * order. The reading helpers take the span by ref and cut off what they used, so that it begins at
 * the next value.
 */
using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>The stored form of a mesh.</summary>
public static class MeshFile
{
    /// <summary>
    /// Limits for counts read from a file: 4,194,304 vertices and 256 parts.
    /// </summary>
    private const int MostVertices = 1 << 22, MostParts = 256;

    private static ReadOnlySpan<byte> Mark => "MSH1"u8;

    public static byte[] Write(Mesh mesh)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Mark);
        writer.Write(mesh.VertexCount);
        WriteArray(writer, mesh.Positions);
        WriteArray(writer, mesh.Normals);
        WriteArray(writer, mesh.Tangents);
        WriteArray(writer, Array.ConvertAll(mesh.Colors, color => (Color32)color));
        WriteArray(writer, mesh.Uv0);
        WriteArray(writer, mesh.Uv1);
        WriteArray(writer, mesh.Uv2);
        WriteArray(writer, mesh.Weights);
        WriteArray(writer, mesh.BindPoses);
        writer.Write(mesh.SubMeshCount);
        // Quads come out as triangles, so no topology is stored and Read can rely on the default
        // of SetIndices.
        for (var i = 0; i < mesh.SubMeshCount; i++) WriteArray(writer, mesh.GetTriangles(i));
        WriteArray<Vector3>(writer, [mesh.Bounds.Center, mesh.Bounds.Extents]);
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">This is no stored mesh, or a damaged one.</exception>
    public static Mesh Read(ReadOnlySpan<byte> file)
    {
        var count = ReadVertexCount(ref file);
        // Sets VertexCount, which the setters and SetIndices below check against.
        var mesh = new Mesh { Positions = ReadArray<Vector3>(ref file, count) };
        mesh.Normals = ReadArray<Vector3>(ref file, count);
        mesh.Tangents = ReadArray<Vector4>(ref file, count);
        mesh.Colors = Array.ConvertAll(ReadArray<Color32>(ref file, count), color => (Color)color);
        mesh.Uv0 = ReadArray<Vector2>(ref file, count);
        mesh.Uv1 = ReadArray<Vector2>(ref file, count);
        mesh.Uv2 = ReadArray<Vector2>(ref file, count);
        mesh.Weights = ReadArray<BoneWeight>(ref file, count);
        mesh.BindPoses = ReadArray<Matrix4x4>(ref file, Mesh.MaxBones);
        mesh.SubMeshCount = ReadCount(ref file, MostParts);
        for (var i = 0; i < mesh.SubMeshCount; i++) mesh.SetIndices(ReadArray<int>(ref file, MostVertices * 6), i);
        var box = ReadArray<Vector3>(ref file, 2);
        // Comes after the positions, because setting those forgets the bounds. Without a stored
        // box the mesh works out its own.
        if (box.Length == 2) mesh.Bounds = new Bounds(box[0], box[1]);
        return mesh;
    }

    /// <summary>Each corner has room for everything, also for what the file leaves out.</summary>
    internal static long CountBytes(ReadOnlyMemory<byte> file)
    {
        var content = file.Span;
        // Rounds up as Mesh does when it grows, so 1000 vertices count as 1024. Just the mark and
        // the count are read, not the arrays.
        return (long)BitOperations.RoundUpToPowerOf2((uint)ReadVertexCount(ref content)) * Vertex.Size + file.Length;
    }

    internal static Func<EngineObject?> ReadAsset(string name, ReadOnlyMemory<byte> file, IAssetLookup assets)
    {
        // The mesh is built here, at once; the returned function hands over this same instance on
        // each call.
        var mesh = Read(file.Span);
        mesh.Name = name;
        return () => mesh;
    }

    private static void WriteArray<T>(BinaryWriter writer, T[] values) where T : unmanaged
    {
        writer.Write(values.Length);
        writer.Write(MemoryMarshal.AsBytes(values.AsSpan()));
    }

    private static T[] ReadArray<T>(ref ReadOnlySpan<byte> file, int most) where T : unmanaged
    {
        int count = ReadCount(ref file, most), bytes = count * Marshal.SizeOf<T>();
        // Compared before the array is made, so a large count in a short file costs no memory.
        if (bytes > file.Length) throw new InvalidDataException("the mesh ends too early");
        var values = MemoryMarshal.Cast<byte, T>(file[..bytes]).ToArray();
        file = file[bytes..];
        return values;
    }

    private static int ReadVertexCount(ref ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith(Mark)) throw new InvalidDataException("this is no mesh");
        file = file[Mark.Length..];
        return ReadCount(ref file, MostVertices);
    }

    private static int ReadCount(ref ReadOnlySpan<byte> file, int most)
    {
        if (file.Length < 4) throw new InvalidDataException("the mesh ends too early");
        var count = MemoryMarshal.Read<int>(file);
        if (count < 0 || count > most) throw new InvalidDataException($"the mesh announces {count} parts");
        file = file[4..];
        return count;
    }
}
