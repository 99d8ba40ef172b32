namespace Engine.UI.Graphics;

public partial class Label
{
    [Stored]
    public Font? Font
    {
        get => Style.Font == null ? null : Style.Font;
        set
        {
            if (ReferenceEquals(Style.Font, value)) return;
            Style.Font = value;
            SetAllDirty();
        }
    }

    [Stored] public int FontSize { get => Style.FontSize; set => Change(ref Style.FontSize, value); }
    [Stored] public FontStyle FontStyle { get => Style.Style; set => Change(ref Style.Style, value); }
    [Stored] public float LineSpacing { get => Style.LineSpacing; set => Change(ref Style.LineSpacing, value); }
    [Stored] public bool RichText { get => Style.RichText; set => Change(ref Style.RichText, value); }
    [Stored] public TextAnchor Anchor { get => Style.Anchor; set => Change(ref Style.Anchor, value); }
    [Stored] public bool AlignByGeometry { get => Style.AlignByGeometry; set => Change(ref Style.AlignByGeometry, value); }
    [Stored] public bool BestFit { get => Style.BestFit; set => Change(ref Style.BestFit, value); }
    [Stored] public int BestFitMin { get => Style.BestFitMin; set => Change(ref Style.BestFitMin, value); }
    [Stored] public int BestFitMax { get => Style.BestFitMax; set => Change(ref Style.BestFitMax, value); }
    [Stored] public HorizontalOverflow Horizontal { get => Style.Horizontal; set => Change(ref Style.Horizontal, value); }
    [Stored] public VerticalOverflow Vertical { get => Style.Vertical; set => Change(ref Style.Vertical, value); }

    private void Change<T>(ref T member, T value) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(member, value)) return;
        member = value;
        SetVerticesDirty();
        SetLayoutDirty();
    }
}
