namespace Game.Story.World;

/// <summary>
/// The camera of the world map: its parent follows a target, and it sits above it as the zone wants it. Everything moves a share of
/// the way in each frame; after a change of the zone the share begins small and grows back.
/// </summary>
[RunOrder(RunOrder.CameraPlacement)]
public sealed class WorldCamera : Component
{
    public Camera? UniCam;
    public Transform? Target;

    /// <summary>The camera stands still.</summary>
    public bool DisablePositionSynchronization = true;

    /// <summary>Above and behind the target.</summary>
    public Vector3 TargetOffset;
    public Quaternion CameraRotation = Quaternion.Identity;

    /// <summary>In degrees, for the screen that the game was made for.</summary>
    public float CameraFOV = 35;
    public float NormalLerpTime = 0.1f;
    public float CurrentLerpTime = 0.1f;
    public float CameraChangeLerpTime = 0.01f;
    public float LerpLerpTime = 0.003f;
    public float RecoverThreshold = 0.04f;
    [NotStored] public bool IsInNormalLerpStatus = true;

    /// <summary>The rig moves along x only.</summary>
    public bool isHorizontal;
    public float HorizontalMin_X = float.MinValue;
    public float HorizontalMax_X = float.MaxValue;

    /// <summary>The last preset.</summary>
    public Vector3 V3 { get; private set; }
    public Quaternion Qtr { get; private set; } = Quaternion.Identity;

    private static float Lens => Launcher.Inst != null ? Launcher.Inst.FovScale : 1;

    public void Look(Transform? transf) => Target = transf;

    public void SetHorizontal(bool isHorizontal, float max, float min) => (this.isHorizontal, HorizontalMax_X, HorizontalMin_X) = (isHorizontal, max, min);

    public void SetCameraParams(Vector3 pos, Quaternion rotation, float fov) => Place(pos, rotation, Lens * fov);

    public void SetCameraParams(float posx, float posy, float posz, float newX, float newY, float newZ, float newW, float fov)
    {
        (V3, Qtr) = (new(posx, posy, posz), new(newX, newY, newZ, newW));
        Place(V3, Qtr, BattleManager.Inst.GetBattleCameraFieldOfView(fov));
    }

    public void UpdatePos(bool isImmediate)
    {
        if (DisablePositionSynchronization) return;
        if (Target == null) Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, TargetOffset, Math.Clamp(NormalLerpTime, 0, 1));
        else if (isImmediate) Snap(Target);
        else Follow(Target);
    }

    /// <summary>The next changes come slowly.</summary>
    internal void Slow() => (IsInNormalLerpStatus, CurrentLerpTime) = (false, CameraChangeLerpTime);

    protected override void OnCreate()
    {
        if (UniCam == null) UniCam = Node.Get<Camera>();
        (TargetOffset, CameraRotation, CameraFOV, RecoverThreshold) = (default, Quaternion.Identity, 35, NormalLerpTime / 2.5f);
    }

    protected override void OnLateUpdate() => UpdatePos(false);

    private void Place(Vector3 position, Quaternion rotation, float fieldOfView)
    {
        (Transform.Position, Transform.Rotation) = (position, rotation);
        if (UniCam != null) UniCam.FieldOfView = fieldOfView;
    }

    private void Snap(Transform target)
    {
        if (Transform.Parent is { } rig) rig.Position = target.Position;
        Transform.LocalPosition = isHorizontal ? TargetOffset with { Z = Transform.LocalPosition.Z } : TargetOffset;
        Transform.Rotation = CameraRotation;
        if (UniCam != null) UniCam.FieldOfView = CameraFOV * Lens;
    }

    private void Follow(Transform target)
    {
        if (Transform.Parent is { } rig)
        {
            var goal = isHorizontal ? rig.Position with { X = MathEx.Clamp(target.Position.X, HorizontalMin_X, HorizontalMax_X) } : target.Position;
            rig.Position = Vector3.Lerp(rig.Position, goal, Math.Clamp(NormalLerpTime, 0, 1));
        }
        if (!IsInNormalLerpStatus) Recover();
        var (share, place) = (Math.Clamp(CurrentLerpTime, 0, 1), Transform.LocalPosition);
        Transform.LocalPosition = Vector3.Lerp(place, isHorizontal ? place with { X = TargetOffset.X } : TargetOffset, share);
        Transform.Rotation = Quaternion.Lerp(Transform.Rotation, CameraRotation, share);
        if (UniCam != null) UniCam.FieldOfView = float.Lerp(UniCam.FieldOfView, CameraFOV * Lens, share);
    }

    private void Recover()
    {
        CurrentLerpTime = float.Lerp(CurrentLerpTime, NormalLerpTime, Math.Clamp(LerpLerpTime, 0, 1));
        if (NormalLerpTime - CurrentLerpTime < RecoverThreshold) (IsInNormalLerpStatus, CurrentLerpTime) = (true, NormalLerpTime);
    }
}
