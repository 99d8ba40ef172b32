/*
 * Packs the matrices and per-copy values of one instanced draw into a device buffer and hands it
 * to the draw options. Write fills a row array shared by all batches and uploads it before it
 * returns; Prepare only passes on the buffer, count and values, so it needs a Write that returned
 * true.
 */
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>The copies of one instanced draw, with their values, in device memory.</summary>
internal sealed class InstanceBatch
{
    public const int MostCopies = 1023;

    private static readonly LimitNote full = new($"One draw has more than {MostCopies} copies, and the last ones are left out");
    private static readonly Vector4[] Rows = new Vector4[MostCopies * 7];

    private BufferHandle buffer;
    private int generation;

    ~InstanceBatch() => DeviceMemory.Release(generation, buffer);

    public int Count { get; private set; }
    public ShaderValues Values { get; } = new();

    public bool Write(Mesh mesh, Material material, ReadOnlySpan<Matrix4x4> worlds, ShaderValues? values)
    {
        Count = 0;
        if (mesh == null || material == null || material.Shader == null || worlds.Length == 0) return false;
        if (!material.Instancing)
        {
            GameConsole.Error($"Material {material.Name}: an instanced draw needs one with Instancing", material);
            return false;
        }
        if (worlds.Length > MostCopies) full.Tell(mesh);
        Count = Math.Min(worlds.Length, MostCopies);
        if (values == null) Values.Clear();
        else Values.CopyFrom(values);

        ReadOnlySpan<int> names = material.Shader.InstanceValues;
        // Each copy takes four matrix rows and one row per instance value: with one value the
        // stride is 5, and copy 2 has its matrix in rows 10 to 13 and its value in row 14.
        var stride = 4 + names.Length;
        var matrices = MemoryMarshal.Cast<Matrix4x4, Vector4>(worlds);
        for (var i = 0; i < Count; i++) matrices.Slice(i * 4, 4).CopyTo(Rows.AsSpan(i * stride));
        for (var n = 0; n < names.Length; n++) WriteValue(material, names[n], stride, 4 + n);

        // A buffer belongs to one device generation. It is made for the largest count, so it need
        // not grow when a later write has more copies.
        if (generation != DeviceMemory.Generation)
            (buffer, generation) = (DeviceMemory.Device.CreateBuffer(BufferUse.Instances, MostCopies * 7 * 16), DeviceMemory.Generation);
        DeviceMemory.Device.Write(buffer, MemoryMarshal.AsBytes(Rows.AsSpan(0, Count * stride)));
        return true;
    }

    public void Prepare(ref DrawOptions options) =>
        (options.Instances, options.InstanceCount, options.Values) = (buffer, Count, Values);

    /// <summary>One vector for each copy; a single one serves all.</summary>
    private void WriteValue(Material material, int name, int stride, int at)
    {
        var single = material.GetVector(name);
        Vector4[]? rows = null;
        // Set values win over the material's; copies beyond the end of the rows take the single
        // value.
        if (Values.TryGet(name, out var entry) && entry.IsSet) (single, rows) = (entry.Value, entry.Rows);
        for (var i = 0; i < Count; i++) Rows[i * stride + at] = rows != null && i < rows.Length ? rows[i] : single;
    }
}
