namespace Engine.Tweening;

/// <summary>An authored path in world coordinates, for <see cref="Tweens.Path"/>.</summary>
public sealed class WaypointPath : Component
{
    public List<Vector3> Points = [];
}
