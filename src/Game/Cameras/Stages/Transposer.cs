/*
 * Sets a camera's raw position to the follow target's place plus an offset, which is turned by a
 * reference orientation that depends on the binding mode. A step first calls
 * InitPrevFrameStateInfo, which starts the history afresh when the time is negative, and then
 * TrackTarget, which moves the remembered place and orientation of the target towards the true
 * ones. Damping thus works on the target's pose and not on the camera's, and the offset is added
 * afterwards in full. A derived stage can use the same two calls in the same order with an offset
 * of its own.
 */
namespace Game.Cameras.Stages;

/// <summary>Keeps a place beside the target. What the place turns with is the binding mode; moves and turns reach the camera damped.</summary>
public class Transposer : VisualCameraComponentBase, IVisualCameraBodyComponent, IFieldCheck
{
    public BindingMode m_BindingMode = BindingMode.LockToTargetWithWorldUp;
    public Vector3 m_FollowOffset = new(0, 0, -10);

    // Sideways, up and down, and along the line from the target to the camera; in seconds.
    public float m_XDamping = 1;
    public float m_YDamping = 1;
    public float m_ZDamping = 1;
    public float m_PitchDamping;
    public float m_YawDamping;
    public float m_RollDamping;

    /// <summary>
    /// The damped place of the target, which may lag behind the true one.
    /// </summary>
    private Vector3 m_PreviousTargetPosition;
    private Quaternion m_PreviousReferenceOrientation = Quaternion.Identity;
    private Quaternion m_targetOrientationOnAssign = Quaternion.Identity;
    private Transform? m_previousTarget;

    public enum BindingMode
    {
        /// <summary>As the target stood when it became the target.</summary>
        LockToTargetOnAssign = 0,
        /// <summary>
        /// The target's rotation, tilted upright by Uppify.
        /// </summary>
        LockToTargetWithWorldUp = 1,
        LockToTargetNoRoll = 2,
        LockToTarget = 3,
        /// <summary>
        /// The offset counts along the world's axes, however the target turns.
        /// </summary>
        WorldSpace = 4,

        /// <summary>Behind the target as seen from where the camera comes from.</summary>
        SimpleFollowWithWorldUp = 5,
    }

    public override bool IsValid => IsOn && FollowTarget is not null;

    /// <summary>
    /// Simple follow has no sideways part and stays behind: (3, 2, 10) becomes (0, 2, -10).
    /// </summary>
    protected Vector3 EffectiveOffset => m_BindingMode == BindingMode.SimpleFollowWithWorldUp
        ? new(0, m_FollowOffset.Y, -Math.Abs(m_FollowOffset.Z)) : m_FollowOffset;

    protected Vector3 Damping => new(m_BindingMode == BindingMode.SimpleFollowWithWorldUp ? 0 : m_XDamping, m_YDamping, m_ZDamping);

    protected Vector3 AngularDamping => m_BindingMode switch
    {
        BindingMode.LockToTargetWithWorldUp => new(0, m_YawDamping, 0),
        BindingMode.LockToTargetNoRoll => new(m_PitchDamping, m_YawDamping, 0),
        BindingMode.LockToTarget => new(m_PitchDamping, m_YawDamping, m_RollDamping),
        _ => Vector3.Zero,
    };

    /// <summary>Tilted so that its up points along the given one.</summary>
    public static Quaternion Uppify(Quaternion q, Vector3 up) => Rotations.Between(Vector3.Transform(Vector3.UnitY, q), up) * q;

    public override void MutateCameraState(float deltaTime)
    {
        InitPrevFrameStateInfo(deltaTime);
        if (!IsValid) return;
        var offset = EffectiveOffset;
        TrackTarget(deltaTime, Up, offset, out var position, out var orientation);
        // Written after TrackTarget, because simple follow reads the old RawPosition to find its
        // direction.
        extension!.RawPosition = position + Vector3.Transform(offset, orientation);
        extension.ReferenceUp = Vector3.Transform(Vector3.UnitY, orientation);
    }

    /// <summary>Where the camera would stand without damping.</summary>
    public Vector3 GeTargetCameraPosition(Vector3 worldUp) =>
        IsValid ? FollowTarget!.Position + Vector3.Transform(EffectiveOffset, GetReferenceOrientation(worldUp)) : Vector3.Zero;

    /// <summary>The frame in which the offset counts.</summary>
    public Quaternion GetReferenceOrientation(Vector3 worldUp)
    {
        if (FollowTarget is not { } target) return Quaternion.Identity;
        switch (m_BindingMode)
        {
            case BindingMode.LockToTargetOnAssign: return m_targetOrientationOnAssign;
            case BindingMode.LockToTargetWithWorldUp: return Uppify(target.Rotation, worldUp);
            case BindingMode.LockToTargetNoRoll: return Rotations.Look(target.Forward, worldUp);
            case BindingMode.LockToTarget: return target.Rotation;
            case BindingMode.SimpleFollowWithWorldUp:
                // From the camera to the target. When both are at one place there is no direction
                // to look along.
                var way = target.Position - extension!.RawPosition;
                return way.AlmostZero() ? Quaternion.Identity : Uppify(Rotations.Look(way, worldUp), worldUp);
            default: return Quaternion.Identity;
        }
    }

    void IFieldCheck.CheckFields() => CheckFields();

    /// <summary>
    /// Writes the offset back as simple follow sees it, so a sideways part is lost even if the mode
    /// changes later.
    /// </summary>
    protected virtual void CheckFields() => m_FollowOffset = EffectiveOffset;

    protected void InitPrevFrameStateInfo(float deltaTime)
    {
        // A new target in a running step only renews the orientation taken on assignment. The
        // remembered place stays, so the camera glides over to the new target.
        if (deltaTime < 0 || m_previousTarget != FollowTarget)
        {
            m_previousTarget = FollowTarget;
            m_targetOrientationOnAssign = m_previousTarget == null ? Quaternion.Identity : m_previousTarget.Rotation;
        }
        if (deltaTime >= 0) return;
        // Only a start value: with a negative time TrackTarget adds the whole way and ends on the
        // target itself.
        m_PreviousTargetPosition = Transform.Position;
        m_PreviousReferenceOrientation = GetReferenceOrientation(Up);
    }

    protected void TrackTarget(float deltaTime, Vector3 up, Vector3 desiredCameraOffset, out Vector3 outTargetPosition, out Quaternion outTargetOrient)
    {
        outTargetOrient = GetReferenceOrientation(up);
        if (deltaTime >= 0) outTargetOrient = DampTurn(m_PreviousReferenceOrientation, outTargetOrient, AngularDamping, deltaTime);
        // Kept after damping, so that the next step goes on from what was shown.
        m_PreviousReferenceOrientation = outTargetOrient;

        var way = FollowTarget!.Position - m_PreviousTargetPosition;
        if (deltaTime >= 0)
        {
            // The damping times belong to axes seen along the line between target and camera. An
            // offset near zero gives no such line and could not be normalized, so the camera's own
            // orientation serves instead.
            var frame = desiredCameraOffset.AlmostZero() ? extension!.RawOrientation
                : Rotations.Look(Vector3.Transform(Vector3.Normalize(desiredCameraOffset), outTargetOrient), up);
            // Into that frame, damped axis by axis, and back. If 1 of a way of 4 comes through,
            // the remembered place moves by 1 and 3 are left for later steps.
            way = Vector3.Transform(Damper.Damp(Vector3.Transform(way, Quaternion.Inverse(frame)), Damping, deltaTime), frame);
        }
        outTargetPosition = m_PreviousTargetPosition += way;
    }

    /// <summary>Each angle by its own time, the shorter way.</summary>
    internal static Quaternion DampTurn(Quaternion from, Quaternion to, Vector3 damping, float deltaTime)
    {
        // The turn still missing, seen from the old orientation, so that it can be added on the
        // right below.
        var angles = Rotations.ToEuler(Quaternion.Inverse(from) * to);
        angles = new(Signed(angles.X), Signed(angles.Y), Signed(angles.Z));
        return from * Rotations.FromEuler(Damper.Damp(angles, damping, deltaTime));
    }

    /// <summary>
    /// Without this an angle of 350 would be damped nearly all the way round instead of 10 back;
    /// 180 stays as it is.
    /// </summary>
    private static float Signed(float angle) => angle > 180 ? angle - 360 : angle;
}
