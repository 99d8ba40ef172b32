using Engine.Navigation;

namespace Game.Script.Helpers;

// Ways over the ground.
public static partial class EngineObjectExtends
{
    private const float GroundReach = 1;

    /// <summary>Fills the path; too close means that the node stands at its end already.</summary>
    public static void CalculatePath(Transform? target, float x, float y, float z, NavPath navNodes, out bool isArrival, out bool istoclose)
    {
        (isArrival, istoclose) = (false, false);
        if (target != null) FindPath(target.Position, new(x, y, z), navNodes, out isArrival, out istoclose);
    }

    /// <summary>From the first point to the second.</summary>
    public static void CalculatePathByPos(
        float targetx, float targety, float targetz, float x, float y, float z, NavPath navNodes, out bool isArrival, out bool istoclose) =>
        FindPath(new(targetx, targety, targetz), new(x, y, z), navNodes, out isArrival, out istoclose);

    /// <summary>"x#y#z|x#y#z", the corners of the path; empty without one.</summary>
    public static string CalculatePathString(float beginX, float beginY, float beginZ, float endX, float endY, float endZ)
    {
        var path = new NavPath();
        if (!Ground.FindPath(new(beginX, beginY, beginZ), new(endX, endY, endZ), path, WalkableGround)) return "";
        return string.Join('|', path.Corners.Select(corner => $"{corner.X}#{corner.Y}#{corner.Z}"));
    }

    /// <summary>The nearest place on the ground; the point itself when there is none far and wide.</summary>
    public static void FixedPath(float x, float y, float z, out float ox, out float oy, out float oz)
    {
        const float farReach = 100;
        Give(Ground.Nearest(new(x, y, z), farReach, out var found, WalkableGround) ? found : new(x, y, z), out ox, out oy, out oz);
    }

    /// <summary>Puts the node there, at the height of the ground.</summary>
    public static void SamplePosition(this Transform target, float x, float y, float z)
    {
        if (Ground.Nearest(new(x, y, z), GroundReach, out var found, WalkableGround)) target.Position = new(x, found.Y, z);
        else if (target == null) throw Missing();
        else LuaLogUtils.LogError($"位置矫正失败x{x}y{y}z{z}");
    }

    private static void FindPath(Vector3 from, Vector3 to, NavPath path, out bool isArrival, out bool isTooClose)
    {
        const float closeSquared = 0.5f;
        (isArrival, isTooClose) = (false, false);
        if (!Ground.Nearest(to, GroundReach, out var ground, WalkableGround)) return;
        if (!Ground.FindPath(from, to with { Y = ground.Y }, path, WalkableGround)) return;
        isTooClose = Vector3.DistanceSquared(from, path.Corners[^1]) <= closeSquared;
        isArrival = true;
    }
}
