/*
 * Evaluates a cubic curve from two end points and two handles, with t clamped to 0 to 1. Lengths
 * come from summing Speed, the size of the first derivative: Integrate uses the fixed tables, the
 * other three rules share Composite. GetArcLengthParameter goes the other way, from a length to t,
 * by calling Integrate repeatedly. Apart from integrationSteps and the two tables there is no
 * shared state.
 */
namespace FrameWork.module;

/// <summary>One cubic curve: where it is, how fast it moves there, and how long it is.</summary>
public static class Bezier
{
    /// <summary>Parts of the composite rules.</summary>
    public static int integrationSteps = 12;

    /// <summary>Places and weights of the twelve-point rule, in pairs from the middle outwards.</summary>
    public static readonly float[] Tvalues =
    [
        -0.1252334085114689f, 0.1252334085114689f, -0.3678314989981802f, 0.3678314989981802f, -0.5873179542866175f, 0.5873179542866175f,
        -0.7699026741943047f, 0.7699026741943047f, -0.9041172563704749f, 0.9041172563704749f, -0.9815606342467192f, 0.9815606342467192f,
    ];

    /// <summary>
    /// Entry i belongs to entry i of Tvalues, so both must keep the same order. The weights add up
    /// to 2, the width of the range -1 to 1.
    /// </summary>
    public static readonly float[] Wvalues =
    [
        0.2491470458134028f, 0.2491470458134028f, 0.2334925365383548f, 0.2334925365383548f, 0.2031674267230659f, 0.2031674267230659f,
        0.1600783285433462f, 0.1600783285433462f, 0.1069393259953184f, 0.1069393259953184f, 0.0471753363865118f, 0.0471753363865118f,
    ];

    public static Vector3 GetPoint(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }

    /// <summary>
    /// Change of place per unit of t, not normalized: its length is the speed that the length rules
    /// add up.
    /// </summary>
    public static Vector3 GetFirstDerivative(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var u = 1 - t;
        return 3 * u * u * (p1 - p0) + 6 * u * t * (p2 - p1) + 3 * t * t * (p3 - p2);
    }

    public static Vector3 GetSecondDerivative(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return -6 * (1 - t) * (p1 - p0) + 6 * (1 - 2 * t) * (p2 - p1) + 6 * t * (p3 - p2);
    }

    /// <summary>The length of the curve between two places on it.</summary>
    public static float Integrate(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t0, float t1)
    {
        (t0, t1) = (Math.Clamp(t0, 0, 1), Math.Clamp(t1, 0, 1));
        // Maps the table's range -1 to 1 onto t0 to t1: for 0 to 0.5 both half and middle are
        // 0.25. If t1 is less than t0, half and the result are negative.
        float half = (t1 - t0) / 2, middle = (t0 + t1) / 2, sum = 0;
        for (var i = 0; i < Tvalues.Length; i++) sum += Wvalues[i] * Speed(p0, p1, p2, p3, middle + half * Tvalues[i]);
        return half * sum;
    }

    /// <summary>
    /// Ends count once, inner places twice. At an even speed of 1 and 12 steps: (2 + 11 * 2) / 12 /
    /// 2 = 1.
    /// </summary>
    public static float IntegrateTrapezoid(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t0, float t1) =>
        Composite(p0, p1, p2, p3, t0, t1, integrationSteps, 1, static _ => 2) / 2;

    /// <summary>
    /// This rule needs an even number of steps, so 13 are cut to 12. Inner weights alternate 4, 2,
    /// 4.
    /// </summary>
    public static float IntegrateSimpson(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t0, float t1) =>
        Composite(p0, p1, p2, p3, t0, t1, integrationSteps - integrationSteps % 2, 1, static i => i % 2 == 1 ? 4 : 2) / 3;

    /// <summary>
    /// This rule works on groups of three steps, so 14 are cut to 12. Places where two groups meet
    /// weigh 2, those within a group 3.
    /// </summary>
    public static float IntegrateSimpson38(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t0, float t1) =>
        Composite(p0, p1, p2, p3, t0, t1, integrationSteps - integrationSteps % 3, 3, static i => i % 3 == 0 ? 2 : 3) / 8;

    /// <summary>The place where the curve has the length <paramref name="s"/> behind it, from the guess <paramref name="t0"/> on.</summary>
    public static float GetArcLengthParameter(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float s, float t0, float epsilon, int jmax)
    {
        // The place sought stays between low and high, which close in with each pass.
        float t = t0, low = 0, high = 1;
        for (var pass = 0; pass < jmax; pass++)
        {
            var difference = Integrate(p0, p1, p2, p3, 0, t) - s;
            if (Math.Abs(difference) < epsilon) return t;
            // A Newton step: the excess length divided by the speed. It may leave the bounds, and
            // is then replaced by halving.
            var next = t - difference / Speed(p0, p1, p2, p3, t);
            if (difference > 0)
            {
                // also where the curve stands still and the step is no number
                if (!(next > low)) next = (low + t) / 2;
                high = t;
            }
            else
            {
                // Too short so far: at t 0.5 with high 1, a step to 1.2 is replaced by 0.75.
                if (!(next < high)) next = (high + t) / 2;
                low = t;
            }
            t = next;
        }
        // Passes used up: the last guess is returned, though it may miss epsilon.
        return t;
    }

    private static float Speed(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) => GetFirstDerivative(p0, p1, p2, p3, t).Length();

    /// <summary>
    /// Adds the speeds at both ends once and those between by weight; the callers divide by their
    /// rule's own number.
    /// </summary>
    private static float Composite(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t0, float t1, int steps, float factor, Func<int, float> weight)
    {
        (t0, t1) = (Math.Clamp(t0, 0, 1), Math.Clamp(t1, 0, 1));
        var width = (t1 - t0) / steps;
        var sum = Speed(p0, p1, p2, p3, t0) + Speed(p0, p1, p2, p3, t1);
        for (var i = 1; i < steps; i++) sum += weight(i) * Speed(p0, p1, p2, p3, t0 + i * width);
        return sum * width * factor;
    }
}
