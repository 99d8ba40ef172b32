namespace TamselCore;

/// <summary>An axis-aligned box that grows point by point.</summary>
public struct QVAABB2f
{
    public QVVector2f Max;
    public QVVector2f Min;

    public QVAABB2f(QVVector2f min, QVVector2f max)
    {
        Min = min;
        Max = max;
    }

    public readonly QVVector2f Center => (Max + Min) / 2f;

    /// <summary>Empties the box, so that the first point added becomes the box.</summary>
    public QVAABB2f Reset()
    {
        Max = new QVVector2f(float.NegativeInfinity, float.NegativeInfinity);
        Min = new QVVector2f(float.PositiveInfinity, float.PositiveInfinity);
        return this;
    }

    public QVAABB2f AddPoint(QVVector2f v)
    {
        Max = new QVVector2f(Math.Max(Max.x, v.x), Math.Max(Max.y, v.y));
        Min = new QVVector2f(Math.Min(Min.x, v.x), Math.Min(Min.y, v.y));
        return this;
    }
}
