namespace TamselCore;

/// <summary>Clamps, interpolations, and the way between world points and the ground plane.</summary>
public static class QVMath
{
    public static double Clamp(double v, double min, double max) => v < min ? min : v > max ? max : v;

    public static int Clamp(int v, int min, int max) => v < min ? min : v > max ? max : v;

    public static float Clamp(float v, float min, float max) => v < min ? min : v > max ? max : v;

    public static float Clamp01(float v) => v < 0f ? 0f : Math.Min(v, 1f);

    /// <summary>The double form of <see cref="Clamp01"/>.</summary>
    public static double Clamp02(double v) => v < 0.0 ? 0.0 : v > 1.0 ? 1.0 : v;

    public static float Lerp(float from, float to, float t) => ((to - from) * Clamp01(t)) + from;

    public static float Repeat(float t, float length) => t - (MathF.Floor(t / length) * length);

    /// <summary>Turns from one angle to another the shorter way round, in degrees; the result is not wrapped.</summary>
    public static float LerpAngle(float a, float b, float t)
    {
        var difference = Repeat(b - a, 360f);
        if (difference > 180f) difference -= 360f;
        return (Clamp01(t) * difference) + a;
    }

    public static float Distance(float a, float b) => Math.Abs(a - b);

    public static float Ln(float a) => (float)PortableMath.Log(a);

    public static double Ln(double a) => PortableMath.Log(a);

    public static bool IsRange(float value, float min, float max) => !(value < min || value > max);

    public static QVVector2d ToVector2(QVVector3d v) => new(v.x, v.z);

    public static QVVector2f ToVector2(QVVector3f v) => new(v.x, v.z);

    public static QVVector3d ToVector3(QVVector2d v, double y) => new(v.x, y, v.y);

    public static QVVector3f ToVector3(QVVector2f v, float y) => new(v.x, y, v.y);
}
