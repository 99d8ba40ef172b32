/*
 * Scrolls through many entries with a handful of rows. Open makes the rows and ties area and bar
 * together; Follow then runs on each scroll, moves the rows that have left the view and has them
 * filled anew.
 */
using Engine.UI.Graphics;

namespace Client.Scenes.Interface;

/// <summary>A list of any length with the nodes of one page: rows that leave the view come back at the other end.</summary>
internal sealed class LongList : UiComponent
{
    private readonly List<(UiRect Rect, int Index)> rows = [];
    private ScrollArea area = null!;
    private ScrollBar bar = null!;
    private Action<UiRect, int> show = null!;
    private float rowHeight;
    private int count;

    public void Open(ScrollArea scrolled, ScrollBar beside, int entries, float height, Func<Transform, UiRect> makeRow, Action<UiRect, int> showRow)
    {
        (area, bar, count, rowHeight, show) = (scrolled, beside, entries, height, showRow);
        var content = area.Content!;
        content.SetSize(1, count * rowHeight);
        var view = (area.Viewport ?? area.UiRect).Rect.Height;
        // Two extra rows cover the cut ones at both edges: 520 / 76 gives 6, so 8 are made. Index
        // -1 makes the first Follow fill them.
        for (var i = 0; i < (int)(view / rowHeight) + 2; i++) rows.Add((makeRow(content), -1));
        area.PositionChanged.Add(_ => Follow());
        bar.Changed.Add(v => area.NormalizedPosition = new(0, 1 - v));
        bar.Size = Math.Max(0.08f, view / (count * rowHeight));
        Follow();
    }

    private void Follow()
    {
        var first = Math.Clamp((int)(area.Content!.AnchoredPosition.Y / rowHeight), 0, Math.Max(0, count - rows.Count));
        for (var index = first; index < Math.Min(count, first + rows.Count); index++)
        {
            // An entry keeps its row while in view: with 8 rows, entry 8 takes place 0 just as
            // entry 0 drops out.
            var place = index % rows.Count;
            if (rows[place].Index == index) continue;
            var rect = rows[place].Rect;
            rows[place] = (rect, index);
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = -index * rowHeight };
            show(rect, index);
        }
        bar.Value = 1 - area.NormalizedPosition.Y;
    }
}
