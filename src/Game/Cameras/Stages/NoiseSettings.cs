namespace Game.Cameras.Stages;

/// <summary>How a camera trembles: layers of noise that add up.</summary>
public class NoiseSettings : DataAsset
{
    [Stored] private TransformNoiseParams[] m_Position = [];
    [Stored] private TransformNoiseParams[] m_Orientation = [];

    public TransformNoiseParams[] PositionNoise => m_Position;

    /// <summary>In degrees.</summary>
    public TransformNoiseParams[] OrientationNoise => m_Orientation;

    public void CopyFrom(NoiseSettings other) => (m_Position, m_Orientation) = ([.. other.m_Position], [.. other.m_Orientation]);

    [Stored]
    public record struct NoiseParams
    {
        public float Amplitude;
        public float Frequency;
    }

    [Stored]
    public record struct TransformNoiseParams
    {
        public NoiseParams X;
        public NoiseParams Y;
        public NoiseParams Z;
    }
}
