/// <summary>
/// The geometry of hits, walls and paths on the ground. Tolerances, roundings and the order of operations are part of the
/// replay.
/// </summary>
public static partial class CollectionFrame
{
    private const double ProbeLength = 100;

    public static double Clamp01(double v) => v < BattleDef.MinValue ? 0 : BattleUtils.GreaterEqual(v, 1) ? 1 : v;

    /// <summary>The squared distance from x to the segment that starts at x0 and runs along u.</summary>
    public static double SegmentPointSqrDistance(QVVector2d x0, QVVector2d u, QVVector2d x)
    {
        var t = Clamp01((x - x0).Dot(u) / u.SqrMagnitude);
        return (x - (x0 + (u * t))).SqrMagnitude;
    }

    /// <summary>Whether a disk touches the segment from s to s + e.</summary>
    public static bool IsLineIntersect(QVVector2d s, QVVector2d e, QVVector2d x0, double r) =>
        SegmentPointSqrDistance(s, e, x0) - (r * r) <= BattleDef.MinValue;

    /// <summary>Whether the line through x0 square to the segment crosses the segment.</summary>
    public static bool IsPointShadowLineIntersect(QVVector2d s, QVVector2d e, QVVector2d x0)
    {
        var d = s - e;
        var n = new QVVector2d(d.y, -d.x) * ProbeLength;
        return IsLineIntersection(s, e, x0 + n, x0 - n, out _);
    }

    public static bool IsLineIntersection(QVVector2d a1, QVVector2d a2, QVVector2d b1, QVVector2d b2, out QVVector2d point)
    {
        point = QVVector2d.Zero;
        var den = ((a1.x - a2.x) * (b1.y - b2.y)) - ((a1.y - a2.y) * (b1.x - b2.x));
        if (Math.Abs(den) < BattleDef.MinValue) return false;

        var t = (((b1.y - a1.y) * (b1.x - b2.x)) - ((b1.x - a1.x) * (b1.y - b2.y))) / den;
        if (!BattleUtils.GreaterEqual(t, 0) || !BattleUtils.LessEqual(t, 1)) return false;

        var x = a1.x + ((a2.x - a1.x) * t);
        if (!((b1.x - x) * (b2.x - x) < BattleDef.MinValue)) return false;

        var y = a1.y + ((a2.y - a1.y) * t);
        if (!((b1.y - y) * (b2.y - y) < BattleDef.MinValue)) return false;

        point = new QVVector2d(x, y);
        return true;
    }

    public static bool IsCircleIntersect(QVVector3d c0, double r0, QVVector3d c1, double r1) =>
        c0.DistanceSquared(c1) - ((r0 + r1) * (r0 + r1)) < BattleDef.MinValue;

    public static bool IsCircleIntersect(QVVector2d c0, double r0, QVVector2d c1, double r1) =>
        c0.DistanceSquared(c1) - ((r0 + r1) * (r0 + r1)) < BattleDef.MinValue;

    public static bool IsCapsuleDiskIntersect(QVVector2d x0, QVVector2d u, double cr, QVVector2d c, double r) =>
        SegmentPointSqrDistance(x0, u, c) - ((cr + r) * (cr + r)) < BattleDef.MinValue;

    /// <summary>A box against a disk, which counts as its bounding square.</summary>
    public static bool IsAabbDiskIntersect(QVVector2d c0, QVVector2d h, QVVector2d c1, double r)
    {
        var x = Math.Max(Math.Abs(c1.x - c0.x) - h.x, 0);
        var y = Math.Max(Math.Abs(c1.y - c0.y) - h.y, 0);
        return BattleUtils.LessEqual(x * x, r * r) && BattleUtils.LessEqual(y * y, r * r);
    }

    /// <summary>A sector with the half angle theta against a disk.</summary>
    public static bool IsSectorDiskIntersect(QVVector2d a, QVVector2d u, double theta, double l, QVVector2d c, double r)
    {
        var d = c - a;
        if (BattleUtils.GreaterEqual(d.SqrMagnitude, (l + r) * (l + r))) return false;
        if (BattleUtils.GreaterEqual(theta, Math.PI)) return true;

        var px = d.Dot(u);
        var py = Math.Abs(d.Dot(new QVVector2d(-u.y, u.x)));
        if (BattleUtils.GreaterEqual(px, PortableMath.Cos(theta) * d.Magnitude)) return true;

        var q = new QVVector2d(PortableMath.Cos(theta), PortableMath.Sin(theta)) * l;
        return BattleUtils.LessEqual(SegmentPointSqrDistance(QVVector2d.Zero, q, new QVVector2d(px, py)), r * r);
    }
}
