/*
 * Edits one line of text from keyboard, clipboard and program. A left press or submit starts
 * editing; OnUpdateSelected then reads the waiting keys and Take turns each into a caret move or
 * an edit, and edits go through Change, which shows the text and raises Changed. Return, Escape,
 * deselecting or disabling ends it in StopEditing, which raises EditEnded. The caret counts UTF-16
 * units and must not stand between the halves of a surrogate pair.
 */
using System.Text;

namespace Engine.UI.Controls;

/// <summary>One line of text that the player types.</summary>
public partial class TextField : Control, IUpdateSelected, ISubmit, ICanvasElement
{
    private string text = "", textBefore = "";
    /// <summary>
    /// Holds the first half of a pair from one key to the next. It must not become readonly, or Add
    /// would change only a copy.
    /// </summary>
    private UnitPairs typed;
    private int caret;
    private Label? label;
    private Graphic? placeholder;

    public Signal<string> Changed { get; set; } = new();
    public Signal<string> EditEnded { get; set; } = new();

    /// <summary>Gives the character to insert at the index; U+0000 refuses.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    [Stored]
    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            // A limit that falls inside a pair cuts one unit earlier: a, b and a pair with limit 3
            // become "ab".
            if (CharacterLimit > 0 && value.Length > CharacterLimit) value = value[..(UnitPairs.IsWithin(value, CharacterLimit) ? CharacterLimit - 1 : CharacterLimit)];
            Change(value);
        }
    }

    /// <summary>0 is none.</summary>
    [Stored] public int CharacterLimit { get; set; }

    [Stored]
    public Label? Label
    {
        get => label == null ? null : label;
        set
        {
            label = value;
            Show();
        }
    }

    /// <summary>Seen while the field is empty.</summary>
    [Stored]
    public Graphic? Placeholder
    {
        get => placeholder == null ? null : placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    public bool IsFocused { get; private set; }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (e.Button != PointerButton.Left || !IsInteractable) return;
        // Puts the caret at the end when editing begins, so the touched place is applied after it.
        // In a focused field it does nothing and only the caret moves.
        StartEditing();
        if (Label is { } shown && shown.UiRect.ScreenToLocal(e.Position, e.PressCamera, out var local)) MoveCaret(WithoutComposition(IndexAt(shown, local.X)));
    }

    public virtual void OnSubmit(UiEvent e) => StartEditing();

    public override void OnDeselect(UiEvent e) => StopEditing();

    /// <summary>While the player types, keys belong to the field.</summary>
    public virtual void OnUpdateSelected(UiEvent e)
    {
        if (!IsFocused) return;
        // The loop asks for focus before each key because Take may end editing; keys behind a
        // Return or Escape are left unread.
        e.Use();
        while (IsFocused && Keyboard.TryRead(out var key)) Take(key);
        FollowComposition();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    protected override void OnDisable()
    {
        // A field that is switched off while being edited still gives the keyboard back and raises
        // EditEnded.
        StopEditing();
        base.OnDisable();
    }

    protected override void OnDestroy()
    {
        Changed?.Clear();
        EditEnded?.Clear();
        Validate = null;
    }

    private void StartEditing()
    {
        if (IsFocused || !IsInteractable) return;
        IsFocused = true;
        // Kept for Escape. A second start during editing returns above, so this stays the text
        // from before the first key.
        textBefore = text;
        caret = text.Length;
        Keyboard.TextInput = true;
        ShowCaret();
        Show();
    }

    private void StopEditing()
    {
        if (!IsFocused) return;
        // Cleared first, so a listener of EditEnded that leads back here, say by disabling the
        // field, finds nothing left to do.
        IsFocused = false;
        Keyboard.TextInput = false;
        composition = "";
        HideCaret();
        Show();
        EditEnded?.Raise(text);
    }

    /// <summary>The player may go on with a text that was there before its limit: only what the program sets is cut.</summary>
    private void Change(string value)
    {
        if (text == value) return;
        text = value;
        // The new text may be shorter than the old one. Methods that move the caret with an edit
        // set it before they call Change, so that it is right when Changed is raised.
        caret = Math.Min(caret, text.Length);
        Show();
        Changed?.Raise(text);
    }

    private void Take(in KeyEvent key)
    {
        switch (key.Key)
        {
            case KeyCode.None: Insert(key.Character); break;
            case KeyCode.Return or KeyCode.KeypadEnter: StopEditing(); break;
            case KeyCode.Escape:
                // Raises Changed if the text differs, so listeners that followed the typing also
                // get the old text back.
                Change(textBefore);
                StopEditing();
                break;
            case KeyCode.Backspace: Delete(Step(-1), caret); break;
            case KeyCode.Delete: Delete(caret, Step(1)); break;
            case KeyCode.Left: MoveCaret(Step(-1)); break;
            case KeyCode.Right: MoveCaret(Step(1)); break;
            case KeyCode.Home: MoveCaret(0); break;
            case KeyCode.End: MoveCaret(text.Length); break;
            // V without Control or Command does nothing here, since characters come in under
            // KeyCode.None.
            case KeyCode.V when (key.Modifiers & (KeyModifiers.Control | KeyModifiers.Command)) != 0: Paste(); break;
        }
    }

    /// <summary>In one piece, unless somebody wants to see the text before each character.</summary>
    private void Paste()
    {
        var piece = new StringBuilder();
        foreach (var unit in Clipboard.Text)
        {
            var shown = unit is '\n' or '\t' ? ' ' : unit;
            // The gathered piece counts towards the limit: "abc" with limit 5 takes only "xy" of
            // "xyz". With Validate the piece stays empty, each Insert changes the text itself, and
            // the last Change finds nothing new.
            if (Validate is null) piece.Append(Fitting(shown, text.Length + piece.Length));
            else Insert(shown);
        }
        var place = caret;
        caret += piece.Length;
        Change(text.Insert(place, piece.ToString()));
    }

    /// <summary>The whole character that ends with the unit, or nothing.</summary>
    private string Fitting(char unit, int length)
    {
        var character = unit is < ' ' or '\x7f' ? "" : typed.Add(unit);
        // A pair counts as two units and is taken whole or not at all: at length 4 with limit 5 it
        // is refused.
        return CharacterLimit > 0 && length + character.Length > CharacterLimit ? "" : character;
    }

    private void Insert(char unit)
    {
        var character = Fitting(unit, text.Length);
        if (character.Length == 0) return;
        // Works on copies, so if Validate refuses the second half of a pair, text and caret are as
        // before.
        var (place, changed) = (caret, text);
        foreach (var part in character)
        {
            var taken = Validate is null ? part : Validate(changed, place, part);
            if (taken == '\0') return;
            changed = changed.Insert(place++, taken.ToString());
        }
        caret = place;
        Change(changed);
    }

    private void Delete(int from, int to)
    {
        // Both are equal for Backspace at the beginning and Delete at the end. Otherwise from must
        // be the smaller one.
        if (from == to) return;
        caret = from;
        Change(text.Remove(from, to - from));
    }

    /// <summary>The next place for the caret; pairs stay together.</summary>
    private int Step(int direction)
    {
        var next = Math.Clamp(caret + direction, 0, text.Length);
        // In a, a pair and b, going left from 3 reaches 2, between the halves, and so goes on to
        // 1.
        return UnitPairs.IsWithin(text, next) ? next + direction : next;
    }
}
