namespace Game.Widgets.Texts;

/// <summary>A label that carries a letter spacing for the screens; its letters stand as the typeface has them.</summary>
public class SpacingText : Label
{
    private float m_spacing;

    [Stored]
    public float spacing
    {
        get => m_spacing;
        set
        {
            if (m_spacing == value) return;
            m_spacing = value;
            SetVerticesDirty();
        }
    }
}
