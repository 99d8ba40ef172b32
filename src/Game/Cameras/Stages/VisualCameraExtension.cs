namespace Game.Cameras.Stages;

/// <summary>Beside a virtual camera: its state, which up to three stages on the same node work out anew in each step.</summary>
public class VisualCameraExtension : Component
{
    /// <summary>No point to look at.</summary>
    public static readonly Vector3 kNoPoint = new(float.NaN);

    [Stored] private Transform? m_LookAt;
    [Stored] private Transform? m_Follow;
    private VisualCamera? _target;
    private IVisualCameraBodyComponent? _bodyExtMethod;
    private IVisualCameraAimComponent? _aimExtMethod;
    private IVisualCameraNoiseComponent? _noiseExtMethod;

    /// <summary>The node's pose after the last step, without the corrections and with them, below its parent.</summary>
    private (Vector3 Position, Quaternion Rotation) raw, final;

    public Transform? LookAtTarget
    {
        get => m_LookAt == null ? null : m_LookAt;
        set => m_LookAt = value;
    }

    public Transform? FollowTarget
    {
        get => m_Follow == null ? null : m_Follow;
        set => m_Follow = value;
    }

    public VisualCamera? Target
    {
        get
        {
            if (_target == null) _target = Node.Get<VisualCamera>();
            return _target;
        }
    }

    /// <summary>Stays from step to step.</summary>
    public Vector3 ReferenceUp { get; set; }
    public Vector3 ReferenceLookAt { get; set; }
    public Vector3 RawPosition { get; set; }
    public Quaternion RawOrientation { get; set; } = Quaternion.Identity;

    /// <summary>A move that later stages follow at once. Stays from step to step.</summary>
    public Vector3 PositionDampingBypass { get; set; }
    public Vector3 PositionCorrection { get; set; }

    /// <summary>In the camera's own frame.</summary>
    public Quaternion OrientationCorrection { get; set; } = Quaternion.Identity;

    public Vector3 CorrectedPosition => RawPosition + PositionCorrection;
    public Quaternion CorrectedOrientation => RawOrientation * OrientationCorrection;
    public Vector3 FinalPosition => CorrectedPosition;
    public Quaternion FinalOrientation => CorrectedOrientation;
    public bool HasLookAt => !float.IsNaN(ReferenceLookAt.X + ReferenceLookAt.Y + ReferenceLookAt.Z);
    public Camera? Lens => Target?.CrrentCamera;

    public static void ClearAllSubComponets(Node node)
    {
        ClearAllBodyComponets(node);
        ClearAllAimComponets(node);
        ClearAllNoiseComponets(node);
    }

    public static void ClearAllBodyComponets(Node node) => Clear<IVisualCameraBodyComponent>(node);
    public static void ClearAllAimComponets(Node node) => Clear<IVisualCameraAimComponent>(node);
    public static void ClearAllNoiseComponets(Node node) => Clear<IVisualCameraNoiseComponent>(node);

    /// <summary>One step of all stages. It starts from where the last one ended before its corrections, or where somebody has moved the node since.</summary>
    public void UpdateExtension(float deltaTime)
    {
        if (_target == null) return;
        ReferenceLookAt = LookAtTarget?.Position ?? Vector3.Zero;
        (PositionCorrection, OrientationCorrection) = (Vector3.Zero, Quaternion.Identity);
        if (Transform.LocalPosition == final.Position) Transform.LocalPosition = raw.Position;
        if (Transform.LocalRotation == final.Rotation) Transform.LocalRotation = raw.Rotation;
        (RawPosition, RawOrientation) = (Transform.Position, Transform.Rotation);

        if (_bodyExtMethod is { IsValid: true }) _bodyExtMethod.MutateCameraState(deltaTime);
        if (_aimExtMethod is { IsValid: true }) _aimExtMethod.MutateCameraState(deltaTime);
        if (_noiseExtMethod is { IsValid: true }) _noiseExtMethod.MutateCameraState(deltaTime);

        raw = Put(RawPosition, RawOrientation);
        final = Put(FinalPosition, FinalOrientation);
    }

    /// <summary>The stages are those that stand on the node now.</summary>
    protected override void OnCreate()
    {
        _target = Node.Get<VisualCamera>();
        _bodyExtMethod = Node.GetInterface<IVisualCameraBodyComponent>();
        _aimExtMethod = Node.GetInterface<IVisualCameraAimComponent>();
        _noiseExtMethod = Node.GetInterface<IVisualCameraNoiseComponent>();
    }

    protected override void OnDestroy() => ClearAllSubComponets(Node);

    private (Vector3 Position, Quaternion Rotation) Put(Vector3 position, Quaternion rotation)
    {
        (Transform.Rotation, Transform.Position) = (rotation, position);
        return (Transform.LocalPosition, Transform.LocalRotation);
    }

    private static void Clear<T>(Node node) where T : class
    {
        foreach (var stage in node.GetAll<T>()) (stage as Component)?.Destroy();
    }
}
