using System.Runtime.InteropServices;

namespace Game.Widgets.Input;

/// <summary>What keys do to the text. Pairs of units that make one character stay together.</summary>
public partial class LumoInputField
{
    private static readonly char[] kSeparators = [' ', '.', ','];

    private UnitPairs typed;
    /// <summary>The last text that is known to hold no emoji: a long one is not searched for each letter.</summary>
    private string? shielded;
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
        if (InPlaceEditing) AppendAll(string.Concat(Shielded(input).Where(static unit => unit >= ' ')));
    }

    protected virtual void Append(char input)
    {
        if (InPlaceEditing && Insert(Checked(text, m_CaretPosition, Character(input)))) onValueChange?.Raise(text);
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

    /// <summary>The same text as if each unit had been typed, but told once.</summary>
    private void AppendAll(string units)
    {
        var (done, isSelectionGone, hasChanged) = (0, false, false);
        try
        {
            // A script that checks the letters sees the text as it stands.
            while (done < units.Length && (onValidateInput is not null || !isSelectionGone))
            {
                var character = Checked(text, m_CaretPosition, Character(units[done++]));
                hasChanged |= Insert(character);
                isSelectionGone |= character.Length > 0;
            }
            hasChanged |= InsertRest(units.AsSpan(done));
        }
        finally
        {
            if (hasChanged) onValueChange?.Raise(text);
        }
    }

    /// <summary>Makes one new text for all: for each letter of a long one that would take minutes.</summary>
    private bool InsertRest(ReadOnlySpan<char> units)
    {
        var before = new List<char>(m_CaretPosition + units.Length);
        before.AddRange(text.AsSpan(0, m_CaretPosition));
        var behind = text.AsSpan(m_CaretPosition);
        var room = characterLimit > 0 ? characterLimit - GlobalExtends.GetUWidthLength(text) : int.MaxValue;
        foreach (var unit in units)
        {
            var character = Character(unit);
            if (character.Length == 0 || GlobalExtends.GetUWidthLength(character[..^1]) >= room) continue;
            var start = before.Count;
            foreach (var part in character)
            {
                var taken = Validate(CollectionsMarshal.AsSpan(before), behind, part);
                if (taken != '\0') before.Add(taken);
            }
            if (characterLimit > 0) room -= GlobalExtends.GetUWidthLength(new(CollectionsMarshal.AsSpan(before)[start..]));
        }
        if (before.Count == m_CaretPosition) return false;
        m_Text = string.Concat(CollectionsMarshal.AsSpan(before), behind);
        m_CaretPosition = m_CaretSelectPosition = before.Count;
        return true;
    }

    /// <summary>Nothing yet for the first half of a pair. Emoji are taken out unit by unit.</summary>
    private string Character(char unit) => ShieldEmoji ? unit.ToString() : typed.Add(unit);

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

    /// <summary>In the place of the selection. Full is full: a selection is gone all the same. False when there is nothing to tell.</summary>
    private bool Insert(string character)
    {
        if (character.Length == 0) return false;
        var before = text;
        Remove(First, Last);
        if (characterLimit > 0 && GlobalExtends.GetUWidthLength(text + character[..^1]) >= characterLimit) return false;
        var present = text.Insert(m_CaretPosition, character);
        var caret = m_CaretPosition + character.Length;
        var isWhole = !ShieldEmoji || !HasEmojiCharacter(ReferenceEquals(text, shielded) ? character : present);
        m_Text = isWhole ? present : GetShieldEmojiText(present);
        m_CaretPosition = m_CaretSelectPosition = isWhole ? caret : present[..caret].Count(static unit => !isEmojiCharacter(unit));
        shielded = ShieldEmoji ? m_Text : null;
        return isWhole || m_Text != before;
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
