// The battle compares doubles only through these, so that values computed along two paths compare alike. Which one a rule
// takes is part of the replay: GreaterEqual is not the exact opposite of Less.
public static partial class BattleUtils
{
    private const double Tolerance = BattleDef.MinValue;
    private const double SingleTolerance = 1e-5;

    public static bool Greater(double a, double b) => a - b >= Tolerance;

    public static bool GreaterEqual(double a, double b) => a - b > -Tolerance;

    public static bool Less(double a, double b) => a - b < -Tolerance;

    public static bool LessEqual(double a, double b) => a - b < Tolerance;

    public static bool EqualDouble(double a, double b) => a - b is > -Tolerance and < Tolerance;

    public static bool NotEqual(double a, double b) => !EqualDouble(a, b);

    public static double Max(double a, double b) => Greater(a, b) ? a : b;

    public static double Min(double a, double b) => Less(a, b) ? a : b;

    /// <summary>Exact, unlike the others; the lower bound is tested first.</summary>
    public static double Clamp(double value, double min, double max) => value < min ? min : value > max ? max : value;

    public static int Compare(float t, float r) => CompareC(t, r) ? 0 : CompareA(t, r) ? 1 : -1;

    public static bool CompareA(float t, float r) => (double)(t - r) > SingleTolerance;

    public static bool CompareB(float t, float r) => (double)(t - r) < -SingleTolerance;

    public static bool CompareC(float t, float r) => Math.Abs((double)(t - r)) <= SingleTolerance;
}
