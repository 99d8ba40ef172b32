namespace Game.Story.Roles;

/// <summary>Keeps a role at its place of the screen, whatever lens the main camera has.</summary>
[RunOrder(RunOrder.FollowsCamera)]
public sealed partial class RoleTargetCamera : Component
{
    private const float HalfRadian = 0.017453292f * 0.5f;

    public RoleTargetCameraSO? data;
    public Node? roleObj;
    public ERotateType eRotateType = ERotateType.eLookAt;

    [Stored] private float inScreenRate;
    [Stored] private float inScreenRateY;
    private bool isMoveY = true;

    public enum ERotateType
    {
        eNone = 0,

        /// <summary>It faces the camera.</summary>
        eLookAt = 1,
        eSameAsCamera = 2,
    }

    /// <summary>To the side, in halves of the picture's height.</summary>
    public float InScreenRate { get => inScreenRate; set => inScreenRate = value; }
    public float InScreenRateY { get => inScreenRateY; set => inScreenRateY = value; }

    public void Init(Node role, float inScreenRate, RoleTargetCameraSO data)
    {
        (roleObj, this.inScreenRate, this.data, isMoveY) = (role, inScreenRate, data, false);
        role.Transform.SetParent(Transform, keepWorld: false);
        ReInit();
    }

    protected override void OnLateUpdate()
    {
        var manager = GraphicsManager.Instance;
        if (mIsShake || data == null || roleObj == null || manager == null || manager.MainCamera is not { } camera || camera == null) return;
        var lens = Launcher.Inst != null ? Launcher.Inst.FovScale : 1;
        roleObj.Transform.LocalPosition = new(0, -data.RolePivotOffsetY, 0);
        var forward = camera.Projection.M22 * data.ToCameraVec.Z;
        var sideways = forward * MathF.Tan(camera.FieldOfView * HalfRadian) * inScreenRate / lens;
        var eye = camera.Transform;
        Transform.Position = eye.Position + eye.Right * sideways + eye.Up * (isMoveY ? inScreenRateY : data.ToCameraVec.Y) + eye.Forward * forward;
        if (mScale is null) Transform.LocalScale = new(1 / lens / data.Scale);
        if (eRotateType == ERotateType.eSameAsCamera) Transform.Rotation = eye.Rotation;
        else if (eRotateType == ERotateType.eLookAt) Transform.LookAt(eye.Position, eye.Up);
    }

    protected override void OnDisable() => ReInit();
}
