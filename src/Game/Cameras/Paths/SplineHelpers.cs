namespace Game.Cameras.Paths;

/// <summary>Cubic curves between two knots with two control points, and control points that join such curves smoothly.</summary>
public static class SplineHelpers
{
    private const float FirstThird = 0.33333f, SecondThird = 0.66666f;

    /// <summary>So many neighbours decide about a knot of a closed curve.</summary>
    private const int LoopMargin = 4;

    public static Vector3 Bezier3(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
    {
        t = Math.Clamp(t, 0, 1);
        var d = 1 - t;
        return d * d * d * p0 + 3 * d * d * t * p1 + 3 * d * t * t * p2 + t * t * t * p3;
    }

    public static Vector3 BezierTangent3(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
    {
        t = Math.Clamp(t, 0, 1);
        return (-3 * p0 + 9 * p1 - 9 * p2 + 3 * p3) * (t * t) + (6 * p0 - 12 * p1 + 6 * p2) * t - 3 * p0 + 3 * p1;
    }

    public static float Bezier1(float t, float p0, float p1, float p2, float p3) => Bezier3(t, new(p0), new(p1), new(p2), new(p3)).X;

    public static float BezierTangent1(float t, float p0, float p1, float p2, float p3) => BezierTangent3(t, new(p0), new(p1), new(p2), new(p3)).X;

    /// <summary>The control points of the piece that starts at each knot. Those of the last knot are not touched.</summary>
    public static void ComputeSmoothControlPoints(ref Vector4[] knots, ref Vector4[] ctrl1, ref Vector4[] ctrl2)
    {
        var pieces = knots.Length - 1;
        if (pieces < 2)
        {
            if (pieces < 0) return;
            (ctrl1[0], ctrl2[0]) = (Vector4.Lerp(knots[0], knots[^1], FirstThird), Vector4.Lerp(knots[0], knots[^1], SecondThird));
            return;
        }
        SolveFirstPoints(knots, ctrl1, pieces);
        for (var i = 0; i < pieces - 1; i++) ctrl2[i] = 2 * knots[i + 1] - ctrl1[i + 1];
        ctrl2[pieces - 1] = (knots[pieces] + ctrl1[pieces - 1]) * 0.5f;
    }

    /// <summary>The same for a curve that ends where it began.</summary>
    public static void ComputeSmoothControlPointsLooped(ref Vector4[] knots, ref Vector4[] ctrl1, ref Vector4[] ctrl2)
    {
        var count = knots.Length;
        if (count < 2)
        {
            if (count == 1) (ctrl1[0], ctrl2[0]) = (knots[0], knots[0]);
            return;
        }
        var margin = Math.Min(LoopMargin, count - 1);
        Vector4[] around = [.. knots[^margin..], .. knots, .. knots[..margin]];
        Vector4[] first = new Vector4[around.Length], second = new Vector4[around.Length];
        ComputeSmoothControlPoints(ref around, ref first, ref second);
        Array.Copy(first, margin, ctrl1, 0, count);
        Array.Copy(second, margin, ctrl2, 0, count);
    }

    /// <summary>First and second derivatives agree at every knot: one equation a piece, each about itself and its neighbours.</summary>
    private static void SolveFirstPoints(Vector4[] knots, Vector4[] ctrl1, int pieces)
    {
        var (middle, right) = (new float[pieces], new Vector4[pieces]);
        (middle[0], right[0]) = (2, knots[0] + 2 * knots[1]);
        for (var i = 1; i < pieces; i++)
        {
            var isLast = i == pieces - 1;
            var share = (isLast ? 2 : 1) / middle[i - 1];
            middle[i] = (isLast ? 7 : 4) - share;
            right[i] = (isLast ? 8 * knots[i] + knots[i + 1] : 4 * knots[i] + 2 * knots[i + 1]) - share * right[i - 1];
        }
        ctrl1[pieces - 1] = right[pieces - 1] / middle[pieces - 1];
        for (var i = pieces - 2; i >= 0; i--) ctrl1[i] = (right[i] - ctrl1[i + 1]) / middle[i];
    }
}
