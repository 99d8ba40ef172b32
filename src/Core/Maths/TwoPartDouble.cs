/*
 * Does arithmetic and square roots beyond the precision of a double. Sum and Product return a
 * rounded result together with its rounding error, and the operators carry these errors along in
 * Low. QuickSum then renormalizes the pair, so that High is the rounded value and Low a small
 * remainder.
 */
namespace TamselCore;

/// <summary>
/// A number carried as the unevaluated sum of two doubles, good for about 106 bits. Every step is a plain
/// rounded double operation, so it gives the same bits on every machine.
/// </summary>
internal readonly struct TwoPartDouble(double high, double low)
{
    /// <summary>
    /// 2^27 + 1, which lets Split cut a 53-bit mantissa into two short halves.
    /// </summary>
    private const double Splitter = 134217729.0;

    public readonly double High = high;
    public readonly double Low = low;

    public double Value => High + Low;

    public static implicit operator TwoPartDouble(double value) => new(value, 0.0);

    public static TwoPartDouble operator -(TwoPartDouble a) => new(-a.High, -a.Low);

    public static TwoPartDouble operator +(TwoPartDouble a, TwoPartDouble b)
    {
        var high = Sum(a.High, b.High);
        var low = Sum(a.Low, b.Low);
        var first = QuickSum(high.High, high.Low + low.High);
        return QuickSum(first.High, first.Low + low.Low);
    }

    public static TwoPartDouble operator -(TwoPartDouble a, TwoPartDouble b) => a + -b;

    public static TwoPartDouble operator *(TwoPartDouble a, TwoPartDouble b)
    {
        var product = Product(a.High, b.High);
        return QuickSum(product.High, product.Low + ((a.High * b.Low) + (a.Low * b.High)));
    }

    public static TwoPartDouble operator /(TwoPartDouble a, TwoPartDouble b)
    {
        var first = a.High / b.High;
        // Each round divides what the previous quotient left over, so the three quotients add up
        // to the precision of the pair.
        var rest = a - (b * first);
        var second = rest.High / b.High;
        rest -= b * second;
        return QuickSum(first, second) + (rest.High / b.High);
    }

    /// <summary>
    /// The factor must be a power of two; any other would round both parts.
    /// </summary>
    public TwoPartDouble Scaled(double powerOfTwo) => new(High * powerOfTwo, Low * powerOfTwo);

    public static TwoPartDouble Sqrt(TwoPartDouble value)
    {
        if (value.High <= 0.0) return 0.0;
        var root = Math.Sqrt(value.High);
        var rest = value - Product(root, root);
        // One Newton step: the remaining error divided by twice the root corrects the rounded
        // root.
        return QuickSum(root, rest.High / (2.0 * root));
    }

    /// <summary>The exact sum of two doubles.</summary>
    public static TwoPartDouble Sum(double a, double b)
    {
        var sum = a + b;
        var part = sum - a;
        // Algebraically this is zero; in rounded arithmetic it is the lost part, so it must not be
        // simplified. For 1e16 and 1 the sum stays 1e16 and this yields 1.
        return new TwoPartDouble(sum, (a - (sum - part)) + (b - part));
    }

    /// <summary>The exact product of two doubles whose size is below 2^996.</summary>
    public static TwoPartDouble Product(double a, double b)
    {
        var product = a * b;
        var (aHigh, aLow) = Split(a);
        var (bHigh, bLow) = Split(b);
        return new TwoPartDouble(product, (((aHigh * bHigh) - product) + (aHigh * bLow) + (aLow * bHigh)) + (aLow * bLow));
    }

    /// <summary>
    /// Cheaper than Sum, but exact only if the first argument is at least as large in size as the
    /// second.
    /// </summary>
    private static TwoPartDouble QuickSum(double large, double small)
    {
        var sum = large + small;
        return new TwoPartDouble(sum, small - (sum - large));
    }

    private static (double High, double Low) Split(double value)
    {
        var scaled = Splitter * value;
        var high = scaled - (scaled - value);
        return (high, value - high);
    }
}
