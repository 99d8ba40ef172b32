/*
 * Holds three floats as a mutable value type with vector arithmetic, interpolation and comparison.
 * The static methods and operators build new vectors; instance methods such as Normalize and Add
 * obtain their result that way and then overwrite this vector. Two notions of equality stand side
 * by side: == and != allow a small distance, whereas Equals and GetHashCode go by the single
 * components, as hashed collections need. Normalized, Project and MoveTowards each guard their
 * division against a zero length.
 */
using System.Globalization;

namespace TamselCore;

/// <summary>The single-precision twin of <see cref="QVVector3d"/>.</summary>
public struct QVVector3f : IEquatable<QVVector3f>
{
    /// <summary>
    /// A length, not a square: Normalized treats vectors no longer than this as having no
    /// direction.
    /// </summary>
    public const float kEpsilon = 1e-05f;
    /// <summary>
    /// A squared distance, compared with SqrMagnitude to spare a root; it corresponds to a distance
    /// of about 0.00001.
    /// </summary>
    public const float equalNum = 9.999999e-11f;

    /// <summary>
    /// The literal is a float widened to double, so it keeps the float's rounding. Writing it as a
    /// double literal would shift the last bits of Angle.
    /// </summary>
    private const double DegreesPerRadian = 57.29578f;

    public float x;
    public float y;
    public float z;

    public QVVector3f(float x, float y, float z)
    {
        this.x = x;
        this.y = y;
        this.z = z;
    }

    public QVVector3f(float x, float y) : this(x, y, 0f)
    {
    }

    public static QVVector3f Zero => default;

    public static QVVector3f One => new(1f, 1f, 1f);

    public static QVVector3f UnitX => new(1f, 0f, 0f);

    public static QVVector3f UnitY => new(0f, 1f, 0f);

    public static QVVector3f UnitZ => new(0f, 0f, 1f);

    public readonly float SqrMagnitude => (x * x) + (y * y) + (z * z);

    public readonly float Magnitude => MathF.Sqrt(SqrMagnitude);

    public readonly QVVector3f Normalized
    {
        get
        {
            // Without the limit a zero vector would be divided by zero and give NaN in each
            // component.
            var magnitude = Magnitude;
            return magnitude > kEpsilon ? this / magnitude : Zero;
        }
    }

    public readonly QVVector3f Inversed => -this;

    public float this[int index]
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

    /// <summary>
    /// Overwrites the whole struct, as the methods below do. Called on a readonly field or on a
    /// property's result, it changes a temporary copy and the change is lost.
    /// </summary>
    public void Normalize() => this = Normalized;

    public void Inverse() => this = -this;

    public void Set(float newX, float newY, float newZ) => this = new QVVector3f(newX, newY, newZ);

    public void Add(QVVector3f v) => this += v;

    public void Sub(QVVector3f v) => this -= v;

    /// <summary>
    /// Multiplies component by component: (1, 2, 3) by (2, 2, 2) gives (2, 4, 6). For the other
    /// products see Dot and Cross.
    /// </summary>
    public void Mul(QVVector3f v) => this = Scale(this, v);

    public void Scale(QVVector3f scale) => this = Scale(this, scale);

    public readonly float Dot(QVVector3f rhs) => Dot(this, rhs);

    public static QVVector3f Lerp(QVVector3f from, QVVector3f to, float t)
    {
        t = QVMath.Clamp01(t);
        return new QVVector3f(from.x + ((to.x - from.x) * t), from.y + ((to.y - from.y) * t), from.z + ((to.z - from.z) * t));
    }

    /// <summary>A critically damped step towards the target.</summary>
    public static QVVector3f SmoothDamp(QVVector3f current, QVVector3f target, ref QVVector3f currentVelocity,
        float smoothTime, float maxSpeed, float deltaTime)
    {
        // The floor keeps omega finite when the caller passes zero or a negative time.
        smoothTime = Math.Max(1e-4f, smoothTime);
        var omega = 2f / smoothTime;
        var x = omega * deltaTime;
        // Approximates exp(-x) without calling it. With smoothTime 1 and deltaTime 0.5, omega is
        // 2, x is 1 and decay is 1 / 2.715, about 0.368.
        var decay = 1f / (1f + x + (0.48f * x * x) + (0.235f * x * x * x));
        // Limiting the remaining way limits the speed; goal then replaces the target for this step
        // when the target is too far off.
        var change = ClampMagnitude(current - target, smoothTime * maxSpeed);
        var goal = current - change;
        var temp = (currentVelocity + (omega * change)) * deltaTime;
        // The caller must hand the same velocity variable back on the next step, since the
        // motion's state lives there.
        currentVelocity = (currentVelocity - (omega * temp)) * decay;
        var output = goal + ((change + temp) * decay);
        // A positive product means that the step has passed the target. The output is set to the
        // target first, so the difference divided by deltaTime is zero and the motion stops there.
        if (Dot(target - current, output - target) > 0f)
        {
            output = target;
            currentVelocity = (output - target) / deltaTime;
        }
        return output;
    }

    /// <summary>
    /// Comparing squares avoids a root for vectors that are already short enough, which come back
    /// unchanged.
    /// </summary>
    public static QVVector3f ClampMagnitude(QVVector3f vector, float maxLength) =>
        vector.SqrMagnitude > maxLength * maxLength ? vector.Normalized * maxLength : vector;

    public static float Dot(QVVector3f lhs, QVVector3f rhs) => (lhs.x * rhs.x) + (lhs.y * rhs.y) + (lhs.z * rhs.z);

    public static float Distance(QVVector3f a, QVVector3f b) => (a - b).Magnitude;

    public static QVVector3f Scale(QVVector3f a, QVVector3f b) => new(a.x * b.x, a.y * b.y, a.z * b.z);

    public static QVVector3f Cross(QVVector3f lhs, QVVector3f rhs) => new(
        (lhs.y * rhs.z) - (lhs.z * rhs.y),
        (lhs.z * rhs.x) - (lhs.x * rhs.z),
        (lhs.x * rhs.y) - (lhs.y * rhs.x));

    public static QVVector3f Project(QVVector3f vector, QVVector3f onNormal)
    {
        // This is the squared length, so onNormal need not be a unit vector. Projecting (3, 4, 0)
        // onto (2, 0, 0) gives (2, 0, 0) * 6 / 4 = (3, 0, 0).
        var length = Dot(onNormal, onNormal);
        return length < float.Epsilon ? Zero : onNormal * Dot(vector, onNormal) / length;
    }

    /// <summary>
    /// The first argument is the direction to remove: excluding (2, 0, 0) from (3, 4, 0) leaves (0,
    /// 4, 0).
    /// </summary>
    public static QVVector3f Exclude(QVVector3f excludeThis, QVVector3f fromThat) => fromThat - Project(fromThat, excludeThis);

    /// <summary>The angle between two directions in degrees.</summary>
    public static float Angle(QVVector3f from, QVVector3f to) =>
        (float)(PortableMath.Acos(QVMath.Clamp(Dot(from.Normalized, to.Normalized), -1f, 1f)) * DegreesPerRadian);

    public static QVVector3f Min(QVVector3f lhs, QVVector3f rhs) =>
        new(Math.Min(lhs.x, rhs.x), Math.Min(lhs.y, rhs.y), Math.Min(lhs.z, rhs.z));

    public static QVVector3f Max(QVVector3f lhs, QVVector3f rhs) =>
        new(Math.Max(lhs.x, rhs.x), Math.Max(lhs.y, rhs.y), Math.Max(lhs.z, rhs.z));

    public static QVVector3f MoveTowards(QVVector3f current, QVVector3f target, float maxDistanceDelta)
    {
        var delta = target - current;
        var distance = delta.Magnitude;
        // Answers the target itself once it is within reach, so repeated calls end exactly there.
        // The test for zero matters when maxDistanceDelta is negative and both points coincide.
        return maxDistanceDelta < distance && distance != 0f ? current + (delta / distance * maxDistanceDelta) : target;
    }

    public static QVVector3f operator +(QVVector3f a, QVVector3f b) => new(a.x + b.x, a.y + b.y, a.z + b.z);

    public static QVVector3f operator +(QVVector3f a, float b) => new(a.x + b, a.y + b, a.z + b);

    public static QVVector3f operator -(QVVector3f a, QVVector3f b) => new(a.x - b.x, a.y - b.y, a.z - b.z);

    public static QVVector3f operator -(QVVector3f a) => new(-a.x, -a.y, -a.z);

    public static QVVector3f operator *(QVVector3f a, float d) => new(a.x * d, a.y * d, a.z * d);

    public static QVVector3f operator *(float d, QVVector3f a) => new(a.x * d, a.y * d, a.z * d);

    public static QVVector3f operator /(QVVector3f a, float d) => new(a.x / d, a.y / d, a.z / d);

    /// <summary>
    /// Nearness is not transitive: a may equal b and b equal c while a and c differ. Do not mix
    /// this operator with hashed lookups, which go by Equals.
    /// </summary>
    public static bool operator ==(QVVector3f a, QVVector3f b) => (a - b).SqrMagnitude < equalNum;

    public static bool operator !=(QVVector3f a, QVVector3f b) => (a - b).SqrMagnitude >= equalNum;

    public readonly bool Equals(QVVector3f other) => x.Equals(other.x) && y.Equals(other.y) && z.Equals(other.z);

    public override readonly bool Equals(object? other) => other is QVVector3f vector && Equals(vector);

    /// <summary>
    /// The shifts make the order of the components count. Vectors that are merely near each other
    /// may have different hashes.
    /// </summary>
    public override readonly int GetHashCode() => HashOf(x) ^ (HashOf(y) << 2) ^ (HashOf(z) >> 2);

    public override readonly string ToString() => ToString("F2");

    public readonly string ToString(string format)
    {
        var culture = CultureInfo.InvariantCulture;
        return $"({x.ToString(format, culture)}, {y.ToString(format, culture)}, {z.ToString(format, culture)})";
    }

    /// <summary>
    /// 0 and -0 are equal as floats but differ in their bits, so both must map to one hash.
    /// </summary>
    private static int HashOf(float value) => value == 0f ? 0 : BitConverter.SingleToInt32Bits(value);
}
