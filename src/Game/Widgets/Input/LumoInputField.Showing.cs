namespace Game.Widgets.Input;

/// <summary>Which part of the text is seen.</summary>
public partial class LumoInputField
{
    /// <summary>Holds the whole text, while the label's holds the part that is seen.</summary>
    private readonly TextGenerator m_InputTextCache = new();

    private string shownComposition = "";
    private bool m_PreventFontCallback;
    private int m_DrawStart, m_DrawEnd;

    protected void UpdateLabel()
    {
        if (m_PreventFontCallback || !Running || textComponent is not { Font: not null } label) return;
        m_PreventFontCallback = true;
        shownComposition = isFocused ? Keyboard.Composition : "";
        var shown = text.Insert(Math.Min(m_CaretPosition, text.Length), shownComposition);
        if (placeholder is { } hint) hint.Enabled = shown.Length == 0;
        shown = Masked(shown);
        if (!isFocused) (m_DrawStart, m_DrawEnd) = (0, shown.Length);

        SetDrawRangeToContainCaretPosition(LayOut(label, shown), Math.Min(selectionFocusPosition, shown.Length));
        if (UnitPairs.IsWithin(shown, m_DrawStart)) m_DrawStart++;
        shown = shown[m_DrawStart..m_DrawEnd];

        label.Text = shown;
        // Pictures as large as the letters keep the caret in its place.
        if (LumoTextInc is { } pictures && LumoEmojiHandler.instance is { } emoji) pictures.Text = emoji.DoEmojiTextToLumoRichText(shown, label.FontSize);
        m_PreventFontCallback = false;
        ShowCaret();
    }

    private string Masked(string shown) => inputType == InputType.Password ? new(asteriskChar, shown.Length) : shown;

    /// <summary>Gives the room in pixels.</summary>
    private Vector2 LayOut(Label label, string shown)
    {
        var settings = label.GetSettings(label.UiRect.Rect.Size) with { OutOfBounds = true };
        if (!multiLine) settings.Horizontal = HorizontalOverflow.Overflow;
        m_InputTextCache.Generate(shown, settings);
        return settings.Extents * settings.ScaleFactor;
    }

    private void SetDrawRangeToContainCaretPosition(Vector2 room, int caret)
    {
        var (letters, lines) = (m_InputTextCache.Characters, m_InputTextCache.Lines);
        if (!multiLine)
        {
            (m_DrawStart, m_DrawEnd) = Fit(m_DrawStart, caret, caret, m_InputTextCache.VisibleCount, room.X, i => letters[i].Width);
            return;
        }
        var line = DetermineCharacterLine(caret, m_InputTextCache);
        var (first, end) = Fit(DetermineCharacterLine(m_DrawStart, m_InputTextCache), line, line + 1, lines.Count, room.Y, i => lines[i].Height);
        (m_DrawStart, m_DrawEnd) = (lines[first].Start, end < lines.Count ? lines[end].Start : m_InputTextCache.VisibleCount);
    }

    /// <summary>As many letters or lines as there is room for: from where they began until now, unless the wanted ones lie outside.</summary>
    private static (int First, int End) Fit(int first, int wanted, int wantedEnd, int count, float room, Func<int, float> sizeOf)
    {
        first = Math.Min(first, wanted);
        var (end, left) = (first, room);
        while (end < count && left >= sizeOf(end)) left -= sizeOf(end++);
        if (end < wantedEnd) (first, end, left) = (wantedEnd, wantedEnd, room);
        else if (end < count) left = 0;
        while (first > 0 && left >= sizeOf(first - 1)) left -= sizeOf(--first);
        return (Math.Min(first, wanted), end);
    }

    private int DetermineCharacterLine(int charPos, TextGenerator gen)
    {
        var line = 0;
        while (multiLine && line + 1 < gen.Lines.Count && charPos >= gen.Lines[line + 1].Start) line++;
        return line;
    }

    /// <summary>The last place for the caret on that line.</summary>
    private static int EndOfLine(int line, TextGenerator gen) => line + 1 < gen.Lines.Count ? gen.Lines[line + 1].Start - 1 : gen.VisibleCount;
}
