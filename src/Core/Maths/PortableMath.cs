/*
 * Computes each function in three stages: the public method settles special inputs, a private one
 * brings the argument into a small range, and a short series gives the result there. The leading
 * terms are carried as a TwoPartDouble, a high part and the small rest that rounding cut off, and
 * become one double at the end. Sine, cosine and tangent share Reduce, the inverse functions share
 * ArcTangent, and Pow joins Logarithm to Exponential. The order of operations is part of the
 * result: regrouping a sum can change the last bit.
 */
namespace TamselCore;

/// <summary>
/// Trigonometry, logarithm and power for everything a battle computes. The platform's own functions differ in the
/// last bit between machines, and one bit is enough to let a replay drift; these are built from plain double steps.
/// </summary>
public static class PortableMath
{
    private const double TwoOverPi = 0.6366197723675814;
    /// <summary>
    /// Up to here the count of quarter turns stays below about 2.5 million; larger angles are
    /// folded first.
    /// </summary>
    private const double LargestReduced = 4.0e6;
    /// <summary>
    /// Below this, sine, tangent and their inverses differ from the argument by less than a double
    /// can show: x * x / 6 is under 2e-19 of x.
    /// </summary>
    private const double TinyAngle = 1.0e-9;

    // Pi / 2 in pieces of 33 bits, so that a count of quarter turns times a piece is exact.
    private const double QuarterTurn1 = 1.5707963267341256;
    private const double QuarterTurn2 = 6.077100506303966e-11;
    private const double QuarterTurn3 = 2.0222662487111665e-21;
    private const double QuarterTurn4 = 8.4784276603689e-32;

    /// <summary>
    /// The second number is what the first lacks to the true value.
    /// </summary>
    private static readonly TwoPartDouble Pi = new(3.141592653589793, 1.2246467991473532e-16);
    private static readonly TwoPartDouble HalfPi = new(1.5707963267948966, 6.123233995736766e-17);
    private static readonly TwoPartDouble Ln2 = new(0.6931471805599453, 2.3190468138462996e-17);
    /// <summary>
    /// Neither 1/6 nor 1/3 fits a double exactly, and these terms weigh most in the series after
    /// the argument itself.
    /// </summary>
    private static readonly TwoPartDouble Sixth = new(0.16666666666666666, 9.25185853854297e-18);
    private static readonly TwoPartDouble Third = new(0.3333333333333333, 1.850371707708594e-17);

    // The arc tangent of 0/16 to 16/16.
    private static readonly double[] AtanHigh =
    [
        0.0, 0.06241880999595735, 0.12435499454676144, 0.18534794999569476, 0.24497866312686414, 0.3028848683749714,
        0.35877067027057225, 0.4124104415973873, 0.4636476090008061, 0.5123894603107377, 0.5585993153435624,
        0.6022873461349642, 0.6435011087932844, 0.6823165548747481, 0.7188299996216245, 0.7531512809621944,
        0.7853981633974483,
    ];

    /// <summary>
    /// What each entry of AtanHigh lacks; the two tables must keep the same order and length.
    /// </summary>
    private static readonly double[] AtanLow =
    [
        0.0, -1.5490756308295046e-18, -3.1253241424539383e-18, 4.180692268843079e-18, 1.0698755618734451e-17,
        -1.1010827903001369e-17, -2.4623815582638635e-17, -1.587652227770689e-17, 2.2698777452961687e-17,
        -2.5462781472855804e-17, -5.4556305485916264e-18, 2.950430737228402e-17, 1.5834785051444286e-17,
        6.943223671560008e-18, -2.1478388444456983e-17, -2.4256934659182068e-17, 3.061616997868383e-17,
    ];

    /// <summary>
    /// The number of thirty-seconds at index 0 of both logarithm tables. Logarithm asks for 23 to
    /// 45, so one entry is spare at each end.
    /// </summary>
    private const int FirstLog = 22;

    // The natural logarithm of 22/32 to 46/32.
    private static readonly double[] LogHigh =
    [
        -0.3746934494414107, -0.33024168687057687, -0.2876820724517809, -0.24686007793152578, -0.2076393647782445,
        -0.16989903679539747, -0.13353139262452263, -0.09844007281325252, -0.06453852113757118, -0.0317486983145803,
        0.0, 0.030771658666753687, 0.06062462181643484, 0.08961215868968714, 0.11778303565638346, 0.1451820098444979,
        0.17185025692665923, 0.19782574332991987, 0.22314355131420976, 0.24783616390458127, 0.27193371548364176,
        0.2954642128938359, 0.3184537311185346, 0.3409265869705932, 0.3629054936893685,
    ];

    private static readonly double[] LogLow =
    [
        3.9243112288632396e-18, 1.0828321637483858e-17, -2.607160616442564e-17, -1.361743371748368e-17,
        -1.2053243216686129e-17, 4.868008764439071e-19, 3.664457663660085e-18, 4.439009633675136e-18,
        6.470486661692933e-18, -3.0382263084680858e-18, 0.0, 1.0431732029005968e-18, 2.6424025938726934e-18,
        -5.4268129336647135e-18, -1.1971685747593677e-18, 8.242418783022475e-18, -6.0224538210113705e-18,
        1.2821194372980142e-17, -9.091270597324799e-18, -1.2432209578702523e-17, 7.83319637697442e-19,
        -2.16461086040599e-17, 2.7114779367326236e-17, 1.7467136443544747e-17, -2.1492361455310972e-17,
    ];

    /// <summary>
    /// An odd quarter swaps sine for cosine, and bit 2 turns the sign. For 2.0 the quarter is 1 and
    /// 0.4292 is left, whose cosine is 0.9093. Negative counts work as well, since -1 has the same
    /// low bits as 3.
    /// </summary>
    public static double Sin(double radians)
    {
        if (Math.Abs(radians) < TinyAngle) return radians;
        var (quarter, angle) = Reduce(radians);
        var value = (quarter & 1) == 0 ? SinNearZero(angle) : CosNearZero(angle);
        return (quarter & 2) == 0 ? value.Value : -value.Value;
    }

    public static double Cos(double radians)
    {
        var (quarter, angle) = Reduce(radians);
        var value = (quarter & 1) == 0 ? CosNearZero(angle) : SinNearZero(angle);
        // Cosine is negative in quarters 1 and 2; adding 1 moves just these two onto bit 2.
        return ((quarter + 1) & 2) == 0 ? value.Value : -value.Value;
    }

    public static double Tan(double radians)
    {
        if (Math.Abs(radians) < TinyAngle) return radians;
        var (quarter, angle) = Reduce(radians);
        var sin = SinNearZero(angle);
        var cos = CosNearZero(angle);
        // A quarter turn further the tangent is -cos / sin of what is left.
        return (quarter & 1) == 0 ? (sin / cos).Value : -(cos / sin).Value;
    }

    /// <summary>
    /// Takes the value as one leg of a right triangle with hypotenuse 1 and asks for the angle.
    /// Beyond 1, and for NaN, the answer is NaN.
    /// </summary>
    public static double Asin(double value) => Math.Abs(value) switch
    {
        < TinyAngle => value,
        <= 1.0 => ArcTangent(value, OtherLeg(value)).Value,
        _ => double.NaN,
    };

    /// <summary>
    /// The same triangle with the legs exchanged. OtherLeg is not negative, so the result lies from
    /// 0 to pi.
    /// </summary>
    public static double Acos(double value) =>
        Math.Abs(value) <= 1.0 ? ArcTangent(OtherLeg(value), value).Value : double.NaN;

    public static double Atan(double value) => Atan2(value, 1.0);

    /// <summary>The angle of the point (x, y) from the x axis, in radians from -pi to pi.</summary>
    public static double Atan2(double y, double x)
    {
        if (double.IsNaN(x) || double.IsNaN(y)) return double.NaN;
        if (double.IsInfinity(x) || double.IsInfinity(y))
        {
            // Only the direction matters once something is infinite: an infinite part becomes 1, a
            // finite one 0, each with its sign. Two positive infinities thus give pi / 4.
            x = double.IsInfinity(x) ? Math.CopySign(1.0, x) : Math.CopySign(0.0, x);
            y = double.IsInfinity(y) ? Math.CopySign(1.0, y) : Math.CopySign(0.0, y);
        }
        // Has to come before ArcTangent, which would divide 0 by 0 at the origin and lose the sign
        // of a zero y.
        if (y == 0.0) return double.IsNegative(x) ? Math.CopySign(Pi.High, y) : y;
        return ArcTangent(y, x).Value;
    }

    /// <summary>The natural logarithm.</summary>
    public static double Log(double value)
    {
        if (double.IsNaN(value) || value < 0.0) return double.NaN;
        // Negative zero gets here too, since it is not less than 0.0.
        if (value == 0.0) return double.NegativeInfinity;
        return double.IsPositiveInfinity(value) ? value : Logarithm(value).Value;
    }

    public static double Exp(double value)
    {
        // A NaN would pass both range checks in Exponential; infinities are answered by them.
        if (double.IsNaN(value)) return double.NaN;
        return Exponential(value);
    }

    public static double Pow(double value, double power)
    {
        // Comes first because these hold even when the other argument is NaN.
        if (power == 0.0 || value == 1.0) return 1.0;
        if (value == 0.0 || !double.IsFinite(value) || !double.IsFinite(power))
        {
            // Zeros, infinities and NaN have one fixed answer on every platform.
            return Math.Pow(value, power);
        }
        // The logarithm stays in two parts because the power multiplies its error too.
        if (value > 0.0) return Exponential(Logarithm(value) * power);
        if (Math.Floor(power) != power) return double.NaN;
        var result = Exponential(Logarithm(-value) * power);
        // An odd power keeps the minus: -2 to the 3 is -8, and to the -3 it is -0.125, as the
        // remainder is then -1.
        return Math.Abs(power % 2.0) == 1.0 ? -result : result;
    }

    /// <summary>The nearest count of quarter turns (its two low bits matter) and what is left of the angle.</summary>
    private static (int Quarter, TwoPartDouble Angle) Reduce(double radians)
    {
        if (Math.Abs(radians) <= 0.7853981633974483) return (0, radians);
        // An infinite angle becomes NaN here and leaves by the next line.
        if (Math.Abs(radians) > LargestReduced) radians = Math.IEEERemainder(radians, 2.0 * Pi.High);
        if (double.IsNaN(radians)) return (0, radians);
        var turns = Math.Floor((radians * TwoOverPi) + 0.5);
        // The largest piece goes first and cancels most of the angle; the smaller ones then
        // restore the digits that this lays bare.
        var angle = TwoPartDouble.Sum(radians, -turns * QuarterTurn1)
            - (turns * QuarterTurn2) - (turns * QuarterTurn3) - (turns * QuarterTurn4);
        return ((int)turns, angle);
    }

    /// <summary>
    /// Sums a - a^3/6 + a^5/120 and so on up to a^17, for angles up to about pi / 4. Terms from
    /// 1/120 on are small enough for plain doubles.
    /// </summary>
    private static TwoPartDouble SinNearZero(TwoPartDouble angle)
    {
        var square = angle * angle;
        var z = square.High;
        var tail = (1.0 / 120) + (z * ((-1.0 / 5040) + (z * ((1.0 / 362880) + (z * ((-1.0 / 39916800)
            + (z * ((1.0 / 6227020800) + (z * ((-1.0 / 1307674368000) + (z * (1.0 / 355687428096000))))))))))));
        return angle + (angle * square * (TwoPartDouble.Product(z, tail) - Sixth));
    }

    /// <summary>
    /// Sums 1 - a^2/2 + a^4/24 and so on up to a^16, in the same split.
    /// </summary>
    private static TwoPartDouble CosNearZero(TwoPartDouble angle)
    {
        var square = angle * angle;
        var z = square.High;
        var tail = (1.0 / 24) + (z * ((-1.0 / 720) + (z * ((1.0 / 40320) + (z * ((-1.0 / 3628800)
            + (z * ((1.0 / 479001600) + (z * ((-1.0 / 87178291200) + (z * (1.0 / 20922789888000))))))))))));
        return 1.0 + (square * (TwoPartDouble.Product(z, tail) - 0.5));
    }

    /// <summary>The second leg of a right triangle with hypotenuse 1.</summary>
    private static TwoPartDouble OtherLeg(double leg) =>
        TwoPartDouble.Sqrt(TwoPartDouble.Sum(1.0, -leg) * TwoPartDouble.Sum(1.0, leg));

    /// <summary>
    /// Works on a ratio of at most 1 and then unfolds the angle, in this order: across the
    /// diagonal, across the y axis, across the x axis. For y = 1.732 and x = -1 the ratio 0.577
    /// gives 0.5236, then 1.0472, then 2.0944.
    /// </summary>
    private static TwoPartDouble ArcTangent(TwoPartDouble y, TwoPartDouble x)
    {
        var rise = Math.Abs(y.High);
        var run = Math.Abs(x.High);
        var angle = FirstOctant(rise <= run ? Ratio(y, x) : Ratio(x, y));
        if (rise > run) angle = HalfPi - angle;
        if (x.High < 0.0) angle = Pi - angle;
        return y.High < 0.0 ? -angle : angle;
    }

    private static TwoPartDouble Ratio(TwoPartDouble small, TwoPartDouble large)
    {
        // Signs are dropped here, since ArcTangent puts them back.
        small = small.High < 0.0 ? -small : small;
        large = large.High < 0.0 ? -large : large;
        var rough = small.High / large.High;
        if (rough < TinyAngle) return rough;
        // Brings very large or small operands towards the middle of the range by 2^-310 or 2^310.
        // A power of two on both sides leaves the quotient as it was.
        var scale = large.High switch
        {
            > 1e150 => 1.0 / (1L << 62) / (1L << 62) / (1L << 62) / (1L << 62) / (1L << 62),
            < 1e-150 => 1.0 * (1L << 62) * (1L << 62) * (1L << 62) * (1L << 62) * (1L << 62),
            _ => 1.0,
        };
        return small.Scaled(scale) / large.Scaled(scale);
    }

    /// <summary>The arc tangent of a ratio from 0 to 1.</summary>
    private static TwoPartDouble FirstOctant(TwoPartDouble ratio)
    {
        if (ratio.High < TinyAngle) return ratio;
        // Takes the nearest sixteenth k from the table and adds the arc tangent of (r - k) / (1 +
        // r * k), which is at most about 1/32. For 0.5774 the step is 9, the table gives 0.5124
        // and the rest 0.0112, together 0.5236. A ratio of 1 needs step 16, hence 17 entries.
        var step = (int)((ratio.High * 16.0) + 0.5);
        var known = step / 16.0;
        var rest = step == 0 ? ratio : (ratio - known) / (1.0 + (ratio * known));
        var square = rest * rest;
        var z = square.High;
        var tail = 0.2 + (z * ((-1.0 / 7) + (z * ((1.0 / 9) + (z * ((-1.0 / 11) + (z * (1.0 / 13))))))));
        var angle = rest + (rest * square * (TwoPartDouble.Product(z, tail) - Third));
        return new TwoPartDouble(AtanHigh[step], AtanLow[step]) + angle;
    }

    private static TwoPartDouble Logarithm(double value)
    {
        var exponent = Math.ILogB(value);
        var mantissa = Math.ScaleB(value, -exponent);
        // Keeps the mantissa between about 0.707 and 1.414, so that a value just below 1 gets
        // exponent 0: 0.99 would otherwise be 1.98 with exponent -1, and two large terms would
        // cancel.
        if (mantissa > 1.4142135623730951)
        {
            mantissa *= 0.5;
            exponent++;
        }
        var step = (int)((mantissa * 32.0) + 0.5);
        var known = step / 32.0;
        // With q = (m - k) / (m + k), ln(m / k) is 2 * (q + q^3/3 + q^5/5 ...), and q stays near
        // 0.011 at most.
        var rest = TwoPartDouble.Sum(mantissa, -known) / TwoPartDouble.Sum(mantissa, known);
        var square = rest * rest;
        var z = square.High;
        var tail = 0.2 + (z * ((1.0 / 7) + (z * ((1.0 / 9) + (z * (1.0 / 11))))));
        var logarithm = (rest + (rest * square * (TwoPartDouble.Product(z, tail) + Third))).Scaled(2.0);
        // For 3.0 the mantissa is 0.75 and the exponent 2: 2 * 0.6931 - 0.2877 + 0 = 1.0986.
        return (Ln2 * exponent) + new TwoPartDouble(LogHigh[step - FirstLog], LogLow[step - FirstLog]) + logarithm;
    }

    private static double Exponential(TwoPartDouble value)
    {
        // The largest double is about e^709.8, and below e^-746 even the smallest one rounds to 0.
        if (value.High > 710.0) return double.PositiveInfinity;
        if (value.High < -746.0) return 0.0;
        // Splits off whole powers of two, then divides the rest by 32 to at most about 0.011,
        // where few terms suffice. For 1.0 there is one doubling and 0.3069 is left; e^0.3069 is
        // 1.3591, and twice that is 2.7183.
        var doublings = Math.Floor((value.High / Ln2.High) + 0.5);
        var small = (value - (Ln2 * doublings)).Scaled(1.0 / 32);
        var r = small.High;
        var tail = (1.0 / 24) + (r * ((1.0 / 120) + (r * ((1.0 / 720) + (r * ((1.0 / 5040) + (r * (1.0 / 40320))))))));
        var square = small * small;
        // e^r - 1, doubled five times: (1 + a)^2 - 1 = 2a + a^2.
        var above = small + (square * (0.5 + (small * (TwoPartDouble.Product(r, tail) + Sixth))));
        // Five rounds undo the division by 32. The 1 is left out until the end, since it would
        // push the low digits of a small value away.
        for (var i = 0; i < 5; i++) above = above.Scaled(2.0) + (above * above);
        return Math.ScaleB((1.0 + above).Value, (int)doublings);
    }
}
