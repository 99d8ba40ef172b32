namespace Game.Story.World;

/// <summary>On who walks through the world: each camera zone that it enters shows the world its own way, until it is left.</summary>
public sealed class WorldCameraControl : Component, ITriggerListener
{
    private const string CameraControllerNamePrefix = "CameraController", ZoneLayer = "Scene";

    private Zone last, current;

    public WorldCamera? CurrentBindCamera { get; set; }

    public void Entered(HitShape other)
    {
        if (!Read(other, out var zone)) return;
        Show(zone);
        var isFirst = current.Name is null;
        last = isFirst ? zone : current;
        if (isFirst && CurrentBindCamera != null) CurrentBindCamera.UpdatePos(true);
        current = zone;
        if (CurrentBindCamera != null) CurrentBindCamera.Slow();
    }

    public void Left(HitShape other)
    {
        if (last.Name is null || !Read(other, out var zone) || zone.Name == last.Name || zone.Name != current.Name) return;
        Show(last);
        if (CurrentBindCamera != null) CurrentBindCamera.Slow();
        (last, current) = (current, last);
    }

    /// <summary>As if it had been in no zone yet.</summary>
    public void Clear() => (last, current) = (default, default);

    private void Show(in Zone zone)
    {
        if (CurrentBindCamera == null) return;
        (CurrentBindCamera.TargetOffset, CurrentBindCamera.CameraRotation, CurrentBindCamera.CameraFOV) = (zone.Offset, zone.Rotation, zone.FieldOfView);
    }

    private static bool Read(HitShape shape, out Zone zone)
    {
        zone = default;
        var node = shape.Node;
        if (node.Layer != Layers.Number(ZoneLayer) || !node.Name.StartsWith(CameraControllerNamePrefix, StringComparison.OrdinalIgnoreCase)) return false;
        if (node.Get<Camera>(Reach.AllBelow) is not { } view) return false;
        zone = new(node.Name, view.Transform.Position - node.Transform.Position, view.Transform.Rotation, view.FieldOfView);
        return true;
    }

    private readonly record struct Zone(string? Name, Vector3 Offset, Quaternion Rotation, float FieldOfView);
}
