/*
 * Sets a camera's position and rotation from a place on a path. MutateCameraState takes the set
 * place or the one from FindPlaceNear, lets MoveAlong follow it, then damps the position and at
 * last the turn. The m_Previous fields carry the damped results from one call to the next. A
 * negative deltaTime starts afresh: damping is skipped and the auto dolly searches the whole path.
 */
namespace Game.Cameras.Paths;

/// <summary>Stands on a path: at a set place, or where the path comes nearest to the target.</summary>
public class TrackedDolly : VisualCameraComponentBase, IVisualCameraBodyComponent
{
    private const int WholePath = -1;

    public GEVPathBase? m_Path;
    /// <summary>
    /// Written over by the search while the auto dolly is on and there is a target.
    /// </summary>
    public float m_PathPosition;
    public GEVPathBase.PositionUnits m_PositionUnits;

    /// <summary>In the path's frame: right, up, along.</summary>
    public Vector3 m_PathOffset;

    // Sideways, up and down, and along the path; in seconds.
    public float m_XDamping;
    public float m_YDamping;
    public float m_ZDamping = 1;
    public CameraUpMode m_CameraUp;
    public float m_PitchDamping;
    public float m_YawDamping;
    public float m_RollDamping;
    public AutoDolly m_AutoDolly = new(false, 0, 2, 5);

    private float m_PreviousPathPosition;
    private Quaternion m_PreviousOrientation = Quaternion.Identity;
    private Vector3 m_PreviousCameraPosition;

    /// <summary>What the camera turns with.</summary>
    public enum CameraUpMode
    {
        Default = 0,
        Path = 1,
        PathNoRoll = 2,
        FollowTarget = 3,
        FollowTargetNoRoll = 4,
    }

    public override bool IsValid => IsOn && m_Path != null;

    /// <summary>
    /// Times for pitch, yaw and roll; the modes without roll have no roll to damp, and Default
    /// damps nothing.
    /// </summary>
    private Vector3 AngularDamping => m_CameraUp switch
    {
        CameraUpMode.PathNoRoll or CameraUpMode.FollowTargetNoRoll => new(m_PitchDamping, m_YawDamping, 0),
        CameraUpMode.Path or CameraUpMode.FollowTarget => new(m_PitchDamping, m_YawDamping, m_RollDamping),
        _ => Vector3.Zero,
    };

    public override void MutateCameraState(float deltaTime)
    {
        if (extension is not { } state) return;
        // Stored before the validity test, so that a restart is not lost while the path is
        // missing.
        if (deltaTime < 0) (m_PreviousPathPosition, m_PreviousCameraPosition) = (m_PathPosition, state.RawPosition);
        if (!IsValid) return;
        var path = m_Path!;
        if (m_AutoDolly.m_Enabled && FollowTarget is { } target) m_PathPosition = FindPlaceNear(path, target.Position, deltaTime);

        // Damped along the path first, so this part of the delay keeps to the curve; the damping
        // in the world follows below.
        m_PreviousPathPosition = deltaTime < 0 ? m_PathPosition : MoveAlong(path, deltaTime);
        var orientation = path.EvaluateOrientationAtUnit(m_PreviousPathPosition, m_PositionUnits);
        var place = path.EvaluatePositionAtUnit(m_PreviousPathPosition, m_PositionUnits) + Vector3.Transform(m_PathOffset, orientation);
        if (deltaTime >= 0)
        {
            var up = Vector3.Transform(Vector3.UnitY, orientation);
            var way = m_PreviousCameraPosition - place;
            // Splits the gap along the path's up: the rise closes with m_YDamping, all the rest
            // with m_XDamping.
            var rise = Vector3.Dot(way, up) * up;
            // Counted from the last camera position: with a damping time of 1 second and a step of
            // 0.5, a gap of 10 shrinks to 1. A time of 0 closes it at once.
            place = m_PreviousCameraPosition - Damper.Damp(way - rise, m_XDamping, deltaTime) - Damper.Damp(rise, m_YDamping, deltaTime);
        }
        m_PreviousCameraPosition = state.RawPosition = place;

        var turn = GetTargetOrientationAtPathPoint(orientation, Up);
        if (deltaTime >= 0) turn = Transposer.DampTurn(m_PreviousOrientation, turn, AngularDamping, deltaTime);
        m_PreviousOrientation = state.RawOrientation = turn;
        // A camera that does not roll stays upright, however steeply it looks down.
        if (m_CameraUp is CameraUpMode.Path or CameraUpMode.FollowTarget) state.ReferenceUp = Vector3.Transform(Vector3.UnitY, turn);
    }

    /// <summary>
    /// The FollowTarget modes without a target fall to the last case, like Default: the node's own
    /// forward, with the given up.
    /// </summary>
    public Quaternion GetTargetOrientationAtPathPoint(Quaternion pathOrientation, Vector3 up) => (m_CameraUp, FollowTarget) switch
    {
        (CameraUpMode.Path, _) => pathOrientation,
        (CameraUpMode.PathNoRoll, _) => Rotations.Look(Vector3.Transform(Vector3.UnitZ, pathOrientation), up),
        (CameraUpMode.FollowTarget, { } target) => target.Rotation,
        (CameraUpMode.FollowTargetNoRoll, { } target) => Rotations.Look(target.Forward, up),
        _ => Rotations.Look(Transform.Forward, up),
    };

    private float FindPlaceNear(GEVPathBase path, Vector3 target, float deltaTime)
    {
        var isDistance = m_PositionUnits == GEVPathBase.PositionUnits.Distance;
        // The search works in waypoints, so a distance is converted on the way in and back on the
        // way out. The offset is added last, in m_PositionUnits.
        var last = isDistance ? path.GetPathPositionFromDistance(m_PreviousPathPosition) : m_PreviousPathPosition;
        // After a restart the last place says nothing about where the target is now.
        var radius = deltaTime < 0 || m_AutoDolly.m_SearchRadius < 1 ? WholePath : m_AutoDolly.m_SearchRadius;
        var found = path.FindClosestPoint(target, (int)MathF.Floor(last), radius, m_AutoDolly.m_SearchResolution);
        return (isDistance ? path.GetPathDistanceFromPosition(found) : found) + m_AutoDolly.m_PositionOffset;
    }

    /// <summary>On a closed path the shorter way round.</summary>
    private float MoveAlong(GEVPathBase path, float deltaTime)
    {
        var (last, next, lap) = (m_PreviousPathPosition, m_PathPosition, path.MaxUnit(m_PositionUnits));
        if (lap > 0)
        {
            (last, next) = (path.NormalizeUnit(last, m_PositionUnits), path.NormalizeUnit(next, m_PositionUnits));
            // On a lap of 10, going from 9.5 to 0.5 moves last to -0.5, so the gap is 1 across the
            // join and not 9 back. The result may be negative; evaluation wraps it.
            if (path.Looped && Math.Abs(next - last) > lap / 2) last += next > last ? lap : -lap;
        }
        return last - Damper.Damp(last - next, m_ZDamping, deltaTime);
    }

    [Stored]
    public record struct AutoDolly
    {
        public bool m_Enabled;

        /// <summary>Ahead of the nearest place.</summary>
        public float m_PositionOffset;

        /// <summary>So many pieces on both sides of the last place; below 1 the whole path.</summary>
        public int m_SearchRadius;
        /// <summary>
        /// Steps a piece in the first pass; FindClosestPoint holds them between 1 and 100.
        /// </summary>
        public int m_SearchResolution;

        public AutoDolly(bool enabled, float positionOffset, int searchRadius, int stepsPerSegment) =>
            (m_Enabled, m_PositionOffset, m_SearchRadius, m_SearchResolution) = (enabled, positionOffset, searchRadius, stepsPerSegment);
    }
}
