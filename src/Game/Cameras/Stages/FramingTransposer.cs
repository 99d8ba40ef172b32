namespace Game.Cameras.Stages;

/// <summary>Never turns the camera: moves it so that the target stays in its place on the screen, and a group fills its share of it.</summary>
public partial class FramingTransposer : ScreenStage, IVisualCameraBodyComponent, IFieldCheck
{
    private const float kMinimumCameraDistance = 0.01f;

    public float m_XDamping = 1;
    public float m_YDamping = 1;
    public float m_ZDamping = 1;
    public float m_CameraDistance = 10;

    /// <summary>The target moves in depth by half of this either way before the camera follows.</summary>
    public float m_DeadZoneDepth;

    /// <summary>The target may leave the soft zone.</summary>
    public bool m_UnlimitedSoftZone;

    private Vector3 m_PreviousCameraPosition;

    public override bool IsValid => IsOn && FollowTarget is not null && LookAtTarget is null;

    private static Camera? Main => GraphicsManager.Instance == null ? null : GraphicsManager.Instance.MainCamera;

    public override void MutateCameraState(float deltaTime)
    {
        if (extension is not { } state || Main is not { } lens) return;
        if (deltaTime < 0)
        {
            m_Predictor.Reset();
            m_PreviousCameraPosition = state.RawPosition - Vector3.Transform(Vector3.UnitZ, state.RawOrientation) * m_CameraDistance;
        }
        if (!IsValid) return;
        state.ReferenceLookAt = FollowTarget!.Position;
        Track(state.ReferenceLookAt);

        var toCamera = Quaternion.Inverse(state.RawOrientation);
        var camera = Vector3.Transform(m_PreviousCameraPosition, toCamera);
        var target = Vector3.Transform(TrackedPoint, toCamera) - camera;
        var near = Math.Max(kMinimumCameraDistance, m_CameraDistance - m_DeadZoneDepth / 2);
        var far = Math.Max(near, m_CameraDistance + m_DeadZoneDepth / 2);
        var move = new Vector3(0, 0, target.Z > far ? target.Z - far : target.Z < near ? target.Z - near : 0);
        if (m_GroupFramingMode != FramingMode.None && TargetGroup is { } group)
            move.Z += AdjustCameraDepthAndLensForGroupFraming(group, target.Z - move.Z, deltaTime);

        target.Z -= move.Z;
        var size = lens.Orthographic ? lens.OrthographicSize : MathF.Tan(float.DegreesToRadians(lens.FieldOfView) / 2) * target.Z;
        var dead = ScreenToOrtho(SoftGuideRect, size, lens.Aspect);
        if (deltaTime < 0) move += OrthoOffsetToScreenBounds(target, Around(dead.Center, 0, 0));
        else
        {
            move += OrthoOffsetToScreenBounds(target, dead);
            var now = m_UnlimitedSoftZone ? Vector3.Zero : NeededAtOnce(move, OrthoOffsetToScreenBounds(target, ScreenToOrtho(HardGuideRect, size, lens.Aspect)));
            move = now + Damper.Damp(move - now, new Vector3(m_XDamping, m_YDamping, m_ZDamping), deltaTime);
        }
        m_PreviousCameraPosition = state.RawPosition = Vector3.Transform(camera + move, state.RawOrientation);
    }

    /// <summary>A part of the screen on the plane of the target, upward.</summary>
    public static Rect ScreenToOrtho(Rect screen, float orthoSize, float aspect) => new(
        2 * orthoSize * aspect * (screen.X - 0.5f), 2 * orthoSize * (0.5f - screen.Top),
        2 * orthoSize * aspect * screen.Width, 2 * orthoSize * screen.Height);

    /// <summary>The smallest move that brings the point into the rectangle.</summary>
    public static Vector3 OrthoOffsetToScreenBounds(Vector3 targetPos2D, Rect rect) =>
        new(Outside(targetPos2D.X, rect.X, rect.Right), Outside(targetPos2D.Y, rect.Y, rect.Top), 0);

    void IFieldCheck.CheckFields()
    {
        (m_CameraDistance, m_DeadZoneDepth) = (Math.Max(m_CameraDistance, kMinimumCameraDistance), Math.Max(m_DeadZoneDepth, 0));
        CheckGroupFields();
    }

    private static float Outside(float at, float low, float high) => at < low ? at - low : at > high ? at - high : 0;

    /// <summary>The share of the move that keeps the target in the soft zone.</summary>
    private static Vector3 NeededAtOnce(Vector3 move, Vector3 limit)
    {
        return move * Math.Max(Share(limit.X, move.X), Share(limit.Y, move.Y));

        static float Share(float part, float whole) => whole == 0 ? 0 : part / whole;
    }
}
