namespace Game.Cameras.Motion;

public static class EngineQuaternionExtensions
{
    /// <summary>How far down (x) and to the right (y), in degrees, the camera must turn to see straight along the direction.</summary>
    public static Vector2 GetCameraRotationToTarget(this Quaternion orient, Vector3 lookAtDir, Vector3 worldUp)
    {
        if (lookAtDir.AlmostZero()) return Vector2.Zero;
        var toCamera = Quaternion.Inverse(orient);
        Vector3 up = Vector3.Transform(worldUp, toCamera), direction = Vector3.Transform(lookAtDir, toCamera);

        var (angleH, target) = (0f, direction.ProjectOntoPlane(up));
        if (!target.AlmostZero())
        {
            var seen = Vector3.UnitZ.ProjectOntoPlane(up);
            if (seen.AlmostZero()) seen = (Vector3.Dot(seen, up) > 0 ? -Vector3.UnitY : Vector3.UnitY).ProjectOntoPlane(up);
            angleH = EngineVectorExtensions.SignedAngle(seen, target, up);
        }
        var turn = About(up, angleH);
        var angleV = EngineVectorExtensions.SignedAngle(Vector3.Transform(Vector3.UnitZ, turn), direction, Vector3.Transform(Vector3.UnitX, turn));
        return new(angleV, angleH);
    }

    /// <summary>A turn about the world's up, then a nod.</summary>
    public static Quaternion ApplyCameraRotation(this Quaternion orient, Vector2 rot, Vector3 worldUp) =>
        About(worldUp, rot.Y) * orient * About(Vector3.UnitX, rot.X);

    public static Quaternion About(Vector3 axis, float degrees) =>
        axis == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), float.DegreesToRadians(degrees));
}
