namespace Game.Script.Helpers;

// Points on the ground: x and z.
public static partial class EngineObjectExtends
{
    public static Vector2 RotatePoint(Vector2 nowPos, Vector2 roCenterPos, double rad, bool isClockwise)
    {
        var arm = nowPos - roCenterPos;
        var length = DistanceTo(arm, Vector2.Zero);
        var angle = radPOX(arm.X, arm.Y) + (isClockwise ? -rad : rad);
        return new((float)(roCenterPos.X + length * Math.Cos(angle)), (float)(roCenterPos.Y + length * Math.Sin(angle)));
    }

    /// <summary>Counter-clockwise by eighths of a turn.</summary>
    public static void GetRotatePoint(float x, float z, float cx, float cz, int f, out float rx, out float rz) =>
        Give(RotatePoint(new(x, z), new(cx, cz), f * Math.PI / 4, isClockwise: false), out rx, out rz);

    public static double DistanceTo(Vector2 t, Vector2 p) => Math.Sqrt(Vector2.DistanceSquared(t, p));

    /// <summary>The angle from the x axis, counter-clockwise, from 0 up to a whole turn.</summary>
    public static double radPOX(double x, double y)
    {
        if (double.IsNaN(x) || double.IsNaN(y)) return 0;
        var angle = Math.Atan2(y, x);
        return angle < 0 ? angle + Math.Tau : angle;
    }

    /// <summary>At least half a unit away, if the radius allows it.</summary>
    public static void GetRandomPointByR(float x, float y, float z, double radius, out float rx, out float ry, out float rz)
    {
        const int nearest = 50, perUnit = 100;
        (rx, ry, rz) = (x, y, z);
        if (!(radius > 0)) return;
        var angle = float.DegreesToRadians(SharedRandom.Next(0, 360));
        var farthest = (int)(radius * perUnit);
        var distance = farthest < nearest ? (float)radius : SharedRandom.Next(nearest, farthest) / (float)perUnit;
        rx += MathF.Cos(angle) * distance;
        rz += MathF.Sin(angle) * distance;
    }

    /// <summary>The point at that distance before (x, z) on the way from the node.</summary>
    public static void GetClosestPointByTwoTarget(
        Transform my, float x, float y, float z, double radius, out float px, out float py, out float pz)
    {
        Vector2 from = new(my.Position.X, my.Position.Z), goal = new(x, z);
        var slope = (z - from.Y) / (x - from.X);
        var across = (float)Math.Sqrt(radius * radius / (slope * slope + 1));
        var way = x == from.X ? new Vector2(0, (float)radius) : new Vector2(across, across * slope);
        Vector2 beyond = goal + way, before = goal - way;
        Give(Vector2.DistanceSquared(beyond, from) <= Vector2.DistanceSquared(before, from) ? beyond : before, out px, out pz);
        py = y;
    }

    public static float GetDistancePowXZ(this Transform mtran, EngineObject target)
    {
        var way = NeededTransform(target).Position - mtran.Position;
        return way.X * way.X + way.Z * way.Z;
    }

    /// <summary>How far to the right and ahead of the other the node stands.</summary>
    public static void GetPositionOnTarget(this Transform target, EngineObject tran, out float x, out float z)
    {
        var other = NeededTransform(tran);
        var offset = (target.Position - other.Position) with { Y = 0 };
        (x, z) = (Vector3.Dot(offset, other.Right), Vector3.Dot(offset, other.Forward));
    }
}
