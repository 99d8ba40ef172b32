namespace Engine.Fonts;

/// <summary>How a text looks and fills its rectangle.</summary>
[Stored]
public class TextStyle
{
    /// <summary>Without one nothing is drawn.</summary>
    public Font? Font;
    public int FontSize = 14;
    public FontStyle Style;
    public float LineSpacing = 1;
    public bool RichText = true;
    public TextAnchor Anchor;

    /// <summary>Aligns the ink instead of the advances.</summary>
    public bool AlignByGeometry;
    public bool BestFit;
    public int BestFitMin = 10, BestFitMax = 40;
    public HorizontalOverflow Horizontal;
    public VerticalOverflow Vertical;
}
