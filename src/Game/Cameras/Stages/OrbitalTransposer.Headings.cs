namespace Game.Cameras.Stages;

// Where the target is heading.
public partial class OrbitalTransposer
{
    private const int SamplesOfStrength = 5;

    public float GetTargetHeading(float currentHeading, Quaternion targetOrientation, float deltaTime)
    {
        if (IsSimpleFollow) return 0;
        if (FollowTarget is not { } target) return currentHeading;
        if (m_Heading.m_HeadingDefinition == Heading.HeadingDefinition.Velocity && mTargetRigidBody == null)
        {
            GameConsole.Warning($"Attempted to use HeadingDerivationMode.Velocity to calculate heading for {Node.Name}. No RigidBody was present on '{target}'. Defaulting to position delta");
            m_Heading.m_HeadingDefinition = Heading.HeadingDefinition.PositionDelta;
        }
        Vector3 way;
        switch (m_Heading.m_HeadingDefinition)
        {
            case Heading.HeadingDefinition.PositionDelta: way = target.Position - mLastTargetPosition; break;
            case Heading.HeadingDefinition.Velocity: way = mTargetRigidBody!.Velocity; break;
            case Heading.HeadingDefinition.TargetForward: way = target.Forward; break;
            default: return 0;
        }

        var size = m_Heading.m_VelocityFilterStrength * SamplesOfStrength;
        if (mHeadingTracker is null || mHeadingTracker.FilterSize != size) mHeadingTracker = new(size);
        mHeadingTracker.DecayHistory();
        var up = Vector3.Transform(Vector3.UnitY, targetOrientation);
        way = way.ProjectOntoPlane(up);
        if (!way.AlmostZero()) mHeadingTracker.Add(way);
        var heading = mHeadingTracker.GetReliableHeading();
        return heading.AlmostZero() ? currentHeading
            : EngineVectorExtensions.SignedAngle(Vector3.Transform(Vector3.UnitZ, targetOrientation), heading, up);
    }

    [Stored]
    public record struct Heading
    {
        public HeadingDefinition m_HeadingDefinition;

        /// <summary>The more, the calmer.</summary>
        public int m_VelocityFilterStrength;
        public float m_HeadingBias;

        public Heading(HeadingDefinition def, int filterStrength, float bias) =>
            (m_HeadingDefinition, m_VelocityFilterStrength, m_HeadingBias) = (def, filterStrength, bias);

        public enum HeadingDefinition
        {
            PositionDelta = 0,
            Velocity = 1,
            TargetForward = 2,
            WorldForward = 3,
        }
    }

    [Stored]
    public record struct Recentering
    {
        private const int None = -1;

        public bool m_enabled;

        /// <summary>Without input.</summary>
        public float m_RecenterWaitTime;
        public float m_RecenteringTime;
        public int m_LegacyHeadingDefinition;
        public int m_LegacyVelocityFilterStrength;

        public Recentering(bool enabled, float recenterWaitTime, float recenteringSpeed)
        {
            (m_enabled, m_RecenterWaitTime, m_RecenteringTime) = (enabled, recenterWaitTime, recenteringSpeed);
            (m_LegacyHeadingDefinition, m_LegacyVelocityFilterStrength) = (None, None);
        }

        public void Validate() => (m_RecenterWaitTime, m_RecenteringTime) = (Math.Max(0, m_RecenterWaitTime), Math.Max(0, m_RecenteringTime));

        /// <summary>Hands over what an older layout kept here, once.</summary>
        public bool LegacyUpgrade(ref int heading, ref int velocityFilter)
        {
            if (m_LegacyHeadingDefinition == None || m_LegacyVelocityFilterStrength == None) return false;
            (heading, velocityFilter) = (m_LegacyHeadingDefinition, m_LegacyVelocityFilterStrength);
            (m_LegacyHeadingDefinition, m_LegacyVelocityFilterStrength) = (None, None);
            return true;
        }
    }
}
