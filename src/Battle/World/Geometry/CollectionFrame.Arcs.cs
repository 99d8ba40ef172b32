// How missiles steer around a circle.
public static partial class CollectionFrame
{
    private const double QuarterTurn = 1.5707963267948966;
    private const double FullTurn = 6.283185307179586;

    /// <summary>The point at distance r from where the missile is, a quarter turn off its direction.</summary>
    public static QVVector3d LineToCenter(QVVector3d from, QVVector3d to, QVVector3d forwardFrom, double r, ref QVVector3d up, int clock)
    {
        var dir = (to - from).Normalized;
        var isBack = clock <= 0;
        up = (isBack ? QVVector3d.Cross(forwardFrom, dir) : QVVector3d.Cross(dir, forwardFrom)).Normalized;
        var isFlat = Math.Abs(up.x) + Math.Abs(up.y) + Math.Abs(up.z) < BattleDef.MinValue;
        if (isFlat && dir.Dot(forwardFrom) + 1 < BattleDef.MinValue) up = isBack ? -QVVector3d.UnitY : QVVector3d.UnitY;
        return from + (QVQuaternion.FromAngleAxis(up, isBack ? QuarterTurn : -QuarterTurn) * forwardFrom * r);
    }

    /// <summary>Where the line from p touches the circle.</summary>
    public static QVVector3d PointCutCircleCutPoint(QVVector3d p, QVVector3d c, double r, QVVector3d up, int clock)
    {
        var v = p - c;
        var angle = PortableMath.Acos(r / v.Magnitude);
        return c + ((QVQuaternion.FromAngleAxis(up, clock > 0 ? -angle : angle) * v).Normalized * r);
    }

    /// <summary>The length of the way round the circle, with its angle.</summary>
    public static double LenOfArc(QVVector3d from, QVVector3d cut, QVVector3d center, double r, out double a, int clock)
    {
        var angle = PortableMath.Acos((from - center).Normalized.Dot((cut - center).Normalized));
        a = clock > 0 ? angle : FullTurn - angle;
        return a * r;
    }
}
