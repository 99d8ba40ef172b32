using System.Runtime.InteropServices;

/// <summary>Points on curves, with the direction of flight there. t may lie outside 0 to 1.</summary>
public static class Bezier
{
    private const int MostOnStack = 32;

    public static QVVector3d Do(QVVector3d p0, QVVector3d p1, double t, out QVVector3d forward)
    {
        forward = (p1 - p0).Normalized;
        return Lerp(p0, p1, t);
    }

    public static QVVector3d Do(QVVector3d p0, QVVector3d p1, QVVector3d p2, double t, out QVVector3d forward) =>
        Do(Lerp(p0, p1, t), Lerp(p1, p2, t), t, out forward);

    public static QVVector3d Do(QVVector3d p0, QVVector3d p1, QVVector3d p2, QVVector3d p3, double t, out QVVector3d forward) =>
        Do(Lerp(p0, p1, t), Lerp(p1, p2, t), Lerp(p2, p3, t), t, out forward);

    /// <summary>Any number of points. A single one leaves the direction as it was.</summary>
    public static QVVector3d Do(double t, List<QVVector3d> points, ref QVVector3d forward)
    {
        var rest = points.Count <= MostOnStack ? stackalloc QVVector3d[points.Count] : new QVVector3d[points.Count];
        CollectionsMarshal.AsSpan(points).CopyTo(rest);
        for (; rest.Length >= 2; rest = rest[..^1])
        {
            if (rest.Length == 2) forward = (rest[1] - rest[0]).Normalized;
            for (var i = 1; i < rest.Length; i++) rest[i - 1] = Lerp(rest[i - 1], rest[i], t);
        }
        return rest[0];
    }

    private static QVVector3d Lerp(QVVector3d from, QVVector3d to, double t) => ((1 - t) * from) + (t * to);
}
