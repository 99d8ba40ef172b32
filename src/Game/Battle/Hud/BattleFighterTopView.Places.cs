// Between the screen and the floor of the battle.
public sealed partial class BattleFighterTopView
{
    private const float FullSizeDepth = 7, SmallestScale = 0.5f, RayLength = 1000;
    private const string Ground = "collide";

    private static readonly RayHit[] hits = new RayHit[16];

    private static Camera? MainCamera => GraphicsManager.Instance != null ? GraphicsManager.Instance.MainCamera : Camera.Main;

    /// <summary>Puts a part of the interface over a point of the world; farther ones are smaller.</summary>
    public static void World2UI(Vector3 world, UiRect? target, UiRect? parent)
    {
        if (MainCamera is not { } camera || camera == null || target == null || parent == null) return;
        var eye = camera.Transform.Position;
        var depth = Vector3.Distance(ClosestPointOnSegment(eye, eye + camera.Transform.Forward * camera.Far, world), eye);
        target.LocalScale = new(Math.Clamp(FullSizeDepth / depth, SmallestScale, 1));

        var screen = camera.WorldToScreen(world);
        if (Main.Inst != null) Main.CloseUIMask();
        if (Scene.Find("UICamera")?.Get<Camera>() is { } ui && parent.ScreenToLocal(new(screen.X, screen.Y), ui, out var local)) target.AnchoredPosition = local;
    }

    /// <summary>The origin when the point of the screen does not show the floor.</summary>
    public static Vector3 UI2WorldInBattleScene(Vector3 screen)
    {
        if (MainCamera is not { } camera || camera == null) return default;
        var count = Rays.All(camera.ScreenToRay(new(screen.X, screen.Y)), hits, RayLength, Layers.Mask("Walk"));
        foreach (var hit in hits.AsSpan(0, count))
        {
            if (hit.Shape.Name == Ground) return hit.Point;
        }
        return default;
    }

    public static Vector3 ClosestPointOnSegment(Vector3 start, Vector3 end, Vector3 point)
    {
        var way = end - start;
        var length = way.LengthSquared();
        return length > 0 ? start + way * Math.Clamp(Vector3.Dot(point - start, way) / length, 0, 1) : start;
    }
}
