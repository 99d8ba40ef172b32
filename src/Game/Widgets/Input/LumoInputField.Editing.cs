namespace Game.Widgets.Input;

/// <summary>What keys do to the text. Pairs of units that make one character stay together.</summary>
public partial class LumoInputField
{
    private static readonly char[] kSeparators = [' ', '.', ','];

    private UnitPairs typed;
    private int m_CaretPosition, m_CaretSelectPosition;

    public enum EditState { Continue = 0, Finish = 1 }

    /// <summary>The end of the selection that moves.</summary>
    public int selectionFocusPosition
    {
        get => m_CaretSelectPosition + Keyboard.Composition.Length;
        set
        {
            if (Keyboard.Composition.Length == 0) m_CaretSelectPosition = ClampPos(value);
        }
    }

    /// <summary>The end that stays; the caret when nothing is selected.</summary>
    public int selectionAnchorPosition
    {
        get => m_CaretPosition + Keyboard.Composition.Length;
        set
        {
            if (Keyboard.Composition.Length == 0) m_CaretPosition = ClampPos(value);
        }
    }

    public int caretPosition
    {
        get => selectionFocusPosition;
        set => selectionAnchorPosition = selectionFocusPosition = value;
    }

    private bool hasSelection => m_CaretPosition != m_CaretSelectPosition;
    private int First => Math.Min(m_CaretPosition, m_CaretSelectPosition);
    private int Last => Math.Max(m_CaretPosition, m_CaretSelectPosition);

    public void MoveTextStart(bool shift)
    {
        MoveTo(0, shift);
        UpdateLabel();
    }

    public void MoveTextEnd(bool shift)
    {
        MoveTo(text.Length, shift);
        UpdateLabel();
    }

    public void ProcessEvent(KeyEvent e) => KeyPressed(e);

    /// <summary>Keys belong to the field that is edited.</summary>
    public virtual void OnUpdateSelected(UiEvent e)
    {
        if (!isFocused) return;
        e.Use();
        var hasChanged = shownComposition != Keyboard.Composition;
        while (Keyboard.TryRead(out var key))
        {
            hasChanged = true;
            if (KeyPressed(key) == EditState.Continue) continue;
            DeactivateInputField();
            break;
        }
        if (hasChanged) UpdateLabel();
    }

    protected virtual void Append(string input)
    {
        if (!InPlaceEditing) return;
        foreach (var unit in Shielded(input))
            if (unit >= ' ') Append(unit);
    }

    protected virtual void Append(char input)
    {
        if (!InPlaceEditing) return;
        // Emoji are taken out unit by unit.
        var character = Checked(text, m_CaretPosition, ShieldEmoji ? input.ToString() : typed.Add(input));
        if (character.Length > 0) Insert(character);
    }

    protected EditState KeyPressed(KeyEvent e)
    {
        var isControl = (e.Modifiers & (KeyModifiers.Control | KeyModifiers.Command)) != 0;
        var isControlOnly = isControl && (e.Modifiers & (KeyModifiers.Shift | KeyModifiers.Alt)) == 0;
        var isShift = (e.Modifiers & KeyModifiers.Shift) != 0;
        switch (e.Key)
        {
            case KeyCode.Backspace: Erase(hasSelection ? First : Step(First, -1), Last); break;
            case KeyCode.Delete: Erase(First, hasSelection ? Last : Step(Last, 1)); break;
            case KeyCode.Home: MoveTextStart(isShift); break;
            case KeyCode.End: MoveTextEnd(isShift); break;
            case KeyCode.A when isControlOnly: SelectAll(); break;
            case KeyCode.C when isControlOnly: Copy(); break;
            case KeyCode.V when isControlOnly: Append(Clipboard.Text); break;
            case KeyCode.X when isControlOnly:
                if (Copy()) Erase(First, Last);
                break;
            case KeyCode.Left: MoveSideways(-1, isShift, isControl); break;
            case KeyCode.Right: MoveSideways(1, isShift, isControl); break;
            case KeyCode.Up: MoveUp(isShift); break;
            case KeyCode.Down: MoveDown(isShift); break;
            case KeyCode.Return or KeyCode.KeypadEnter when m_LineType != LineType.MultiLineNewline: return EditState.Finish;
            case KeyCode.Escape:
                wasCanceled = true;
                return EditState.Finish;
            default: Type(e.Character); break;
        }
        return EditState.Continue;
    }

    private void Type(char unit)
    {
        if (unit == '\t' && !multiLine) return;
        if (unit is '\r' or '\x3') unit = '\n';
        if (IsValidChar(unit)) Append(unit);
    }

    /// <summary>The font has it. Halves of pairs have no glyph of their own.</summary>
    private bool IsValidChar(char c) => c is '\t' or '\n' || char.IsSurrogate(c) || c != '\x7f' && textComponent?.Font is { } font && font.HasGlyph(c);

    /// <summary>Checks each unit of a character. When one is refused, nothing is left.</summary>
    private string Checked(string present, int pos, string character)
    {
        var taken = "";
        foreach (var unit in character)
        {
            var (before, place) = (present.Insert(pos, taken), pos + taken.Length);
            var part = onValidateInput is { } check ? check(before, place, unit) : Validate(before, place, unit);
            if (part == '\0') return "";
            taken += part;
        }
        return taken;
    }

    /// <summary>In the place of the selection. Full is full: a selection is gone all the same.</summary>
    private void Insert(string character)
    {
        var before = text;
        Remove(First, Last);
        if (characterLimit > 0 && GlobalExtends.GetUWidthLength(text + character[..^1]) >= characterLimit) return;
        var present = text.Insert(m_CaretPosition, character);
        var typedUpTo = present[..(m_CaretPosition + character.Length)];
        m_Text = Shielded(present);
        var isWhole = m_Text.Length == present.Length;
        m_CaretPosition = m_CaretSelectPosition = isWhole ? typedUpTo.Length : typedUpTo.Count(static unit => !isEmojiCharacter(unit));
        if (isWhole || m_Text != before) onValueChange?.Raise(text);
    }

    private void Remove(int from, int to)
    {
        if (from == to) return;
        m_Text = text.Remove(from, to - from);
        m_CaretPosition = m_CaretSelectPosition = from;
    }

    private void Erase(int from, int to)
    {
        if (from == to) return;
        Remove(from, to);
        SendOnValueChangedAndUpdateLabel();
    }

    /// <summary>What is hidden on the screen does not get onto the clipboard.</summary>
    private bool Copy()
    {
        if (m_InputType == InputType.Password || !hasSelection) return false;
        Clipboard.Text = text[First..Last];
        return true;
    }

    /// <summary>Never between the halves of a character.</summary>
    private int ClampPos(int pos, int direction = -1)
    {
        pos = Math.Clamp(pos, 0, text.Length);
        return UnitPairs.IsWithin(text, pos) ? pos + direction : pos;
    }

    private int Step(int from, int direction) => ClampPos(from + direction, direction);

    private void SelectAll() => (m_CaretPosition, m_CaretSelectPosition) = (text.Length, 0);

    private void MoveTo(int pos, bool shift)
    {
        m_CaretSelectPosition = ClampPos(pos);
        if (!shift) m_CaretPosition = m_CaretSelectPosition;
    }

    private void MoveSideways(int direction, bool shift, bool ctrl)
    {
        if (hasSelection && !shift) MoveTo(direction < 0 ? First : Last, false);
        else if (ctrl) MoveTo(direction < 0 ? FindtPrevWordBegin() : FindtNextWordBegin(), shift);
        else MoveTo(Step(m_CaretSelectPosition, direction), shift);
    }

    private int FindtNextWordBegin()
    {
        var from = m_CaretSelectPosition + 1;
        return from < text.Length && text.IndexOfAny(kSeparators, from) is >= 0 and var found ? found + 1 : text.Length;
    }

    private int FindtPrevWordBegin()
    {
        var from = m_CaretSelectPosition - 2;
        return from >= 0 ? text.LastIndexOfAny(kSeparators, from) + 1 : 0;
    }

    private void MoveUp(bool shift)
    {
        if (hasSelection && !shift) MoveTo(First, false);
        MoveTo(LinesAreLaidOut() ? LineUpCharacterPosition(m_CaretSelectPosition) : 0, shift);
    }

    private void MoveDown(bool shift)
    {
        if (hasSelection && !shift) MoveTo(Last, false);
        MoveTo(LinesAreLaidOut() ? LineDownCharacterPosition(m_CaretSelectPosition) : text.Length, shift);
    }

    /// <summary>As the text is now: letters may have come since it was shown.</summary>
    private bool LinesAreLaidOut()
    {
        if (!multiLine || textComponent is not { Font: not null } label) return false;
        LayOut(label, Masked(text));
        return true;
    }

    private int LineUpCharacterPosition(int from)
    {
        var line = DetermineCharacterLine(from, m_InputTextCache);
        return line == 0 ? 0 : NearestBelow(from, line - 1);
    }

    private int LineDownCharacterPosition(int from)
    {
        var line = DetermineCharacterLine(from, m_InputTextCache);
        return line + 1 >= m_InputTextCache.Lines.Count ? text.Length : NearestBelow(from, line + 1);
    }

    /// <summary>The place on another line at the same distance from the left.</summary>
    private int NearestBelow(int from, int line)
    {
        var letters = m_InputTextCache.Characters;
        var (i, end) = (m_InputTextCache.Lines[line].Start, EndOfLine(line, m_InputTextCache));
        while (i < end && letters[i].Cursor.X < letters[from].Cursor.X) i++;
        return i;
    }
}
