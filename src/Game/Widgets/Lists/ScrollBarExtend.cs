/*
 * Converts between a scroll bar's 0 to 1 value and the content's offset in a scroll area, using
 * the length that overflows the view. Creation hooks both change events, and start puts both at
 * the beginning. The offset last set from the bar is remembered, and content movement is measured
 * against it.
 */
namespace Game.Widgets.Lists;

/// <summary>Ties a scroll bar and a scroll area together, each way with a threshold, so that neither drives the other in circles.</summary>
public class ScrollBarExtend : Component
{
    private const float checkContentPos = 2;
    private const float checkScrollbarValue = 0.05f;

    public ScrollBar? scrollbar;
    public ScrollArea? scrollRect;

    private float lastContentPos, lastScrollbarValue;

    protected override void OnCreate()
    {
        if (scrollbar == null || scrollRect == null) return;
        // A new event replaces the old one, so handlers added before this are lost.
        scrollbar.Changed = new();
        scrollbar.Changed.Add(MoveContent);
        scrollRect.PositionChanged = new();
        scrollRect.PositionChanged.Add(_ => MoveBar());
    }

    protected override void OnStart()
    {
        if (scrollbar == null || scrollRect == null || scrollRect.Content is not { } content) return;
        scrollbar.Value = 0;
        content.AnchoredPosition = Vector2.Zero;
        lastContentPos = 0;
    }

    private void MoveBar()
    {
        if (scrollbar == null || !scrollbar.Node.Active || scrollRect!.Content is not { } content) return;
        var scrolled = scrollRect.Vertical ? content.AnchoredPosition.Y : -content.AnchoredPosition.X;
        if (Math.Abs(scrolled - lastContentPos) < checkContentPos) return;
        // Content that fits the view gives 0, which also avoids dividing by zero.
        scrollbar.Value = Hidden(content) is > 0 and var hidden ? scrolled / hidden : 0;
    }

    private void MoveContent(float value)
    {
        // The ends skip the threshold: 0.97 to 1 is only 0.03, yet must reach the end.
        if (value is not (0 or 1) && Math.Abs(lastScrollbarValue - value) < checkScrollbarValue || scrollRect == null || scrollRect.Content is not { } content) return;
        lastScrollbarValue = value;
        // With 400 hidden, 0.25 gives 100; MoveBar then finds no difference and stops.
        lastContentPos = MathF.Round(Hidden(content) * value);
        var place = content.AnchoredPosition;
        content.AnchoredPosition = scrollRect.Vertical ? place with { Y = lastContentPos } : place with { X = -lastContentPos };
    }

    private float Hidden(UiRect content)
    {
        var hidden = content.Rect.Size - (scrollRect!.Viewport ?? scrollRect.UiRect).Rect.Size;
        return Math.Max(0, scrollRect.Vertical ? hidden.Y : hidden.X);
    }
}
