/// <summary>The points of a curve, stored at one scale and read at another.</summary>
public struct BezierEntityScale
{
    private const double LeastScale = 0.01f;

    public double ScaleOrgin;
    public double ScaleBase;
    public List<QVVector3d> LstCurve;

    public BezierEntityScale(double dScale)
    {
        ScaleOrgin = ScaleBase = dScale;
        LstCurve = [];
    }

    public readonly int Count => LstCurve.Count;

    public readonly QVVector3d this[int i]
    {
        get => LstCurve[i] * ScaleBase;
        set => LstCurve[i] = BattleUtils.Greater(ScaleOrgin, LeastScale) ? value / ScaleOrgin : value;
    }

    /// <summary>Points that are there already stay.</summary>
    public void Init(double dScale)
    {
        ScaleOrgin = ScaleBase = dScale;
        LstCurve ??= [];
    }

    public readonly void Clear() => LstCurve.Clear();
}
