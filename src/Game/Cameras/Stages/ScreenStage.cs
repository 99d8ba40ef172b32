namespace Game.Cameras.Stages;

/// <summary>
/// A stage that keeps its target near a place of the screen. Inside the dead zone the target moves freely, through the soft zone
/// around it it is brought back gently, and it never leaves that. Places are shares of the screen, from its upper left corner.
/// </summary>
public abstract class ScreenStage : VisualCameraComponentBase
{
    private const float LargestBias = 0.5f, LargestSoftZone = 2;

    /// <summary>Aims at where the target will be so many seconds later.</summary>
    public float m_LookaheadTime;
    public float m_LookaheadSmoothing = 10;

    public float m_ScreenX = 0.5f;
    public float m_ScreenY = 0.5f;
    public float m_DeadZoneWidth = 0.1f;
    public float m_DeadZoneHeight = 0.1f;
    public float m_SoftZoneWidth = 0.8f;
    public float m_SoftZoneHeight = 0.8f;

    /// <summary>Moves the soft zone against the dead zone, by a share of the room between them.</summary>
    public float m_BiasX;
    public float m_BiasY;

    protected readonly PositionPredictor m_Predictor = new();

    /// <summary>What the last step framed.</summary>
    public Vector3 TrackedPoint { get; protected set; }

    /// <summary>The dead zone.</summary>
    public Rect SoftGuideRect
    {
        get => Around(new(m_ScreenX, m_ScreenY), m_DeadZoneWidth, m_DeadZoneHeight);
        set
        {
            (m_DeadZoneWidth, m_DeadZoneHeight) = (Math.Clamp(value.Width, 0, 1), Math.Clamp(value.Height, 0, 1));
            m_ScreenX = Math.Clamp(value.X + m_DeadZoneWidth / 2, 0, 1);
            m_ScreenY = Math.Clamp(value.Y + m_DeadZoneHeight / 2, 0, 1);
            (m_SoftZoneWidth, m_SoftZoneHeight) = (Math.Max(m_SoftZoneWidth, m_DeadZoneWidth), Math.Max(m_SoftZoneHeight, m_DeadZoneHeight));
        }
    }

    /// <summary>The soft zone.</summary>
    public Rect HardGuideRect
    {
        get => Around(
            new(m_ScreenX + m_BiasX * (m_SoftZoneWidth - m_DeadZoneWidth), m_ScreenY + m_BiasY * (m_SoftZoneHeight - m_DeadZoneHeight)),
            m_SoftZoneWidth, m_SoftZoneHeight);
        set
        {
            (m_SoftZoneWidth, m_SoftZoneHeight) = (Math.Clamp(value.Width, 0, LargestSoftZone), Math.Clamp(value.Height, 0, LargestSoftZone));
            (m_DeadZoneWidth, m_DeadZoneHeight) = (Math.Min(m_DeadZoneWidth, m_SoftZoneWidth), Math.Min(m_DeadZoneHeight, m_SoftZoneHeight));
            m_BiasX = Bias(value.Center.X - m_ScreenX, m_SoftZoneWidth - m_DeadZoneWidth);
            m_BiasY = Bias(value.Center.Y - m_ScreenY, m_SoftZoneHeight - m_DeadZoneHeight);
        }
    }

    /// <summary>Takes the target's place of this frame.</summary>
    protected void Track(Vector3 target)
    {
        m_Predictor.Smoothing = m_LookaheadSmoothing;
        m_Predictor.AddPosition(target);
        TrackedPoint = m_LookaheadTime > 0 ? m_Predictor.PredictPosition(m_LookaheadTime) : target;
    }

    protected static Rect Around(Vector2 center, float width, float height) => new(center.X - width / 2, center.Y - height / 2, width, height);

    private static float Bias(float way, float room) => room < Epsilon ? 0 : Math.Clamp(way / room, -LargestBias, LargestBias);
}
