/*
 * Keeps three public fields and the properties of the VisualCamera on the same node equal in both
 * directions. OnEnable copies the camera's values and subscribes to its events, and OnUpdate
 * writes the fields back. A change made elsewhere reaches the fields through the events, so the
 * next update does not undo it.
 */
namespace Game.Cameras;

/// <summary>Beside a virtual camera: fields that animations can drive.</summary>
public class VisualCameraAnimHandler : Component
{
    public float Interpolation;
    public float Level;
    public bool Solo;

    private VisualCamera? _visualCamera;

    protected override void OnEnable()
    {
        _visualCamera = Node.Get<VisualCamera>();
        if (_visualCamera == null) return;
        (Interpolation, Level, Solo) = (_visualCamera.Interpolation, _visualCamera.Level, _visualCamera.Solo);
        _visualCamera.OnInterpolationChanged += TakeInterpolation;
        _visualCamera.OnLevelChanged += TakeLevel;
        _visualCamera.OnSoloChanged += TakeSolo;
    }

    /// <summary>
    /// The camera's setters return early on an equal value, so unchanged fields raise no events.
    /// </summary>
    protected override void OnUpdate()
    {
        if (_visualCamera == null) return;
        (_visualCamera.Interpolation, _visualCamera.Level, _visualCamera.Solo) = (Interpolation, Level, Solo);
    }

    protected override void OnDisable()
    {
        // Leaves the same camera that OnEnable joined, so enabling again does not subscribe twice.
        if (_visualCamera == null) return;
        _visualCamera.OnInterpolationChanged -= TakeInterpolation;
        _visualCamera.OnLevelChanged -= TakeLevel;
        _visualCamera.OnSoloChanged -= TakeSolo;
    }

    protected override void OnDestroy() => _visualCamera = null;

    private void TakeInterpolation(float value) => Interpolation = value;
    private void TakeLevel(float value) => Level = value;
    private void TakeSolo(bool value) => Solo = value;
}
