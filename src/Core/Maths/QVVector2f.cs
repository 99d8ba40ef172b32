/*
 * Repeats the ground-plane arithmetic in floats, where the smaller range and precision matter.
 * Squares are formed in float, so lengths and distances become infinite once a component or gap
 * passes about 1.8e19. Trigonometry goes through PortableMath and is narrowed to float afterwards.
 * As in the double form, methods like Add change the struct itself, operators return new values,
 * and == is tolerant where Equals is exact.
 */
using System.Globalization;

namespace TamselCore;

/// <summary>The single-precision twin of <see cref="QVVector2d"/>.</summary>
public struct QVVector2f : IEquatable<QVVector2f>
{
    public const double kEpsilon = 1e-05;
    public const double equalNum = 9.999999e-11;

    public float x;
    public float y;

    public QVVector2f(float x, float y)
    {
        this.x = x;
        this.y = y;
    }

    public QVVector2f(QVVector2f vec2) : this(vec2.x, vec2.y)
    {
    }

    public static QVVector2f Zero => default;

    public static QVVector2f One => new(1f, 1f);

    public static QVVector2f UnitX => new(1f, 0f);

    public static QVVector2f UnitY => new(0f, 1f);

    /// <summary>
    /// Its squared length overflows to infinity, so Normalized divides by infinity and gives zeros.
    /// </summary>
    public static QVVector2f Max => new(float.MaxValue, float.MaxValue);

    public readonly float SqrMagnitude => (x * x) + (y * y);

    public readonly float Magnitude => MathF.Sqrt(SqrMagnitude);

    public readonly QVVector2f Normalized
    {
        get
        {
            var magnitude = Magnitude;
            // The limit is cast to float so that the comparison stays in single precision; a
            // length at or below it gives Zero instead of a division.
            return magnitude > (float)kEpsilon ? this / magnitude : Zero;
        }
    }

    public readonly QVVector2f Inversed => -this;

    public void Normalize() => this = Normalized;

    public void Inverse() => this = -this;

    public void Set(float newX, float newY) => this = new QVVector2f(newX, newY);

    public void Add(QVVector2f a) => this += a;

    public void Add(float _x, float _y) => this += new QVVector2f(_x, _y);

    public void Sub(QVVector2f a) => this -= a;

    public void Sub(float _x, float _y) => this -= new QVVector2f(_x, _y);

    public void Mul(float _x, float _y) => this = new QVVector2f(x * _x, y * _y);

    public readonly float Dot(QVVector2f v) => (x * v.x) + (y * v.y);

    public readonly float Distance(QVVector2f b) => MathF.Sqrt(DistanceSquared(b));

    public readonly float DistanceSquared(QVVector2f b) => (this - b).SqrMagnitude;

    /// <summary>Moves along an angle in radians, from +x towards +y.</summary>
    public void MoveForward(float angle, float speed)
    {
        // The cosine is narrowed to float before the product, so moving the cast to the whole
        // product can alter the last digits.
        x += (float)PortableMath.Cos(angle) * speed;
        y += (float)PortableMath.Sin(angle) * speed;
    }

    /// <summary>The direction from here to b in degrees: 0 along +x, 90 along +y.</summary>
    public readonly float Angle(QVVector2f b) => (float)PortableMath.Atan2(b.y - y, b.x - x) * 180f / MathF.PI;

    /// <summary>
    /// Does not clamp t: from x 0 to x 10, a t of 1.5 gives 15. Rounding can leave the result
    /// slightly off the end point even at a t of 1.
    /// </summary>
    public static QVVector2f Lerp(QVVector2f from, QVVector2f to, float t) =>
        new(from.x + ((to.x - from.x) * t), from.y + ((to.y - from.y) * t));

    public static float Distance(QVVector2f a, QVVector2f b) => a.Distance(b);

    public static float Angle(QVVector2f from, QVVector2f to) => from.Angle(to);

    public static QVVector2f operator +(QVVector2f a, QVVector2f b) => new(a.x + b.x, a.y + b.y);

    public static QVVector2f operator +(QVVector2f a, float[] b) => new(a.x + b[0], a.y + b[1]);

    public static QVVector2f operator -(QVVector2f a, QVVector2f b) => new(a.x - b.x, a.y - b.y);

    public static QVVector2f operator -(QVVector2f a, float[] b) => new(a.x - b[0], a.y - b[1]);

    public static QVVector2f operator -(QVVector2f a) => new(-a.x, -a.y);

    public static QVVector2f operator *(QVVector2f a, float d) => new(a.x * d, a.y * d);

    public static QVVector2f operator *(QVVector2f a, int d) => new(a.x * d, a.y * d);

    public static QVVector2f operator /(QVVector2f a, float d) => new(a.x / d, a.y / d);

    public static QVVector2f operator /(QVVector2f a, int d) => new(a.x / d, a.y / d);

    /// <summary>
    /// The squared distance is widened to double for this comparison, which tolerates a gap of
    /// about 1e-05. Near 1000 neighbouring floats already lie further apart than that, so only
    /// identical values match there.
    /// </summary>
    public static bool operator ==(QVVector2f a, QVVector2f b) => (a - b).SqrMagnitude < equalNum;

    public static bool operator !=(QVVector2f a, QVVector2f b) => (a - b).SqrMagnitude >= equalNum;

    public readonly bool Equals(QVVector2f other) => x == other.x && y == other.y;

    public override readonly bool Equals(object? obj) => obj is QVVector2f vector && Equals(vector);

    public override readonly int GetHashCode() => HashCode.Combine(x, y);

    /// <summary>
    /// The invariant culture keeps the decimal point in every locale: (1, 2.5) prints as
    /// SimpleVector2(1.0000, 2.5000).
    /// </summary>
    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"SimpleVector2({x:f4}, {y:f4})");
}
