namespace FrameWork.module;

/// <summary>
/// A way of cubic curves in its node's space. Points are stored as knot, handle, handle, knot and so on. One parameter from 0 to 1
/// leads along the whole way.
/// </summary>
public sealed partial class Spline : Component
{
    private const float Epsilon = 0.0001f;
    private const int MostPasses = 10, MostSamples = 1 << 17;

    public bool showGizmo = true;
    public bool showVelocities;
    public bool showAccelerations;
    public bool showNumbers;
    public Color color = Color.White;

    [Stored] private string? _id;
    [Stored] private Vector3[] _points = [];
    [Stored] private BezierControlPointMode[] _modes = [];
    [Stored] private bool _loop;
    [Stored] private float _samplesDistance = 1;

    /// <summary>Receives the place and how far the walk is.</summary>
    public delegate void WalkUpdateFunction(Vector3 position, float progress);
    public delegate void WalkCompleteFunction();

    public string? id => _id;
    public int curveCount => (_points.Length - 1) / 3;

    public static Spline Create() => new Node("Spline").Add<Spline>();

    public static Spline Create(Vector3[] RawPoints) => Create().init(RawPoints);

    /// <summary>Takes the array as it is.</summary>
    public Spline init(Vector3[] RawPoints)
    {
        _points = RawPoints;
        SetDirty(true, true);
        return this;
    }

    public Vector3 GetPoint(float t) => GetPoint(0, curveCount, t);

    /// <summary>Between two knots only.</summary>
    public Vector3 GetPoint(int startIndex, int endIndex, float t)
    {
        var (curve, local) = Locate(startIndex, endIndex, t);
        return Transform.PointToWorld(PointOf(curve, local));
    }

    /// <summary>In the world, for one curve in one unit of time.</summary>
    public Vector3 GetVelocity(float t) => GetVelocity(0, curveCount, t);

    public Vector3 GetVelocity(int startIndex, int endIndex, float t)
    {
        var (curve, local) = Locate(startIndex, endIndex, t);
        return WayToWorld(DerivativeOf(curve, local));
    }

    public Vector3 GetAcceleration(float t) => GetAcceleration(0, curveCount, t);

    public Vector3 GetAcceleration(int startIndex, int endIndex, float t)
    {
        var (curve, local) = Locate(startIndex, endIndex, t);
        var p = _points.AsSpan(curve * 3, 4);
        return WayToWorld(Bezier.GetSecondDerivative(p[0], p[1], p[2], p[3], local));
    }

    public Vector3 GetDirection(float t) => GetDirection(0, curveCount, t);

    public Vector3 GetDirection(int startIndex, int endIndex, float t) =>
        GetVelocity(startIndex, endIndex, t) is var way && way != Vector3.Zero ? Vector3.Normalize(way) : way;

    public Vector3 GetPointAtIndex(int k) => Transform.PointToWorld(_points[k * 3]);

    public Vector3 GetControlPoint(int i) => _points[i];

    protected override void OnCreate() => _id ??= GetHashCode().ToString();

    protected override void OnStart()
    {
        if (_points.Length < 4) return;
        _UpdateLengths();
        _InitSamples();
    }

    private Vector3 PointOf(int curve, float t)
    {
        var p = _points.AsSpan(curve * 3, 4);
        return Bezier.GetPoint(p[0], p[1], p[2], p[3], t);
    }

    private Vector3 DerivativeOf(int curve, float t)
    {
        var p = _points.AsSpan(curve * 3, 4);
        return Bezier.GetFirstDerivative(p[0], p[1], p[2], p[3], t);
    }

    private Vector3 WayToWorld(Vector3 way) => Transform.PointToWorld(way) - Transform.Position;

    /// <summary>The curve between two knots, and the place on it.</summary>
    private static (int Curve, float Local) Locate(int start, int end, float t)
    {
        if (t >= 1) return (end - 1, 1);
        var place = Math.Clamp(t, 0, 1) * (end - start);
        return (start + (int)place, place - (int)place);
    }
}
