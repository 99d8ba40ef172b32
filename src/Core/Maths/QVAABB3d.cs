/*
 * Grows a box around points and limits points to it, as QVTransform does with its bounds. Reset
 * comes before the first AddPoint, because a default box already holds the origin. Both change the
 * box and return a copy of it.
 */
namespace TamselCore;

/// <summary>An axis-aligned box that grows point by point.</summary>
public struct QVAABB3d
{
    public QVVector3d Max;
    public QVVector3d Min;

    public QVAABB3d(QVVector3d min, QVVector3d max)
    {
        Min = min;
        Max = max;
    }

    public readonly QVVector3d Center => (Max + Min) / 2.0;

    /// <summary>Empties the box, so that the first point added becomes the box.</summary>
    public QVAABB3d Reset()
    {
        Max = new QVVector3d(double.NegativeInfinity, double.NegativeInfinity, double.NegativeInfinity);
        Min = new QVVector3d(double.PositiveInfinity, double.PositiveInfinity, double.PositiveInfinity);
        return this;
    }

    public QVAABB3d AddPoint(QVVector3d v)
    {
        Max = QVVector3d.Max(Max, v);
        Min = QVVector3d.Min(Min, v);
        return this;
    }

    public readonly QVVector3d PointClamp(QVVector3d point)
    {
        Clamp(ref point, Min, Max);
        return point;
    }

    /// <summary>
    /// Clamps value in place to the corners passed in, not the box's own; each min must not exceed
    /// its max.
    /// </summary>
    public readonly void Clamp(ref QVVector3d value, QVVector3d min, QVVector3d max)
    {
        value.x = QVMath.Clamp(value.x, min.x, max.x);
        value.y = QVMath.Clamp(value.y, min.y, max.y);
        value.z = QVMath.Clamp(value.z, min.z, max.z);
    }
}
