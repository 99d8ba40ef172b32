/*
 * Places a camera on a circle around the follow target by turning the Transposer's offset about
 * the up axis by a heading. In each step MutateCameraState asks HeadingUpdater for that heading.
 * By default this runs UpdateHeading on m_XAxis, which takes the player's input first and, after a
 * pause without any, lets Recenter move the axis towards the target heading. The turned offset
 * then goes through the inherited TrackTarget, which damps the target's moves and turns. Turn and
 * offset are kept from step to step, to tell the player's move from the target's.
 */
namespace Game.Cameras.Stages;

/// <summary>Swings around the target as the player turns it, and drifts back behind the target when left alone.</summary>
public partial class OrbitalTransposer : Transposer
{
    /// <summary>A setting of an older layout that is not there.</summary>
    private const float Absent = float.MaxValue;
    private const float OldSpeedFactor = 10;

    /// <summary>
    /// Captures nothing, so one delegate serves all instances. The axis goes by ref because
    /// UpdateHeading changes it.
    /// </summary>
    private static readonly UpdateHeadingDelegate ByAxis = static (orbital, deltaTime, up) => orbital.UpdateHeading(deltaTime, up, ref orbital.m_XAxis);

    public Heading m_Heading = new(Heading.HeadingDefinition.TargetForward, 4, 0);
    public Recentering m_RecenterToTargetHeading = new(true, 1, 2);

    /// <summary>Its value is the heading in degrees.</summary>
    public AxisState m_XAxis = new(300, 2, 1, 0, "Mouse X", true);

    public float m_LegacyRadius = Absent;
    public float m_LegacyHeightOffset = Absent;
    public float m_LegacyHeadingBias = Absent;

    [NotStored] public UpdateHeadingDelegate HeadingUpdater = ByAxis;

    private double mLastHeadingAxisInputTime;
    /// <summary>
    /// The last recentering step in degrees, not a speed per second. At 0 the next drift starts
    /// from rest.
    /// </summary>
    private float mHeadingRecenteringVelocity;
    private Vector3 mLastTargetPosition;
    private HeadingTracker? mHeadingTracker;
    private MovingBody? mTargetRigidBody;
    private Transform? previousTarget;
    private Quaternion mHeadingPrevFrame = Quaternion.Identity;
    private Vector3 mOffsetPrevFrame;

    public delegate float UpdateHeadingDelegate(OrbitalTransposer orbital, float deltaTime, Vector3 up);

    public Transform? PreviousTarget
    {
        get => previousTarget == null ? null : previousTarget;
        set => previousTarget = value;
    }

    private bool IsSimpleFollow => m_BindingMode == BindingMode.SimpleFollowWithWorldUp;

    /// <summary>
    /// Goes up to the root first: C below B below A gives "/A/B/C".
    /// </summary>
    public static string GetFullName(Node? node) =>
        node == null ? "" : (node.Transform.Parent is { } parent ? GetFullName(parent.Node) : "") + "/" + node.Name;

    public override void MutateCameraState(float deltaTime)
    {
        InitPrevFrameStateInfo(deltaTime);
        if (FollowTarget != PreviousTarget) TakeTarget(FollowTarget);
        var heading = HeadingUpdater(this, deltaTime, Up);
        if (!IsValid) return;

        var state = extension!;
        // Overwritten only after the updater has run, so that the last step's place is still there
        // for it.
        mLastTargetPosition = FollowTarget!.Position;
        // In simple follow the heading is only this step's turn, so a bias added here would swing
        // the camera on in every step.
        if (!IsSimpleFollow) heading += m_Heading.m_HeadingBias;
        var (turn, offset) = (EngineQuaternionExtensions.About(Up, heading), EffectiveOffset);
        var turned = Vector3.Transform(offset, turn);
        TrackTarget(deltaTime, Up, turned, out var position, out var orientation);
        state.ReferenceUp = Vector3.Transform(Vector3.UnitY, orientation);

        // What the player has turned is no move for the aim to lag behind.
        if (deltaTime >= 0)
            state.PositionDampingBypass = Vector3.Transform(turned - Vector3.Transform(mOffsetPrevFrame, mHeadingPrevFrame), orientation);
        state.RawPosition = position + Vector3.Transform(offset, orientation * turn);
        (mHeadingPrevFrame, mOffsetPrevFrame) = (IsSimpleFollow ? Quaternion.Identity : turn, offset);
    }

    public float UpdateHeading(float deltaTime, Vector3 up, ref AxisState axis)
    {
        if (deltaTime >= 0 && axis.Update(deltaTime))
        {
            // Input restarts the wait and drops the pace gathered so far.
            mLastHeadingAxisInputTime = Clock.Now;
            mHeadingRecenteringVelocity = 0;
        }
        var target = GetTargetHeading(axis.Value, GetReferenceOrientation(up), deltaTime);
        // With no step before, the axis jumps to the target heading, or keeps its value if
        // recentering is off.
        if (deltaTime < 0)
        {
            mHeadingRecenteringVelocity = 0;
            if (m_RecenterToTargetHeading.m_enabled) axis.Value = target;
        }
        else if (!IsSimpleFollow && m_RecenterToTargetHeading.m_enabled && Clock.Now > mLastHeadingAxisInputTime + m_RecenterToTargetHeading.m_RecenterWaitTime)
            Recenter(deltaTime, target, ref axis);

        var heading = axis.Value;
        // The reference orientation of the next step comes from where the camera then stands,
        // which already contains this turn. Left in the axis, it would be applied again.
        if (IsSimpleFollow) axis.Value = 0;
        return heading;
    }

    protected override void OnEnable()
    {
        m_XAxis.SetThresholds(0, 360, true);
        // Makes the next step that has a target run TakeTarget, even for the same target as
        // before.
        PreviousTarget = null;
        mLastTargetPosition = Vector3.Zero;
    }

    protected override void CheckFields()
    {
        // Runs before the checks below, so that they see the converted values. Setting the three
        // back to Absent keeps a second check from dividing the speeds again.
        if (m_LegacyRadius != Absent && m_LegacyHeightOffset != Absent && m_LegacyHeadingBias != Absent) TakeOldSettings();
        m_XAxis.Validate();
        m_RecenterToTargetHeading.Validate();
        base.CheckFields();
    }

    private void TakeOldSettings()
    {
        m_FollowOffset = new(0, m_LegacyHeightOffset, -m_LegacyRadius);
        m_Heading.m_HeadingBias = m_LegacyHeadingBias;
        (m_LegacyRadius, m_LegacyHeightOffset, m_LegacyHeadingBias) = (Absent, Absent, Absent);
        m_XAxis.m_MaxSpeed /= OldSpeedFactor;
        m_XAxis.m_AccelTime /= OldSpeedFactor;
        m_XAxis.m_DecelTime /= OldSpeedFactor;
        // An enum field cannot be passed as a ref int, so the value goes through a local and back.
        var definition = (int)m_Heading.m_HeadingDefinition;
        m_RecenterToTargetHeading.LegacyUpgrade(ref definition, ref m_Heading.m_VelocityFilterStrength);
        m_Heading.m_HeadingDefinition = (Heading.HeadingDefinition)definition;
    }

    private void TakeTarget(Transform? target)
    {
        PreviousTarget = target;
        mTargetRigidBody = target?.Node.Get<MovingBody>();
        mLastTargetPosition = target?.Position ?? Vector3.Zero;
        mHeadingTracker = null;
    }

    /// <summary>Faster and faster, then slower as it arrives.</summary>
    private void Recenter(float deltaTime, float target, ref AxisState axis)
    {
        var time = m_RecenterToTargetHeading.m_RecenteringTime / 3;
        // Also catches a time of 0 before the division below.
        if (deltaTime >= time)
        {
            axis.Value = target;
            return;
        }
        var left = Maths.AngleDifference(axis.Value, target);
        if (Math.Abs(left) < Epsilon)
        {
            axis.Value = target;
            mHeadingRecenteringVelocity = 0;
            return;
        }
        var scale = deltaTime / time;
        var step = left * Math.Min(1, scale);
        var speedingUp = step - mHeadingRecenteringVelocity;
        // A step larger than the last one the same way is only approached. With a time of 1, a
        // deltaTime of 0.1 and 90 degrees left, the full step is 9, but from rest it becomes 0.9
        // and the next one 0.9 + 0.891 = 1.791. Once the full step is no larger than the last, it
        // is taken as it is and shrinks with the way left.
        if (step * speedingUp > 0) step = mHeadingRecenteringVelocity + step * scale;
        axis.Value += step;
        mHeadingRecenteringVelocity = step;
    }
}
