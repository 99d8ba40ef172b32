namespace TamselCore;

/// <summary>An axis-aligned box that grows point by point.</summary>
public struct QVAABB2d
{
    public QVVector2d Max;
    public QVVector2d Min;

    public QVAABB2d(QVVector2d min, QVVector2d max)
    {
        Min = min;
        Max = max;
    }

    public readonly QVVector2d Center => (Max + Min) / 2.0;

    /// <summary>Empties the box, so that the first point added becomes the box.</summary>
    public QVAABB2d Reset()
    {
        Max = new QVVector2d(double.NegativeInfinity, double.NegativeInfinity);
        Min = new QVVector2d(double.PositiveInfinity, double.PositiveInfinity);
        return this;
    }

    public QVAABB2d AddPoint(QVVector2d v)
    {
        Max = new QVVector2d(Math.Max(Max.x, v.x), Math.Max(Max.y, v.y));
        Min = new QVVector2d(Math.Min(Min.x, v.x), Math.Min(Min.y, v.y));
        return this;
    }
}
