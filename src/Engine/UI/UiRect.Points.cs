namespace Engine.UI;

public partial class UiRect
{
    /// <summary>How much smaller a press has made it. Pointers go on finding it where it stood, also at its edge.</summary>
    public float Sunk { get; set; } = 1;

    /// <summary>Without a camera world units are pixels.</summary>
    public bool Contains(Vector2 screen, Camera? camera)
    {
        if (!ScreenToLocal(screen, camera, out var local)) return false;
        var rect = Rect;
        local *= Sunk;
        return local.X >= rect.X && local.X <= rect.Right && local.Y >= rect.Y && local.Y <= rect.Top;
    }

    /// <summary>False and zero when the ray misses the rectangle's plane.</summary>
    public bool ScreenToLocal(Vector2 screen, Camera? camera, out Vector2 local)
    {
        local = default;
        if (!ScreenToWorld(screen, camera, out var world)) return false;
        var point = PointToLocal(world);
        local = new(point.X, point.Y);
        return true;
    }

    public bool ScreenToWorld(Vector2 screen, Camera? camera, out Vector3 world)
    {
        world = default;
        var ray = camera == null ? new Ray(new(screen, -1e5f), Vector3.UnitZ) : camera.ScreenToRay(screen);
        var normal = Vector3.Transform(Vector3.UnitZ, Rotation);
        var slope = Vector3.Dot(ray.Direction, normal);
        if (Math.Abs(slope) < 1e-6f) return false;
        var distance = Vector3.Dot(Position - ray.Origin, normal) / slope;
        if (distance < 0) return false;
        world = ray.At(distance);
        if (camera == null) world = new(screen, world.Z);
        return true;
    }
}
