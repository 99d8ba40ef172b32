/// <summary>Points on curves, with the direction of flight there. t may lie outside 0 to 1.</summary>
public static class Bezier
{
    public static QVVector3d Do(QVVector3d p0, QVVector3d p1, double t, out QVVector3d forward)
    {
        forward = (p1 - p0).Normalized;
        return Lerp(p0, p1, t);
    }

    public static QVVector3d Do(QVVector3d p0, QVVector3d p1, QVVector3d p2, double t, out QVVector3d forward) =>
        Do(Lerp(p0, p1, t), Lerp(p1, p2, t), t, out forward);

    public static QVVector3d Do(QVVector3d p0, QVVector3d p1, QVVector3d p2, QVVector3d p3, double t, out QVVector3d forward) =>
        Do(Lerp(p0, p1, t), Lerp(p1, p2, t), Lerp(p2, p3, t), t, out forward);

    /// <summary>Any number of points, which it uses up. A single one leaves the direction as it was.</summary>
    public static QVVector3d Do(double t, List<QVVector3d> points, ref QVVector3d forward)
    {
        for (var last = points.Count - 1; last > 0; last--)
        {
            if (last == 1) forward = (points[1] - points[0]).Normalized;
            for (var i = 0; i < last; i++) points[i] = Lerp(points[i], points[i + 1], t);
        }
        return points[0];
    }

    private static QVVector3d Lerp(QVVector3d from, QVVector3d to, double t) => ((1 - t) * from) + (t * to);
}
