namespace Game.StartUp.Developer;

/// <summary>Frames a second, counted over short stretches of real time.</summary>
public sealed class FpsInfo
{
    private float m_UpdateInterval, m_CurrentFps, m_Accumulator, m_TimeLeft;
    private int m_Frames;

    public FpsInfo(float updateInterval) => UpdateInterval = updateInterval;

    public float CurrentFps => m_CurrentFps;

    public float UpdateInterval
    {
        get => m_UpdateInterval;
        set
        {
            if (value <= 0) throw new ArgumentOutOfRangeException(nameof(value), "Update interval is invalid.");
            m_UpdateInterval = value;
            Reset();
        }
    }

    public void Reset() => (m_Accumulator, m_TimeLeft, m_CurrentFps, m_Frames) = (0, 0, 0, 0);

    public void Update(float elapseSeconds, float realElapseSeconds)
    {
        m_Frames++;
        m_Accumulator += realElapseSeconds;
        m_TimeLeft -= realElapseSeconds;
        if (m_TimeLeft > 0) return;
        m_CurrentFps = m_Accumulator > 0 ? m_Frames / m_Accumulator : 0;
        (m_Frames, m_Accumulator) = (0, 0);
        m_TimeLeft += m_UpdateInterval;
    }
}
