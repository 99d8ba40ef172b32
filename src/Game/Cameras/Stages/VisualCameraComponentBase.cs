namespace Game.Cameras.Stages;

/// <summary>One stage that works out where a virtual camera stands. It says by an interface which of the three stages it is.</summary>
public abstract class VisualCameraComponentBase : Component
{
    protected const float Epsilon = 0.0001f;

    private VisualCameraExtension? _extension;

    /// <summary>It can work now.</summary>
    public abstract bool IsValid { get; }

    /// <summary>The camera whose state it changes.</summary>
    public VisualCameraExtension? extension
    {
        get
        {
            if (_extension == null) _extension = Node.Get<VisualCameraExtension>();
            return _extension;
        }
    }

    /// <summary>It exists and is enabled.</summary>
    protected bool IsOn => this != null && Enabled;

    /// <summary>Upright while no stage has said otherwise.</summary>
    protected Vector3 Up => extension is { } state && !state.ReferenceUp.AlmostZero() ? state.ReferenceUp : Vector3.UnitY;

    public Transform? FollowTarget => extension?.FollowTarget;
    public Transform? LookAtTarget => extension?.LookAtTarget;

    /// <summary>Changes the camera's state for one step. A negative time means that there is no step before this one.</summary>
    public abstract void MutateCameraState(float deltaTime);
}
