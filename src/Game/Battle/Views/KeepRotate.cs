/// <summary>Stays turned as it was at the start, whatever its parents do.</summary>
public sealed class KeepRotate : Component
{
    private Quaternion _quaternion;

    protected override void OnStart() => _quaternion = Transform.Rotation;

    protected override void OnUpdate() => Transform.Rotation = _quaternion;
}
