/*
 * Turns places on the way into lengths and back. A place runs from 0 to 1 over the whole way, and
 * each curve takes an equal share of it, however long it is. Curve lengths and samples are worked
 * out on first use and kept until SetDirty drops them, so readers call _UpdateLengths or
 * _InitSamples before touching the arrays.
 */
namespace FrameWork.module;

// How long the way is, and which place lies how far along it. Lengths are measured in the node's own space.
public sealed partial class Spline
{
    private float[]? _curveLengths, _arcLengths, _tSample, _tsSlope;

    public float length
    {
        get
        {
            _UpdateLengths();
            return _arcLengths![curveCount];
        }
    }

    /// <summary>How close the samples of the quick search lie.</summary>
    public float samplesDistance
    {
        get => _samplesDistance;
        set
        {
            _samplesDistance = value;
            SetDirty(true, false);
        }
    }

    public void SetDirty(bool lenghts, bool orientations)
    {
        // _arcLengths and _tsSlope are rebuilt together with these two, so clearing one of each
        // pair is enough.
        if (lenghts) (_curveLengths, _tSample) = (null, null);
    }

    public void _UpdateLengths()
    {
        if (_curveLengths is { Length: > 0 }) return;
        var count = curveCount;
        (_curveLengths, _arcLengths) = (new float[count], new float[count + 1]);
        // _arcLengths[i] is the length before knot i: curves of 2 and 3 give 0, 2, 5.
        for (var i = 0; i < count; i++)
        {
            _curveLengths[i] = _GetCurveLength(i);
            _arcLengths[i + 1] = _arcLengths[i] + _curveLengths[i];
        }
    }

    public float _GetCurveLength(int i) => LengthOf(i, 0, 1);

    public float _CurveLength(int i)
    {
        _UpdateLengths();
        return _curveLengths![i];
    }

    /// <summary>
    /// The order of the knots doesn't matter, and the same knot twice gives 0.
    /// </summary>
    public float GetArcLengthBetweenKnots(int startKnot, int endKnot)
    {
        _UpdateLengths();
        var sum = 0f;
        for (var i = Math.Min(startKnot, endKnot); i < Math.Max(startKnot, endKnot); i++) sum += _curveLengths![i];
        return sum;
    }

    public float GetArcLength(float t0, float t1)
    {
        _UpdateLengths();
        if (t0 == t1) return 0;
        var count = curveCount;
        var (low, high) = (Math.Min(t0, t1) * count, Math.Max(t0, t1) * count);
        // The end of the way would name a curve too many, so it counts to the last one. With two
        // curves, 0.25 to 0.75 becomes 0.5 to 1.5: the second half of curve 0 and the first half
        // of curve 1.
        int first = (int)low, last = high == count ? count - 1 : (int)high;
        if (first == last) return LengthOf(first, low - first, high - first);
        return LengthOf(first, low - first, 1) + GetArcLengthBetweenKnots(first + 1, last) + LengthOf(last, 0, high - last);
    }

    public float GetArcLengthParameter(float s, float epsilon)
    {
        _UpdateLengths();
        if (s <= 0) return 0;
        if (s >= length) return 1;
        var count = curveCount;
        var curve = 0;
        while (curve < count - 1 && _arcLengths![curve + 1] <= s) curve++;
        // The search has passed curves of no length, so the division below has a length above
        // zero. With curves of 2 and 3, s 3.5 leaves 1.5 in curve 1 and a first guess of 0.5; at
        // even speed the result is (0.5 + 1) / 2 = 0.75.
        s -= _arcLengths![curve];
        var p = _points.AsSpan(curve * 3, 4);
        return (Bezier.GetArcLengthParameter(p[0], p[1], p[2], p[3], s, s / _curveLengths![curve], epsilon, MostPasses) + curve) / count;
    }

    /// <summary>From the samples: quick, and nearly right.</summary>
    public float GetArcLengthParameterApproximate(float s)
    {
        // Has to come first, as it may raise the _samplesDistance used below.
        _InitSamples();
        if (s <= 0) return 0;
        if (s >= length) return 1;
        // Goes on from the sample before s along the slope to the next: at distance 1, s 2.5 gives
        // _tSample[2] + _tsSlope[3] * 0.5.
        var sample = (int)(s / _samplesDistance);
        return _tSample![sample] + _tsSlope![sample + 1] * (s % _samplesDistance);
    }

    /// <summary>One curve that runs nearly as the way does between two lengths; in the world.</summary>
    public Vector3[] GetSubdivision(float s0, float s1)
    {
        float u0 = GetArcLengthParameter(s0, Epsilon), u1 = GetArcLengthParameter(s1, Epsilon);
        Vector3 v0 = GetVelocity(u0), v1 = GetVelocity(u1), q0 = GetPoint(u0), q3 = GetPoint(u1);
        var count = curveCount;
        int first = Math.Min((int)(u0 * count), count - 1), last = Math.Min((int)(u1 * count), count - 1);
        if (first == last)
        {
            // A handle is a third of the velocity times the part of the curve covered: 0 to 0.25
            // on two curves is half a curve, so 1/6.
            var part = (u1 - u0) / 3 * count;
            return [q0, q0 + v0 * part, q3 - v1 * part, q3];
        }
        // Across knots the covered part is measured by length instead, against the curve at each
        // end.
        return [q0, q0 + v0 / 3 * (s1 - s0) / _CurveLength(first), q3 - v1 / 3 * (s1 - s0) / _CurveLength(last), q3];
    }

    private void _InitSamples()
    {
        if (_tSample is { Length: > 0 }) return;
        // Widens the distance on long ways to limit the number of samples.
        _samplesDistance = Math.Max(_samplesDistance, length / MostSamples);
        // Two more than the whole steps: one for the start, one so that the last stretch has a
        // slope.
        var count = (int)(length / _samplesDistance);
        (_tSample, _tsSlope) = (new float[count + 2], new float[count + 2]);
        for (var k = 1; k < _tSample.Length; k++)
        {
            _tSample[k] = GetArcLengthParameter(_samplesDistance * k, Epsilon);
            _tsSlope[k] = (_tSample[k] - _tSample[k - 1]) / _samplesDistance;
        }
    }

    private float LengthOf(int curve, float from, float to)
    {
        // Neighbouring curves share a knot, so curve 1 takes points 3 to 6.
        var p = _points.AsSpan(curve * 3, 4);
        return Bezier.Integrate(p[0], p[1], p[2], p[3], from, to);
    }
}
