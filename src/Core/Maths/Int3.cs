/*
 * Holds three integers that compare and hash by value. It converts from Int2 with 0 as the third
 * part, and from Int4 by dropping the last.
 */
namespace TamselCore;

public struct Int3 : IEquatable<Int3>
{
    /// <summary>
    /// Tells a default value (false) from a constructed zero (true), which Equals and GetHashCode
    /// treat as the same.
    /// </summary>
    public bool isInit;
    public int u;
    public int v;
    public int w;

    public Int3(int u, int v, int w)
    {
        isInit = true;
        this.u = u;
        this.v = v;
        this.w = w;
    }

    public Int3(int u, int v) : this(u, v, 0)
    {
    }

    public Int3(Int2 int2) : this(int2.u, int2.v, 0)
    {
    }

    public Int3(Int4 int4) : this(int4.x, int4.y, int4.z)
    {
    }

    public static Int3 zero => new(0, 0, 0);

    public readonly bool Equals(Int3 other) => u == other.u && v == other.v && w == other.w;

    public override readonly bool Equals(object? obj) => obj is Int3 other && Equals(other);

    public override readonly int GetHashCode() => HashCode.Combine(u, v, w);

    public override readonly string ToString() => $"Int3[{u},{v},{w}]";

    public readonly string ToShortString() => $"{u}_{v}_{w}";
}
