namespace Game.App.Helpers;

/// <summary>
/// Ranges, ways between angles, and directions in the plane: on the ground from forward (+z) towards +x, on the screen from
/// +y towards +x.
/// </summary>
public static class MathEx
{
    private const float DegreesPerRadian = 57.295776f;
    private const float QuarterTurn = 1.5707963f;
    private const float Epsilon = 8 * float.Epsilon;
    private const double EpsilonDouble = 1.121039e-44;

    public static int Clamp(int v, int min, int max) => v < min ? min : v > max ? max : v;
    public static float Clamp(float v, float min, float max) => v < min ? min : v > max ? max : v;
    public static double Clamp(double v, double min, double max) => v < min ? min : v > max ? max : v;

    public static float Clamp01(float v) => Clamp(v, 0, 1);
    public static double Clamp01(double v) => Clamp(v, 0, 1);

    public static float Lerp(float from, float to, float t) => (to - from) * Clamp01(t) + from;
    public static double Lerp(double from, double to, double t) => (to - from) * Clamp01(t) + from;

    public static float Repeat(float t, float length) => t - MathF.Floor(t / length) * length;
    public static double Repeat(double t, double length) => t - Math.Floor(t / length) * length;

    /// <summary>The short way round, in degrees.</summary>
    public static float LerpAngle(float a, float b, float t)
    {
        var way = Repeat(b - a, 360);
        return a + (way > 180 ? way - 360 : way) * Clamp01(t);
    }

    public static double LerpAngle(double a, double b, double t)
    {
        var way = Repeat(b - a, 360);
        return a + (way > 180 ? way - 360 : way) * Clamp01(t);
    }

    public static float Distance(float a, float b) => Math.Abs(a - b);
    public static double Distance(double a, double b) => Math.Abs(a - b);

    /// <summary>-1 below, 0 inside, 1 above.</summary>
    public static int IsRange(float value, float min, float max) => value < min ? -1 : value > max ? 1 : 0;
    public static int IsRange(double value, double min, double max) => value < min ? -1 : value > max ? 1 : 0;

    public static float Max(float a, float b) => a <= b ? b : a;
    public static double Max(double a, double b) => a <= b ? b : a;

    public static float Min(float a, float b) => a <= b ? a : b;
    public static double Min(double a, double b) => a <= b ? a : b;

    public static bool Approximately(float a, float b) => Math.Abs(b - a) < Max(Max(Math.Abs(a), Math.Abs(b)) * 0.000001f, Epsilon);
    public static bool Approximately(double a, double b) => Math.Abs(b - a) < Max(Max(Math.Abs(a), Math.Abs(b)) * 0.000001, EpsilonDouble);

    public static float Distance(Vector3 a, Vector3 b) => Vector3.Distance(a, b);

    public static float RadianXZ(Vector3 a, Vector3 b) => MathF.Atan2(b.X - a.X, b.Z - a.Z);

    public static float AngleXZ(Vector3 a, Vector3 b) => RadianXZ(a, b) * DegreesPerRadian;

    public static float RadianXY(Vector2 a, Vector2 b) => MathF.Atan2(b.X - a.X, b.Y - a.Y);

    public static float AngleXY(Vector2 a, Vector2 b) => RadianXY(a, b) * DegreesPerRadian;

    /// <summary>From +x towards +y, as in mathematics.</summary>
    public static float RadianUni(Vector2 a, Vector2 b) => QuarterTurn - RadianXY(a, b);

    /// <summary>The way back from <see cref="RadianUni"/>.</summary>
    public static Vector2 ForwardXY(float dis, float radian) => new(MathF.Cos(radian) * dis, MathF.Sin(radian) * dis);

    /// <summary>The way back from <see cref="RadianXZ"/>.</summary>
    public static Vector3 ForwardXZ(float dis, float radian) => new(MathF.Sin(radian) * dis, 0, MathF.Cos(radian) * dis);
}
