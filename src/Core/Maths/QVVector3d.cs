/*
 * Carries the world's three-dimensional arithmetic, with y as height and x and z as the ground.
 * Instance methods such as Add, Scale and Normalize overwrite the struct, while operators and
 * static methods return new values. Normalized and its rule for short lengths feed ClampMagnitude,
 * Angle and QVQuaternion.FromToRotation. MoveTowards and SmoothDamp take one step per call, and
 * SmoothDamp needs the velocity it wrote handed back on the next call. The == operator forgives
 * tiny gaps, but Equals does not.
 */
using System.Globalization;

namespace TamselCore;

/// <summary>A point, direction or offset of the battle world.</summary>
public struct QVVector3d : IEquatable<QVVector3d>
{
    public const double kEpsilon = 1e-05;
    public const double equalNum = 9.999999e-11;

    /// <summary>
    /// PointAngleXZ uses this longer value and Angle the rounded one below, so merging them would
    /// change results in the late digits.
    /// </summary>
    private const double DegreesPerRadian = 57.29577951308232;
    private const double RoundedDegreesPerRadian = 57.29578;

    public double x;
    public double y;
    public double z;

    public QVVector3d(double x, double y, double z)
    {
        this.x = x;
        this.y = y;
        this.z = z;
    }

    public QVVector3d(double x, double y) : this(x, y, 0.0)
    {
    }

    public QVVector3d(QVVector3d v) : this(v.x, v.y, v.z)
    {
    }

    public static QVVector3d Zero => default;

    public static QVVector3d One => new(1.0, 1.0, 1.0);

    public static QVVector3d UnitX => new(1.0, 0.0, 0.0);

    public static QVVector3d UnitY => new(0.0, 1.0, 0.0);

    public static QVVector3d UnitZ => new(0.0, 0.0, 1.0);

    public readonly double SqrMagnitude => (x * x) + (y * y) + (z * z);

    public readonly double Magnitude => Math.Sqrt(SqrMagnitude);

    public readonly QVVector3d Normalized
    {
        get
        {
            var magnitude = Magnitude;
            // Lengths of 1e-05 or less, and NaN, give Zero.
            return magnitude > kEpsilon ? this / magnitude : Zero;
        }
    }

    public readonly QVVector3d Inversed => -this;

    public double this[int index]
    {
        readonly get => index switch
        {
            0 => x,
            1 => y,
            2 => z,
            _ => throw new IndexOutOfRangeException("Invalid Vector3 index!"),
        };
        set
        {
            switch (index)
            {
                case 0: x = value; break;
                case 1: y = value; break;
                case 2: z = value; break;
                default: throw new IndexOutOfRangeException("Invalid Vector3 index!");
            }
        }
    }

    public void Normalize() => this = Normalized;

    public void Inverse() => this = -this;

    public void Set(double newX, double newY, double newZ) => this = new QVVector3d(newX, newY, newZ);

    public void Add(QVVector3d v) => this += v;

    public void Sub(QVVector3d v) => this -= v;

    public void Mul(QVVector3d v) => this = Scale(this, v);

    public void Scale(QVVector3d scale) => this = Scale(this, scale);

    public void Scale(double v) => this *= v;

    public readonly double Dot(QVVector3d v) => Dot(this, v);

    public readonly double Distance(QVVector3d b) => Math.Sqrt(DistanceSquared(b));

    public readonly double DistanceSquared(QVVector3d b) => (this - b).SqrMagnitude;

    public static QVVector3d Lerp(QVVector3d from, QVVector3d to, double t)
    {
        // Limits t to 0 to 1, unlike the Lerp of the two-dimensional vectors, so the result stays
        // between the points.
        t = QVMath.Clamp02(t);
        return new QVVector3d(from.x + ((to.x - from.x) * t), from.y + ((to.y - from.y) * t), from.z + ((to.z - from.z) * t));
    }

    /// <summary>A critically damped step towards the target.</summary>
    public static QVVector3d SmoothDamp(QVVector3d current, QVVector3d target, ref QVVector3d currentVelocity,
        double smoothTime, double maxSpeed, double deltaTime)
    {
        // The floor keeps the division below finite when smoothTime is zero or negative.
        smoothTime = Math.Max(1e-4, smoothTime);
        var omega = 2.0 / smoothTime;
        var x = omega * deltaTime;
        // Approximates exp(-x) without calling it; for x of 0 or more the result stays between 0
        // and 1.
        var decay = 1.0 / (1.0 + x + (0.48 * x * x) + (0.235 * x * x * x));
        // Shortens the gap to smoothTime * maxSpeed, which limits the speed: 0.5 and 10 allow a
        // gap of 5. The goal then lies on the way to target instead of at it.
        var change = ClampMagnitude(current - target, smoothTime * maxSpeed);
        var goal = current - change;
        var temp = (currentVelocity + (omega * change)) * deltaTime;
        currentVelocity = (currentVelocity - (omega * temp)) * decay;
        // From rest at x 0 towards 10, with smoothTime 1, deltaTime 0.5 and maxSpeed 10, decay is
        // about 0.368, the output about 2.63 and the new velocity about 7.37.
        var output = goal + ((change + temp) * decay);
        // A positive product means the step went past target as seen from current, so it is made
        // to end exactly there.
        if (Dot(target - current, output - target) > 0.0)
        {
            output = target;
            currentVelocity = (output - target) / deltaTime;
        }
        return output;
    }

    public static QVVector3d ClampMagnitude(QVVector3d vector, double maxLength) =>
        vector.SqrMagnitude > maxLength * maxLength ? vector.Normalized * maxLength : vector;

    public static double Dot(QVVector3d lhs, QVVector3d rhs) => (lhs.x * rhs.x) + (lhs.y * rhs.y) + (lhs.z * rhs.z);

    public static QVVector3d Scale(QVVector3d a, QVVector3d b) => new(a.x * b.x, a.y * b.y, a.z * b.z);

    public static QVVector3d Cross(QVVector3d lhs, QVVector3d rhs) => new(
        (lhs.y * rhs.z) - (lhs.z * rhs.y),
        (lhs.z * rhs.x) - (lhs.x * rhs.z),
        (lhs.x * rhs.y) - (lhs.y * rhs.x));

    public static QVVector3d Project(QVVector3d vector, QVVector3d onNormal)
    {
        // Dividing by the squared length makes up for an onNormal that is not a unit vector: (3,
        // 4, 0) on (2, 0, 0) gives x as 2 * 6 / 4, so (3, 0, 0).
        var length = Dot(onNormal, onNormal);
        return length < double.Epsilon ? Zero : onNormal * Dot(vector, onNormal) / length;
    }

    /// <summary>
    /// Leaves the part of fromThat at right angles to excludeThis; a zero excludeThis takes nothing
    /// away.
    /// </summary>
    public static QVVector3d Exclude(QVVector3d excludeThis, QVVector3d fromThat) => fromThat - Project(fromThat, excludeThis);

    /// <summary>The angle between two directions in degrees.</summary>
    public static double Angle(QVVector3d from, QVVector3d to) =>
        PortableMath.Acos(QVMath.Clamp(Dot(from.Normalized, to.Normalized), -1.0, 1.0)) * RoundedDegreesPerRadian;

    public static QVVector3d Min(QVVector3d lhs, QVVector3d rhs) =>
        new(Math.Min(lhs.x, rhs.x), Math.Min(lhs.y, rhs.y), Math.Min(lhs.z, rhs.z));

    public static QVVector3d Max(QVVector3d lhs, QVVector3d rhs) =>
        new(Math.Max(lhs.x, rhs.x), Math.Max(lhs.y, rhs.y), Math.Max(lhs.z, rhs.z));

    public static QVVector3d MoveTowards(QVVector3d current, QVVector3d target, double maxDistanceDelta)
    {
        var delta = target - current;
        var distance = delta.Magnitude;
        // Returns target itself once the step covers the distance, so no rounding error is left:
        // over 10 units, a step of 3 moves 3 and a step of 12 arrives.
        return maxDistanceDelta < distance && distance != 0.0 ? current + (delta / distance * maxDistanceDelta) : target;
    }

    /// <summary>The heading on the ground from one point to another: 0 along +z, growing towards +x.</summary>
    public static double PointRadianXz(QVVector3d a, QVVector3d b) => PortableMath.Atan2(b.x - a.x, b.z - a.z);

    /// <summary>
    /// Lies between -180 and 180, so QVTransform.Direction stores it unchanged; height is ignored.
    /// </summary>
    public static double PointAngleXZ(QVVector3d a, QVVector3d b) => PointRadianXz(a, b) * DegreesPerRadian;

    public static QVVector3d operator +(QVVector3d a, QVVector3d b) => new(a.x + b.x, a.y + b.y, a.z + b.z);

    public static QVVector3d operator +(QVVector3d a, double b) => new(a.x + b, a.y + b, a.z + b);

    public static QVVector3d operator -(QVVector3d a, QVVector3d b) => new(a.x - b.x, a.y - b.y, a.z - b.z);

    public static QVVector3d operator -(QVVector3d a) => new(-a.x, -a.y, -a.z);

    public static QVVector3d operator *(QVVector3d a, double d) => new(a.x * d, a.y * d, a.z * d);

    public static QVVector3d operator *(double d, QVVector3d a) => new(a.x * d, a.y * d, a.z * d);

    public static QVVector3d operator /(QVVector3d a, double d) => new(a.x / d, a.y / d, a.z / d);

    public static bool operator ==(QVVector3d a, QVVector3d b) => (a - b).SqrMagnitude < equalNum;

    public static bool operator !=(QVVector3d a, QVVector3d b) => (a - b).SqrMagnitude >= equalNum;

    public readonly bool Equals(QVVector3d other) => x.Equals(other.x) && y.Equals(other.y) && z.Equals(other.z);

    public override readonly bool Equals(object? other) => other is QVVector3d vector && Equals(vector);

    /// <summary>
    /// The shifts make the order of the components count, so (1, 2, 0) and (2, 1, 0) hash
    /// differently.
    /// </summary>
    public override readonly int GetHashCode() => HashOf(x) ^ (HashOf(y) << 2) ^ (HashOf(z) >> 2);

    public override readonly string ToString() => ToString("F2");

    public readonly string ToString(string format)
    {
        var culture = CultureInfo.InvariantCulture;
        return $"({x.ToString(format, culture)}, {y.ToString(format, culture)}, {z.ToString(format, culture)})";
    }

    private static int HashOf(double value)
    {
        var bits = BitConverter.DoubleToInt64Bits(value);
        // Folds the upper half onto the lower one. Small whole numbers such as 1.0 have their set
        // bits only in the upper half, so a plain cast would give 0.
        return (int)bits ^ (int)(bits >> 32);
    }
}
