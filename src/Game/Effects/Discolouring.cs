namespace Game.Effects;

/// <summary>Tints the figures below its node.</summary>
public class Discolouring : Component
{
    public Color m_color = Color.White;
    public float m_intensity = 1;
}
