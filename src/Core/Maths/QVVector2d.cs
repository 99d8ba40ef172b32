/*
 * Does the battle's ground-plane arithmetic in doubles. Methods without a result, such as Add, Sub
 * and Normalize, overwrite the struct they are called on, while the operators and readonly members
 * return new values. Lengths and distances build on SqrMagnitude, and so do the tolerant == and
 * !=. Equals and GetHashCode use the exact components instead, so a hashed collection can tell
 * apart two points that == calls the same.
 */
using System.Globalization;

namespace TamselCore;

/// <summary>A point on the battle's ground plane: x is the world's x, y the world's z.</summary>
public struct QVVector2d : IEquatable<QVVector2d>
{
    /// <summary>
    /// Lengths up to this count as zero when normalizing.
    /// </summary>
    public const double kEpsilon = 1e-05;
    /// <summary>
    /// Compared with a squared distance, so it allows points about 1e-05 apart.
    /// </summary>
    public const double equalNum = 9.999999e-11;

    public double x;
    public double y;

    public QVVector2d(double x, double y)
    {
        this.x = x;
        this.y = y;
    }

    public QVVector2d(QVVector2d vec2) : this(vec2.x, vec2.y)
    {
    }

    public static QVVector2d Zero => default;

    public static QVVector2d One => new(1.0, 1.0);

    public static QVVector2d UnitX => new(1.0, 0.0);

    public static QVVector2d UnitY => new(0.0, 1.0);

    public static QVVector2d Max => new(double.MaxValue, double.MaxValue);

    public readonly double SqrMagnitude => (x * x) + (y * y);

    public readonly double Magnitude => Math.Sqrt(SqrMagnitude);

    public readonly QVVector2d Normalized
    {
        get
        {
            var magnitude = Magnitude;
            // A vector of length 1e-05 or less gives Zero, which avoids dividing by zero; callers
            // must expect a result that has no direction.
            return magnitude > kEpsilon ? this / magnitude : Zero;
        }
    }

    public readonly QVVector2d Inversed => -this;

    public void Normalize() => this = Normalized;

    public void Inverse() => this = -this;

    public void Set(double newX, double newY) => this = new QVVector2d(newX, newY);

    public void Add(QVVector2d v) => this += v;

    public void Add(double _x, double _y) => this += new QVVector2d(_x, _y);

    public void Sub(QVVector2d v) => this -= v;

    public void Sub(double _x, double _y) => this -= new QVVector2d(_x, _y);

    /// <summary>
    /// Multiplies component by component; Dot gives the scalar product.
    /// </summary>
    public void Mul(QVVector2d v) => this = new QVVector2d(x * v.x, y * v.y);

    public void Mul(float _x, float _y) => this = new QVVector2d(x * _x, y * _y);

    public readonly double Dot(QVVector2d v) => (x * v.x) + (y * v.y);

    public readonly double Distance(QVVector2d b) => Math.Sqrt(DistanceSquared(b));

    public readonly double DistanceSquared(QVVector2d b) => (this - b).SqrMagnitude;

    /// <summary>
    /// The squared gap along y alone, which is the world's z: from y 2 to y 5 it is 9.
    /// </summary>
    public readonly double DistanceSquaredY(QVVector2d b) => (y - b.y) * (y - b.y);

    /// <summary>Moves along an angle in radians, from +x towards +y.</summary>
    public void MoveForward(double angle, double speed)
    {
        // The angle taken here is in radians while Angle returns degrees, so convert before
        // passing one to the other. With angle 0 and speed 2, x grows by 2.
        x += PortableMath.Cos(angle) * speed;
        y += PortableMath.Sin(angle) * speed;
    }

    /// <summary>The direction from here to b in degrees: 0 along +x, 90 along +y.</summary>
    public readonly double Angle(QVVector2d b) => PortableMath.Atan2(b.y - y, b.x - x) * 180.0 / Math.PI;

    /// <summary>Not clamped: values outside 0 to 1 go beyond the two points.</summary>
    public static QVVector2d Lerp(QVVector2d from, QVVector2d to, double t) =>
        new(from.x + ((to.x - from.x) * t), from.y + ((to.y - from.y) * t));

    public static double Distance(QVVector2d a, QVVector2d b) => a.Distance(b);

    public static double Angle(QVVector2d from, QVVector2d to) => from.Angle(to);

    public static QVVector2d operator +(QVVector2d a, QVVector2d b) => new(a.x + b.x, a.y + b.y);

    /// <summary>
    /// Reads the first two entries; a shorter array throws IndexOutOfRangeException, and later
    /// entries are ignored.
    /// </summary>
    public static QVVector2d operator +(QVVector2d a, double[] b) => new(a.x + b[0], a.y + b[1]);

    public static QVVector2d operator -(QVVector2d a, QVVector2d b) => new(a.x - b.x, a.y - b.y);

    public static QVVector2d operator -(QVVector2d a, double[] b) => new(a.x - b[0], a.y - b[1]);

    public static QVVector2d operator -(QVVector2d a) => new(-a.x, -a.y);

    public static QVVector2d operator *(QVVector2d a, double d) => new(a.x * d, a.y * d);

    public static QVVector2d operator *(QVVector2d a, int d) => new(a.x * d, a.y * d);

    public static QVVector2d operator /(QVVector2d a, double d) => new(a.x / d, a.y / d);

    public static QVVector2d operator /(QVVector2d a, int d) => new(a.x / d, a.y / d);

    /// <summary>
    /// Not transitive: x values 0, 0.8e-5 and 1.6e-5 match their neighbours, but the first and last
    /// differ.
    /// </summary>
    public static bool operator ==(QVVector2d a, QVVector2d b) => (a - b).SqrMagnitude < equalNum;

    /// <summary>
    /// A NaN difference, as from two equal infinities, makes both == and != false.
    /// </summary>
    public static bool operator !=(QVVector2d a, QVVector2d b) => (a - b).SqrMagnitude >= equalNum;

    public readonly bool Equals(QVVector2d other) => x == other.x && y == other.y;

    public override readonly bool Equals(object? obj) => obj is QVVector2d vector && Equals(vector);

    public override readonly int GetHashCode() => HashCode.Combine(x, y);

    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"SimpleVector2({x:f4}, {y:f4})");
}
