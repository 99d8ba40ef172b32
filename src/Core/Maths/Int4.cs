/*
 * Holds four integers that compare and hash by value; shorter forms are filled up with 0, so Int2
 * (3, 5) becomes (3, 5, 0, 0).
 */
namespace TamselCore;

public struct Int4 : IEquatable<Int4>
{
    /// <summary>
    /// Every constructor sets it, even when converting from a default Int2 or Int3. It takes no
    /// part in equality or the hash.
    /// </summary>
    public bool isInit;
    public int x;
    public int y;
    public int z;
    public int w;

    public Int4(int x, int y, int z, int w)
    {
        isInit = true;
        this.x = x;
        this.y = y;
        this.z = z;
        this.w = w;
    }

    public Int4(int x, int y, int z) : this(x, y, z, 0)
    {
    }

    public Int4(int x, int y) : this(x, y, 0, 0)
    {
    }

    public Int4(Int3 int3) : this(int3.u, int3.v, int3.w, 0)
    {
    }

    public Int4(Int2 int2) : this(int2.u, int2.v, 0, 0)
    {
    }

    public static Int4 zero => new(0, 0, 0, 0);

    public readonly bool Equals(Int4 other) => x == other.x && y == other.y && z == other.z && w == other.w;

    public override readonly bool Equals(object? obj) => obj is Int4 other && Equals(other);

    public override readonly int GetHashCode() => HashCode.Combine(x, y, z, w);

    public override readonly string ToString() => $"Int4[{x},{y},{z},{w}]";

    public readonly string ToShortString() => $"{x}_{y}_{z}_{w}";
}
