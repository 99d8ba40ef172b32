/*
 * Saves every figure and the lampyard as a .glb file of its own, with places, normals, colours and
 * triangles but without bones or clips. Write builds each model and hands its shape to Save, which
 * mirrors it in z and fills the buffers through Channel and View.
 */
using System.Runtime.InteropServices;
using ContentBuilder.Arenas;
using ContentBuilder.Shapes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace ContentBuilder.Models;

/// <summary>Writes the models as glTF, for a look in another viewer. There z points the other way.</summary>
public static class ModelExport
{
    public static void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var figure in Generators.AllFigures) Save(figure.Build().Mesh, Path.Combine(folder, figure.Name + ".glb"));
        Save(new Lampyard().Build().Set, Path.Combine(folder, "Lampyard.glb"));
    }

    private static void Save(Shape shape, string file)
    {
        var model = ModelRoot.CreateModel();
        var part = model.CreateMesh(Path.GetFileNameWithoutExtension(file)).CreatePrimitive();
        // Places and normals are mirrored together, or the light would fall from the wrong side.
        part.SetVertexAccessor("POSITION", Channel<Vector3>(model, [.. shape.Positions.Select(p => p with { Z = -p.Z })], DimensionType.VEC3));
        part.SetVertexAccessor("NORMAL", Channel<Vector3>(model, [.. shape.Normals.Select(n => n with { Z = -n.Z })], DimensionType.VEC3));
        part.SetVertexAccessor("COLOR_0", Channel<Vector4>(model, [.. shape.Colors.Select(c => new Vector4(c, 1))], DimensionType.VEC4));
        // Mirroring turns triangles inside out, so the second and third corner change places: 0,
        // 1, 2 becomes 0, 2, 1.
        int[] triangles = [.. shape.Triangles.Chunk(3).SelectMany(t => new[] { t[0], t[2], t[1] })];
        var indices = model.CreateAccessor();
        indices.SetIndexData(View<int>(model, triangles, BufferMode.ELEMENT_ARRAY_BUFFER), 0, triangles.Length, IndexEncodingType.UNSIGNED_INT);
        part.SetIndexAccessor(indices);
        part.Material = model.CreateMaterial("painted");
        model.UseScene(0).CreateNode().Mesh = part.LogicalParent;
        model.SaveGLB(file);
    }

    private static Accessor Channel<T>(ModelRoot model, T[] values, DimensionType dimensions) where T : unmanaged
    {
        var channel = model.CreateAccessor();
        channel.SetVertexData(View(model, values, BufferMode.ARRAY_BUFFER), 0, values.Length, new AttributeFormat(dimensions, EncodingType.FLOAT));
        return channel;
    }

    /// <summary>
    /// Each array gets a buffer view to itself, so all accessors start at 0. The stride of 0 means
    /// tightly packed.
    /// </summary>
    private static BufferView View<T>(ModelRoot model, T[] values, BufferMode mode) where T : unmanaged =>
        model.UseBufferView(MemoryMarshal.AsBytes<T>(values).ToArray(), 0, null, 0, mode);
}
