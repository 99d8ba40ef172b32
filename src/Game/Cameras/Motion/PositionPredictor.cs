namespace Game.Cameras.Motion;

/// <summary>Watches a target and guesses where it will be.</summary>
public sealed class PositionPredictor
{
    private const float kSmoothingDefault = 10;
    private const int SmallestRadius = 10, MostSteps = 6;

    private Vector3 m_Position;
    private float mSmoothing = kSmoothingDefault;
    private GaussianWindow1D_Vector3 m_Velocity = new(kSmoothingDefault), m_Accel = new(kSmoothingDefault);

    /// <summary>A change forgets everything seen so far.</summary>
    public float Smoothing
    {
        get => mSmoothing;
        set
        {
            if (value == mSmoothing) return;
            mSmoothing = value;
            var radius = Math.Max(SmallestRadius, (int)MathF.Floor(value * 1.5f));
            (m_Velocity, m_Accel) = (new(value, radius), new(value, radius));
        }
    }

    public bool IsEmpty => m_Velocity.IsEmpty();

    public void Reset()
    {
        m_Velocity.Reset();
        m_Accel.Reset();
    }

    /// <summary>Once a frame. While the game stands still the target has no speed to learn from.</summary>
    public void AddPosition(Vector3 pos)
    {
        if (IsEmpty) m_Velocity.AddValue(Vector3.Zero);
        else if (Clock.Delta > 0)
        {
            var velocity = (pos - m_Position) / Clock.Delta;
            var before = m_Velocity.Value();
            m_Velocity.AddValue(velocity);
            m_Accel.AddValue(velocity - before);
        }
        m_Position = pos;
    }

    /// <summary>The acceleration turns with the way, so that a target on a curve is guessed on the curve.</summary>
    public Vector3 PredictPosition(float lookaheadTime)
    {
        var steps = Clock.Delta > 0 ? (int)Math.Min(MathF.Round(lookaheadTime / Clock.Delta), MostSteps) : 0;
        if (steps < 1) return m_Position;
        var position = m_Position;
        var velocity = m_Velocity.IsEmpty() ? Vector3.Zero : m_Velocity.Value();
        var acceleration = m_Accel.IsEmpty() ? Vector3.Zero : m_Accel.Value();
        var time = lookaheadTime / steps;
        for (var i = 0; i < steps; i++)
        {
            position += velocity * time;
            var next = velocity + acceleration * time;
            acceleration = Vector3.Transform(acceleration, Rotations.Between(velocity, next));
            velocity = next;
        }
        return position;
    }
}
