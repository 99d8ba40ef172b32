/*
 * Represents a turn as x, y, z, w and builds it from an angle, two directions, three axes or a
 * matrix. The last two share one path: FromTrace when the diagonal sum is positive, otherwise
 * FromLargest on the biggest component, which avoids dividing by a small number. Multiplying by a
 * vector turns it. Turning, the angles and the axes assume unit length without checking it;
 * Normalised restores it after scaling or adding. Methods such as Mul overwrite the struct, while
 * operators return new values.
 */
namespace TamselCore;

/// <summary>A rotation of <see cref="QVVector3d"/>.</summary>
public struct QVQuaternion : IEquatable<QVQuaternion>
{
    public const double equalNum = 9.999999e-11;
    public const double DZero = 1e-15;

    private const double NearlyOpposite = -0.999999999999999;
    private const double NearlyEqual = 0.99999;

    public double x;
    public double y;
    public double z;
    public double w;

    public QVQuaternion(double x, double y, double z, double w)
    {
        this.x = x;
        this.y = y;
        this.z = z;
        this.w = w;
    }

    public static QVQuaternion Identity => new(0.0, 0.0, 0.0, 1.0);

    public static QVQuaternion Zero => default;

    public readonly double SqrMagnitude => Dot(this);

    public readonly double Magnitude => Math.Sqrt(SqrMagnitude);

    public readonly QVQuaternion Conjugated => new(-x, -y, -z, w);

    public readonly QVQuaternion Inversed
    {
        get
        {
            var length = SqrMagnitude;
            // Scaling by the inverse squared length makes this right for lengths other than 1 too:
            // (0, 0, 0, 2) gives (0, 0, 0, 0.5). Zero has no inverse and stays Zero.
            return length == 0.0 ? Zero : (this * (1.0 / length)).Conjugated;
        }
    }

    public readonly QVQuaternion Normalised
    {
        get
        {
            var length = SqrMagnitude;
            return length == 0.0 ? this : this * (1.0 / Math.Sqrt(length));
        }
    }

    public readonly double Roll =>
        PortableMath.Atan2((2 * z * w) + (2 * y * x), 1.0 - ((2 * y * y) + (2 * z * z)));

    public readonly double Pitch =>
        PortableMath.Atan2((2 * x * w) + (2 * z * y), 1.0 - ((2 * x * x) + (2 * z * z)));

    /// <summary>
    /// The heading of AxisZ on the ground in radians, from its x and z parts: 0 along +z, growing
    /// towards +x.
    /// </summary>
    public readonly double Yaw =>
        PortableMath.Atan2((2 * x * z) + (2 * y * w), 1.0 - ((2 * x * x) + (2 * y * y)));

    public readonly QVVector3d AxisX =>
        new(1.0 - ((2 * y * y) + (2 * z * z)), (2 * z * w) + (2 * y * x), (2 * z * x) - (2 * y * w));

    public readonly QVVector3d AxisY =>
        new((2 * y * x) - (2 * z * w), 1.0 - ((2 * x * x) + (2 * z * z)), (2 * z * y) + (2 * x * w));

    public readonly QVVector3d AxisZ =>
        new((2 * z * x) + (2 * y * w), (2 * z * y) - (2 * x * w), 1.0 - ((2 * x * x) + (2 * y * y)));

    public readonly double Dot(QVQuaternion q) => (w * q.w) + (x * q.x) + (y * q.y) + (z * q.z);

    public void Scale(double value) => this *= value;

    public void Set(double newX, double newY, double newZ, double newW) => this = new QVQuaternion(newX, newY, newZ, newW);

    public void Conjugate() => this = Conjugated;

    public void Inverse()
    {
        if (SqrMagnitude != 0.0) this = Inversed;
    }

    public void Normalise() => this = Normalised;

    public void Mul(QVQuaternion q) => this *= q;

    /// <summary>The rotation about a unit axis.</summary>
    public static QVQuaternion FromAngleAxis(QVVector3d axis, double radAngle)
    {
        // A quaternion holds half the angle, because turning a vector applies it twice. The axis
        // is not normalised here, so a longer one would distort the result.
        var half = radAngle * 0.5;
        var sin = PortableMath.Sin(half);
        return new QVQuaternion(axis.x * sin, axis.y * sin, axis.z * sin, PortableMath.Cos(half));
    }

    /// <summary>The shortest rotation that takes one direction to another.</summary>
    public static QVQuaternion FromToRotation(QVVector3d from, QVVector3d to)
    {
        // A direction too short to normalise becomes Zero; then dot is 0, the cross product is
        // zero and the result ends up as Identity.
        var start = from.Normalized;
        var end = to.Normalized;
        var dot = QVVector3d.Dot(start, end);
        if (1.0 - dot <= DZero) return Identity;
        // Opposite directions have no usable cross product and would bring s close to 0, so a half
        // turn about a perpendicular axis is used.
        if (dot < NearlyOpposite)
        {
            var axis = QVVector3d.Cross(QVVector3d.UnitX, from);
            if (axis == QVVector3d.Zero) axis = QVVector3d.Cross(from, QVVector3d.UnitY);
            return FromAngleAxis(axis.Normalized, Math.PI);
        }
        // s is twice the cosine of the half angle. From +x to +y, dot is 0, s about 1.414 and the
        // result about (0, 0, 0.707, 0.707).
        var s = Math.Sqrt((dot + 1.0) * 2.0);
        var cross = QVVector3d.Cross(start, end);
        return new QVQuaternion(1.0 / s * cross.x, 1.0 / s * cross.y, 1.0 / s * cross.z, s * 0.5).Normalised;
    }

    /// <summary>The rotation whose matrix has the three axes as its columns.</summary>
    public static QVQuaternion FromAxes(QVVector3d xaxis, QVVector3d yaxis, QVVector3d zaxis)
    {
        var trace = xaxis.x + yaxis.y + zaxis.z;
        if (trace > DZero) return FromTrace(trace, yaxis.z - zaxis.y, zaxis.x - xaxis.z, xaxis.y - yaxis.x);
        ReadOnlySpan<QVVector3d> columns = [xaxis, yaxis, zaxis];
        var i = yaxis.y > xaxis.x ? 1 : 0;
        i = zaxis.z > columns[i][i] ? 2 : i;
        var j = (i + 1) % 3;
        var k = (j + 1) % 3;
        return FromLargest(i, Math.Sqrt(columns[i][i] - columns[j][j] - columns[k][k] + 1.0),
            columns[j][k] - columns[k][j], columns[i][j] + columns[j][i], columns[i][k] + columns[k][i]);
    }

    /// <summary>The rotation of the upper left block of a matrix.</summary>
    public static QVQuaternion FromRotationMatrix(QVMatrix4X4 src)
    {
        var trace = src.m00 + src.m11 + src.m22;
        if (trace > DZero) return FromTrace(trace, src.m21 - src.m12, src.m02 - src.m20, src.m10 - src.m01);
        var i = src.m11 > src.m00 ? 1 : 0;
        i = src.m22 > src[i, i] ? 2 : i;
        var j = (i + 1) % 3;
        var k = (j + 1) % 3;
        return FromLargest(i, Math.Sqrt(src[i, i] + 1.0 - src[j, j] - src[k, k]),
            src[k, j] - src[j, k], src[j, i] + src[i, j], src[k, i] + src[i, k]);
    }

    public static QVQuaternion Lerp(QVQuaternion from, QVQuaternion to, double frac, bool isShortest)
    {
        // A quaternion and its negative are the same rotation, so flipping the sign only makes the
        // blend take the shorter arc.
        if (isShortest && from.Dot(to) < DZero) to = Zero - to;
        return (from + ((to - from) * frac)).Normalised;
    }

    public static QVQuaternion Slerp(QVQuaternion from, QVQuaternion to, double frac, bool isShortest)
    {
        var cos = from.Dot(to);
        if (isShortest && cos < 0.0)
        {
            to = -to;
            cos = -cos;
        }
        // Nearly parallel inputs would divide by a sine close to 0, so they get a normalised
        // linear blend instead.
        if (Math.Abs(cos) >= NearlyEqual) return ((from * (1.0 - frac)) + (to * frac)).Normalised;
        var sin = Math.Sqrt(1.0 - (cos * cos));
        var angle = PortableMath.Atan2(sin, cos);
        var scale = 1.0 / sin;
        // The weights keep the turning speed even: at cos 0 and frac 0.5 both are about 0.707.
        // Unit inputs give a unit result, up to rounding, so it is not normalised again.
        return (from * (scale * PortableMath.Sin((1.0 - frac) * angle))) + (to * (scale * PortableMath.Sin(angle * frac)));
    }

    public static QVQuaternion operator +(QVQuaternion a, QVQuaternion b) => new(a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w);

    public static QVQuaternion operator -(QVQuaternion a, QVQuaternion b) => new(a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w);

    public static QVQuaternion operator -(QVQuaternion q) => new(-q.x, -q.y, -q.z, -q.w);

    /// <summary>
    /// Order matters: p * q turns by q first and then by p.
    /// </summary>
    public static QVQuaternion operator *(QVQuaternion p, QVQuaternion q) => new(
        (p.x * q.w) + (p.w * q.x) + (p.y * q.z) - (p.z * q.y),
        (p.y * q.w) + (p.w * q.y) + (p.z * q.x) - (p.x * q.z),
        (p.z * q.w) + (p.w * q.z) + (p.x * q.y) - (p.y * q.x),
        (p.w * q.w) - (p.x * q.x) - (p.y * q.y) - (p.z * q.z));

    public static QVQuaternion operator *(QVQuaternion q, double value) => new(q.x * value, q.y * value, q.z * value, q.w * value);

    public static QVQuaternion operator *(double value, QVQuaternion q) => q * value;

    public static QVVector3d operator *(QVQuaternion q, QVVector3d v)
    {
        // For a unit q, two cross products replace the full product of q, v and the conjugate. A
        // quarter turn about y takes +z to +x: (0, 0, 1) plus (1, 0, 0) plus (0, 0, -1).
        var axis = new QVVector3d(q.x, q.y, q.z);
        var side = QVVector3d.Cross(axis, v);
        var back = QVVector3d.Cross(axis, side);
        return v + (side * (q.w + q.w)) + (back * 2.0);
    }

    /// <summary>
    /// Compares components, not rotations, so a quaternion and its negative differ although they
    /// turn alike.
    /// </summary>
    public static bool operator ==(QVQuaternion a, QVQuaternion b) => (a - b).SqrMagnitude < equalNum;

    public static bool operator !=(QVQuaternion a, QVQuaternion b) => (a - b).SqrMagnitude >= equalNum;

    public readonly bool Equals(QVQuaternion other) => x == other.x && y == other.y && z == other.z && w == other.w;

    public override readonly bool Equals(object? obj) => obj is QVQuaternion quaternion && Equals(quaternion);

    public override readonly int GetHashCode() => HashCode.Combine(x, y, z, w);

    private static QVQuaternion FromTrace(double trace, double x, double y, double z)
    {
        // For a unit quaternion the trace is 4ww - 1, so root is 2w and scale is 1 / (4w). The
        // differences passed in are 4xw, 4yw and 4zw, which scale reduces to x, y and z.
        var root = Math.Sqrt(trace + 1.0);
        var scale = 0.5 / root;
        return new QVQuaternion(scale * x, scale * y, scale * z, root * 0.5);
    }

    /// <summary>Builds on component i, the largest one; the other two follow it in the order x, y, z, x.</summary>
    private static QVQuaternion FromLargest(int i, double root, double w, double next, double last)
    {
        var scale = 0.5 / root;
        // The sums passed in are four times own times a neighbour, so scale leaves the neighbour
        // alone. With i at 1, own is y, next yields z and last yields x.
        var (own, second, third) = (root * 0.5, scale * next, scale * last);
        return i switch
        {
            0 => new QVQuaternion(own, second, third, scale * w),
            1 => new QVQuaternion(third, own, second, scale * w),
            _ => new QVQuaternion(second, third, own, scale * w),
        };
    }
}
