using System.Numerics;

namespace TamselCore;

/// <summary>The way between the library's vectors and the engine's. The y of a ground point is the engine's z.</summary>
public static partial class QVUtils
{
    public static Vector3 ToVector3U(QVVector3f v) => new(v.x, v.y, v.z);

    public static Vector3 ToVector3U(QVVector3d v) => new((float)v.x, (float)v.y, (float)v.z);

    public static Vector3 ToVector3U(QVVector2f v, float y) => new(v.x, y, v.y);

    public static Vector3 ToVector3U(QVVector2d v, double y) => new((float)v.x, (float)y, (float)v.y);

    public static QVVector2f ToVector2f(Vector3 e) => new(e.X, e.Z);

    public static QVVector2d ToVector2d(Vector3 e) => new(e.X, e.Z);

    public static QVVector3f ToVector3f(Vector3 e) => new(e.X, e.Y, e.Z);

    public static QVVector3d ToVector3d(Vector3 e) => new(e.X, e.Y, e.Z);

    public static Vector2 ToVector2U(QVVector2f v) => new(v.x, v.y);

    public static Vector2 ToVector2U(QVVector2d v) => new((float)v.x, (float)v.y);

    public static bool EquelEpsilon(Vector3 src, Vector3 dst, float epsilon = Epsilon) =>
        FloatEquel(src.X, dst.X, epsilon) && FloatEquel(src.Y, dst.Y, epsilon) && FloatEquel(src.Z, dst.Z, epsilon);
}
