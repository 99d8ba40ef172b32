namespace Engine.Fonts;

/// <summary>Everything besides the string that decides what a text looks like. Sizes are in local units.</summary>
public record struct TextSettings
{
    public Font? Font;
    public int FontSize;
    public FontStyle Style;
    public float LineSpacing;
    public bool RichText;
    public TextAnchor Anchor;
    public bool AlignByGeometry, BestFit;
    public int BestFitMin, BestFitMax;
    public HorizontalOverflow Horizontal;
    public VerticalOverflow Vertical;
    public Color Color;

    /// <summary>Pixels for each local unit.</summary>
    public float ScaleFactor;
    public Vector2 Extents, Pivot;

    /// <summary>Lays out everything, also what lies below the rectangle.</summary>
    public bool OutOfBounds;

    public TextSettings(TextStyle style)
    {
        (Font, FontSize, Style, LineSpacing, RichText) = (style.Font, style.FontSize, style.Style, style.LineSpacing, style.RichText);
        (Anchor, AlignByGeometry, Horizontal, Vertical) = (style.Anchor, style.AlignByGeometry, style.Horizontal, style.Vertical);
        (BestFit, BestFitMin, BestFitMax) = (style.BestFit, style.BestFitMin, style.BestFitMax);
        Color = Color.White;
        ScaleFactor = 1;
    }
}
