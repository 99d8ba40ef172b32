/*
 * Converts between quaternions and angles in degrees and builds rotations from directions. Look
 * falls back on Between when up gives no side axis. Directions may have any length, as they are
 * normalized here, but nearly zero ones give the identity.
 */
namespace Engine.Values;

/// <summary>Rotations from and to angles in degrees; z turns first, then x, then y.</summary>
public static class Rotations
{
    private const float Degree = MathF.PI / 180;

    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Quaternion FromEuler(float x, float y, float z) => FromEuler(new(x, y, z));

    /// <summary>Each angle within 0..360. Straight up or down the whole turn is in y.</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        double x = rotation.X, y = rotation.Y, z = rotation.Z, w = rotation.W;
        var length = Math.Sqrt(x * x + y * y + z * z + w * w);
        if (length == 0) return Vector3.Zero;
        x /= length; y /= length; z /= length; w /= length;

        var sine = 2 * (w * x - y * z);
        // Near straight up or down, y and z turn about the same line and only their combination is
        // known. Leaving here also keeps rounding from pushing Asin out of its range.
        if (Math.Abs(sine) > 0.9999995)
            return new(sine > 0 ? 90 : 270, Angle(2 * Math.Atan2(y, w)), 0);
        return new(
            Angle(Math.Asin(sine)),
            Angle(Math.Atan2(2 * (x * z + w * y), 1 - 2 * (x * x + y * y))),
            Angle(Math.Atan2(2 * (x * y + w * z), 1 - 2 * (x * x + z * z))));
    }

    /// <summary>The rotation whose forward axis is the given direction; no direction gives no rotation.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        if (forward.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up, z);
        // Here up is zero or parallel to forward, so it cannot fix the roll.
        if (x.LengthSquared() < 1e-10f) return Between(Vector3.UnitZ, z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Between(Vector3 a, Vector3 b)
    {
        if (a.LengthSquared() < 1e-12f || b.LengthSquared() < 1e-12f) return Quaternion.Identity;
        a = Vector3.Normalize(a);
        b = Vector3.Normalize(b);
        var dot = Vector3.Dot(a, b);
        if (dot > -0.999999f)
        {
            var axis = Vector3.Cross(a, b);
            // The axis has length sin and w is 1 + cos, which normalizing turns into the half
            // angle's parts: for 90 degrees, 1 and 1 become 0.707 each.
            return Quaternion.Normalize(new(axis, 1 + dot));
        }
        // Opposite directions have no usable cross product. Any axis at right angles to a serves
        // for the half turn, so the helper axis only must not lie along a.
        var side = Math.Abs(a.Y) < 0.9f ? Vector3.Cross(a, Vector3.UnitY) : Vector3.Cross(a, Vector3.UnitX);
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(side), MathF.PI);
    }

    private static float Angle(double radians)
    {
        var degrees = radians * 180 / Math.PI;
        // Without this, noise just below zero would come out as almost 360.
        if (Math.Abs(degrees) < 1e-5) return 0;
        var angle = (float)(degrees < 0 ? degrees + 360 : degrees);
        // The sum can still round up to 360 as a float, which belongs to 0.
        return angle >= 360 ? 0 : angle;
    }
}
