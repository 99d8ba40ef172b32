namespace Game.Cameras.Stages;

/// <summary>Never moves the camera: turns it so that the target stays in its place on the screen.</summary>
public class Composer : ScreenStage, IVisualCameraAimComponent
{
    private const float Undamped = -1;

    /// <summary>From the target, in the target's own frame.</summary>
    public Vector3 m_TrackedObjectOffset;
    public float m_HorizontalDamping = 0.5f;
    public float m_VerticalDamping = 0.5f;

    private Vector3 m_CameraPosPrevFrame;
    private Vector3 m_LookAtPrevFrame;
    private Vector2 m_ScreenOffsetPrevFrame;
    private Quaternion m_CameraOrientationPrevFrame = Quaternion.Identity;

    public override bool IsValid => IsOn && LookAtTarget is not null;

    /// <summary>From shares of the screen to shares of the field of view, by angle.</summary>
    public static Rect ScreenToFOV(Rect screen, float fov, float fovH, float aspect)
    {
        var half = Math.Tan(double.DegreesToRadians(fov) / 2);
        float left = Share(screen.X, half * aspect, fovH), right = Share(screen.Right, half * aspect, fovH);
        float top = Share(screen.Y, half, fov), bottom = Share(screen.Top, half, fov);
        return new(left, top, right - left, bottom - top);

        static float Share(float at, double reach, float view) =>
            (float)((view / 2 + double.RadiansToDegrees(Math.Atan((2 * at - 1) * reach))) / view);
    }

    public override void MutateCameraState(float deltaTime)
    {
        if (deltaTime < 0) m_Predictor.Reset();
        if (!IsValid || extension is not { HasLookAt: true } state || state.Lens is not { } lens) return;
        state.ReferenceLookAt = GetLookAtPointAndSetTrackedPoint(state.ReferenceLookAt);
        var distance = Vector3.Distance(TrackedPoint, state.CorrectedPosition);
        if (distance < Epsilon)
        {
            if (deltaTime >= 0) state.RawOrientation = m_CameraOrientationPrevFrame;
            return;
        }

        var half = lens.Orthographic ? lens.OrthographicSize / distance : Math.Tan(double.DegreesToRadians(lens.FieldOfView) / 2);
        var (fov, fovH) = (Degrees(half), Degrees(half * lens.Aspect));
        var rig = state.RawOrientation;
        var dead = ScreenToFOV(SoftGuideRect, fov, fovH, lens.Aspect);
        if (deltaTime < 0) RotateToScreenBounds(Around(dead.Center, 0, 0), ref rig, fov, fovH, Undamped);
        else
        {
            rig = AimOfLastStep(state);
            RotateToScreenBounds(ScreenToFOV(HardGuideRect, fov, fovH, lens.Aspect), ref rig, fov, fovH, Undamped);
            RotateToScreenBounds(dead, ref rig, fov, fovH, deltaTime);
        }

        (m_CameraPosPrevFrame, m_LookAtPrevFrame) = (state.CorrectedPosition, TrackedPoint);
        state.RawOrientation = m_CameraOrientationPrevFrame = Quaternion.Normalize(rig);
        m_ScreenOffsetPrevFrame = m_CameraOrientationPrevFrame.GetCameraRotationToTarget(m_LookAtPrevFrame - m_CameraPosPrevFrame, Up);

        static float Degrees(double tangent) => (float)double.RadiansToDegrees(2 * Math.Atan(tangent));
    }

    public virtual Vector3 GetLookAtPointAndSetTrackedPoint(Vector3 lookAt)
    {
        if (LookAtTarget is { } target) lookAt += Vector3.Transform(m_TrackedObjectOffset, target.Rotation);
        Track(lookAt);
        return lookAt;
    }

    /// <summary>Turns until the target is inside the rectangle, given in shares of the field of view.</summary>
    public bool RotateToScreenBounds(Rect screenRect, ref Quaternion rigOrientation, float fov, float fovH, float deltaTime)
    {
        var way = TrackedPoint - extension!.CorrectedPosition;
        var turn = rigOrientation.GetCameraRotationToTarget(way, Up);
        ClampVerticalBounds(ref screenRect, way, Up, fov);
        turn = new(Beyond(turn.X, screenRect.Y, screenRect.Top, fov), Beyond(turn.Y, screenRect.X, screenRect.Right, fovH));
        if (deltaTime >= 0) turn = new(Damper.Damp(turn.X, m_VerticalDamping, deltaTime), Damper.Damp(turn.Y, m_HorizontalDamping, deltaTime));
        rigOrientation = rigOrientation.ApplyCameraRotation(turn, Up);
        return false;

        static float Beyond(float angle, float low, float high, float view)
        {
            (low, high) = ((low - 0.5f) * view, (high - 0.5f) * view);
            return angle < low ? angle - low : angle > high ? angle - high : 0;
        }
    }

    /// <summary>Near straight up and straight down the band narrows, so that the camera never tips over.</summary>
    public static bool ClampVerticalBounds(ref Rect r, Vector3 dir, Vector3 up, float fov)
    {
        var angle = EngineVectorExtensions.Angle(dir, up);
        var margin = fov / 2 + 1;
        if (angle < margin)
        {
            var highest = 1 - (margin - angle) / fov;
            if (r.Top <= highest) return false;
            r = Between(r, Math.Min(r.Y, highest), Math.Min(r.Top, highest));
            return true;
        }
        if (angle <= 180 - margin) return false;
        var lowest = (angle - (180 - margin)) / fov;
        if (r.Y >= lowest) return false;
        r = Between(r, Math.Max(r.Y, lowest), Math.Max(r.Top, lowest));
        return true;

        static Rect Between(Rect r, float top, float bottom) => r with { Y = top, Height = bottom - top };
    }

    /// <summary>As the camera looked at the target in the last step, from where it stands now.</summary>
    private Quaternion AimOfLastStep(VisualCameraExtension state)
    {
        var way = m_LookAtPrevFrame - (m_CameraPosPrevFrame + state.PositionDampingBypass);
        return way.AlmostZero() ? Rotations.Look(Vector3.Transform(Vector3.UnitZ, m_CameraOrientationPrevFrame), Up)
            : Rotations.Look(way, Up).ApplyCameraRotation(-m_ScreenOffsetPrevFrame, Up);
    }
}
