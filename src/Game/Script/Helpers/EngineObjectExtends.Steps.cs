using Engine.Navigation;

namespace Game.Script.Helpers;

// Turning towards something and walking there.
public static partial class EngineObjectExtends
{
    private const int WalkableGround = 1;

    public static void LookAtE(this EngineObject? target, float x, float y, float z) => target.TransformOf()?.LookAt(new(x, y, z));

    /// <summary>Turns on the ground only.</summary>
    public static void SetTowardsToTarget(this EngineObject? self, EngineObject? target)
    {
        if (self.TransformOf() is { } turned && target.TransformOf() is { } goal)
            turned.SetRot(null, MathEx.AngleXZ(turned.Position, goal.Position), null, isWorld: true);
    }

    /// <summary>One step forward; on the ground only where there is some near by.</summary>
    public static void SetForwardPosition(this EngineObject? target, float speed, int isUseNavMesh, int isUseDeltaTime)
    {
        const float reach = 1;
        if (target.TransformOf() is not { } moved) return;
        var step = moved.Forward * speed;
        var next = moved.Position + (isUseDeltaTime == Yes ? step * Clock.Delta : step);
        if (isUseNavMesh != Yes) moved.Position = next;
        else if (Ground.Nearest(next, reach, out var ground, WalkableGround)) moved.Position = ground;
    }

    /// <summary>The next point on the way; the node itself stays.</summary>
    public static void SetMoveDirect(
        this EngineObject target, float x, float y, float z, float maxDistanceDelta, out float ox, out float oy, out float oz, int useDT)
    {
        var from = NeededTransform(target).Position;
        Vector3 goal = new(x, y, z);
        var length = useDT == Yes ? maxDistanceDelta * Clock.Delta : maxDistanceDelta;
        var distance = Vector3.Distance(from, goal);
        Give(distance <= length ? goal : from + (goal - from) / distance * length, out ox, out oy, out oz);
    }

    /// <summary>Turns towards the point and gives the time to walk there. The heading becomes the local angle.</summary>
    public static float SetDirection(this Transform target, float x, float y, float z, float speed) => TurnTowards(target, new(x, y, z)) / speed;

    /// <summary>Turns towards the point and tells whether it is reached.</summary>
    public static bool SetDirectionByDis(this Transform target, float x, float y, float z)
    {
        const float near = 0.1f;
        return TurnTowards(target, new(x, y, z)) <= near;
    }

    public static void SetRot(Transform target, float x, float y, float z, bool isWorld) => TransformExtends.SetRot(target, x, y, z, isWorld);

    public static Quaternion GetLookCameraRotation(Transform target) => Rotations.Look(target.Forward, target.Up);

    /// <summary>The node looks the way the camera looks.</summary>
    public static void SetRotationLookCamera(Transform target, Transform viewCamera) => target.Rotation = GetLookCameraRotation(viewCamera);

    private static float TurnTowards(Transform target, Vector3 point)
    {
        const float halfTurn = 180, pi = 3.1415927f;
        var way = point - target.Position;
        target.SetRot(null, MathF.Atan2(way.X, way.Z) * halfTurn / pi, null, isWorld: false);
        return way.Length();
    }
}
