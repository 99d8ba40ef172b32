namespace Engine.Rendering;

internal struct DrawItem
{
    public Mesh Mesh;
    public int SubMesh;
    public Material Material;
    public Matrix4x4 World;
    public DrawOptions Options;
}

/// <summary>
/// Everything that one camera draws, in one order: sorting layer, sorting order, queue, distance, order of adding.
/// </summary>
public sealed class DrawList
{
    internal const int TransparentQueue = 2500;

    private DrawItem[] items = new DrawItem[64];
    private Key[] keys = new Key[64];
    private Vector4 viewDepth;

    internal int Count { get; private set; }

    /// <summary>How many of the sorted draws come before the sky.</summary>
    internal int OpaqueCount { get; private set; }

    public void Add(Mesh mesh, int subMesh, Material material, in Matrix4x4 world, in DrawOptions options)
    {
        if (mesh == null || material == null || material.Shader == null) return;
        if (Count == items.Length)
        {
            Array.Resize(ref items, Count * 2);
            Array.Resize(ref keys, Count * 2);
        }
        ref var item = ref items[Count];
        (item.Mesh, item.SubMesh, item.Material, item.World, item.Options) = (mesh, subMesh, material, world, options);
        var queue = Math.Clamp(options.Queue ?? material.Queue, 0, ushort.MaxValue);
        var distance = options.Distance ?? Vector4.Dot(new Vector4(world.M41, world.M42, world.M43, 1), viewDepth);
        keys[Count] = new Key(MakeOrder(options, queue), queue < TransparentQueue ? NearFirst(distance, material) : FarFirst(distance), Count);
        Count++;
    }

    internal ref readonly DrawItem this[int index] => ref items[keys[index].Index];

    /// <summary>Distances count along the view of this camera.</summary>
    internal void Begin(in Matrix4x4 worldToCamera)
    {
        viewDepth = -new Vector4(worldToCamera.M13, worldToCamera.M23, worldToCamera.M33, worldToCamera.M43);
        Array.Clear(items, 0, Count);
        Count = OpaqueCount = 0;
    }

    /// <summary>Before sorting: forgets what came last.</summary>
    internal void CutTo(int count)
    {
        Array.Clear(items, count, Count - count);
        Count = count;
    }

    internal void Sort()
    {
        keys.AsSpan(0, Count).Sort();
        OpaqueCount = 0;
        while (OpaqueCount < Count && keys[OpaqueCount].Order >> 63 == 0) OpaqueCount++;
    }

    /// <summary>One bit for the transparent part, then layer, order and queue.</summary>
    private static ulong MakeOrder(in DrawOptions options, int queue) =>
        (queue >= TransparentQueue ? 1ul << 63 : 0)
        | (ulong)(Math.Clamp(options.SortingLayer, -0x4000, 0x3fff) + 0x4000) << 48
        | (ulong)((uint)options.SortingOrder ^ 0x80000000u) << 16
        | (uint)queue;

    /// <summary>Roughly front to back; within a step by shader and material, so that little changes between draws.</summary>
    private static ulong NearFirst(float distance, Material material)
    {
        var step = distance < 6 ? 0u : distance < 18 ? 1u : distance < 54 ? 2u : 3u;
        return (ulong)step << 62 | (ulong)(uint)(material.Shader.InstanceId & 0x3fffffff) << 32 | (uint)material.InstanceId;
    }

    private static ulong FarFirst(float distance)
    {
        var bits = BitConverter.SingleToUInt32Bits(distance);
        return ~((bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000) & 0xffffffff;
    }

    private readonly record struct Key(ulong Order, ulong Place, int Index) : IComparable<Key>
    {
        public int CompareTo(Key other)
        {
            var order = Order.CompareTo(other.Order);
            if (order != 0) return order;
            var place = Place.CompareTo(other.Place);
            return place != 0 ? place : Index.CompareTo(other.Index);
        }
    }
}
