namespace Engine.Values;

public static class Maths
{
    /// <summary>Equal but for the noise of float arithmetic.</summary>
    public static bool Near(float a, float b) =>
        Math.Abs(b - a) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), 1e-7f);

    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    /// <summary>Turns the direction and changes the length evenly.</summary>
    public static Vector3 Slerp(Vector3 a, Vector3 b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float lengthA = a.Length(), lengthB = b.Length();
        if (lengthA < 1e-6f || lengthB < 1e-6f) return Vector3.Lerp(a, b, t);
        var turn = Quaternion.Slerp(Quaternion.Identity, Rotations.Between(a, b), t);
        return Vector3.Transform(a / lengthA, turn) * (lengthA + (lengthB - lengthA) * t);
    }

    /// <summary>The way from angle a to angle b in degrees, within -180..180.</summary>
    public static float AngleDifference(float a, float b)
    {
        var difference = (b - a) % 360;
        if (difference > 180) return difference - 360;
        return difference < -180 ? difference + 360 : difference;
    }
}
