/*
 * Moves its node along a path at a steady speed. Both engine hooks call Ride, which acts in the
 * one chosen by m_UpdateMethod, advances m_Position and hands it to SetCartPosition to place and
 * turn the node.
 */
namespace Game.Cameras.Paths;

/// <summary>Rides along a path.</summary>
public class DollyCart : Component
{
    public GEVPathBase? m_Path;
    public UpdateMethod m_UpdateMethod;
    public GEVPathBase.PositionUnits m_PositionUnits = GEVPathBase.PositionUnits.Distance;

    /// <summary>Units a second.</summary>
    public float m_Speed;
    public float m_Position;

    public enum UpdateMethod
    {
        Update = 0,
        FixedUpdate = 1,
    }

    public void SetCartPosition(float distanceAlongPath)
    {
        if (m_Path == null) return;
        // The normalized place is kept: a closed path starts over, an open one holds the cart at
        // its end.
        m_Position = m_Path.NormalizeUnit(distanceAlongPath, m_PositionUnits);
        Transform.Position = m_Path.EvaluatePositionAtUnit(m_Position, m_PositionUnits);
        Transform.Rotation = m_Path.EvaluateOrientationAtUnit(m_Position, m_PositionUnits);
    }

    protected override void OnUpdate() => Ride(UpdateMethod.Update);

    protected override void OnFixedStep() => Ride(UpdateMethod.FixedUpdate);

    private void Ride(UpdateMethod now)
    {
        if (now != m_UpdateMethod) return;
        m_Position += m_Speed * Clock.Delta;
        SetCartPosition(m_Position);
    }
}
