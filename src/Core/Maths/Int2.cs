/*
 * Holds a pair of integers that compares and hashes by value, and can be cut from the first two
 * parts of an Int3 or Int4.
 */
namespace TamselCore;

public struct Int2 : IEquatable<Int2>
{
    /// <summary>
    /// True after any constructor, false in a default value; equality ignores it, so default equals
    /// zero.
    /// </summary>
    public bool isInit;
    public int u;
    public int v;

    public Int2(int u, int v)
    {
        isInit = true;
        this.u = u;
        this.v = v;
    }

    public Int2(Int3 int3) : this(int3.u, int3.v)
    {
    }

    public Int2(Int4 int4) : this(int4.x, int4.y)
    {
    }

    public static Int2 zero => new(0, 0);

    public readonly bool Equals(Int2 other) => u == other.u && v == other.v;

    public override readonly bool Equals(object? obj) => obj is Int2 other && Equals(other);

    public override readonly int GetHashCode() => HashCode.Combine(u, v);

    public override readonly string ToString() => $"Int2[{u},{v}]";

    public readonly string ToShortString() => $"{u}_{v}";
}
