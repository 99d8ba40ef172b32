namespace Engine.Input;

/// <summary>Keys, typed text and the input method.</summary>
public static class Keyboard
{
    private static readonly HashSet<KeyCode> Down = [], Pressed = [], Released = [];
    private static readonly Queue<KeyEvent> Events = new();
    private static bool textInput;
    private static Vector2 textCursor;

    /// <summary>Text that the input method holds; empty again before its characters arrive.</summary>
    public static string Composition { get; private set; } = "";

    /// <summary>Text arrives only while it is on.</summary>
    public static bool TextInput
    {
        get => textInput;
        set
        {
            if (textInput == value) return;
            textInput = value;
            Composition = "";
            InputFrame.Source?.SetTextInput(value, textCursor);
        }
    }

    /// <summary>Where the input method shows its candidates, in screen pixels.</summary>
    public static Vector2 TextCursor
    {
        get => textCursor;
        set
        {
            if (textCursor == value) return;
            textCursor = value;
            if (textInput) InputFrame.Source?.SetTextInput(true, value);
        }
    }

    public static ITouchKeyboardHost TouchKeyboard { get; set; } = new NoTouchKeyboard();

    public static bool IsDown(KeyCode k) => Down.Contains(k);
    public static bool WasPressed(KeyCode k) => Pressed.Contains(k);
    public static bool WasReleased(KeyCode k) => Released.Contains(k);

    /// <summary>Pressed keys and typed characters, oldest first. What nobody reads is dropped at the end of the frame.</summary>
    public static bool TryRead(out KeyEvent e) => Events.TryDequeue(out e);

    internal static void Start()
    {
        Down.Clear();
        BeginFrame();
        Events.Clear();
        (textInput, textCursor, Composition) = (false, default, "");
        TouchKeyboard = new NoTouchKeyboard();
    }

    internal static void BeginFrame()
    {
        Pressed.Clear();
        Released.Clear();
    }

    internal static void EndFrame() => Events.Clear();

    internal static void Press(KeyCode key, bool isDown, KeyModifiers modifiers)
    {
        if (!isDown)
        {
            if (Down.Remove(key)) Released.Add(key);
            return;
        }
        if (Composition.Length > 0) return;
        if (Down.Add(key)) Pressed.Add(key);
        Events.Enqueue(new(key, modifiers | HeldModifiers(), key switch
        {
            KeyCode.Return or KeyCode.KeypadEnter => '\n',
            KeyCode.Tab => '\t',
            _ => '\0',
        }));
    }

    /// <summary>The system tells the modifiers of now, which may have been let go since the key was pressed.</summary>
    private static KeyModifiers HeldModifiers()
    {
        var held = KeyModifiers.None;
        if (Down.Contains(KeyCode.LeftShift) || Down.Contains(KeyCode.RightShift)) held |= KeyModifiers.Shift;
        if (Down.Contains(KeyCode.LeftControl) || Down.Contains(KeyCode.RightControl)) held |= KeyModifiers.Control;
        if (Down.Contains(KeyCode.LeftAlt) || Down.Contains(KeyCode.RightAlt)) held |= KeyModifiers.Alt;
        if (Down.Contains(KeyCode.LeftCommand) || Down.Contains(KeyCode.RightCommand)) held |= KeyModifiers.Command;
        return held;
    }

    internal static void Type(string text)
    {
        if (!textInput) return;
        Composition = "";
        foreach (var unit in text) Events.Enqueue(new(KeyCode.None, KeyModifiers.None, unit));
    }

    internal static void Compose(string text)
    {
        if (textInput) Composition = text ?? "";
    }

    internal static void LoseFocus()
    {
        foreach (var key in Down) Released.Add(key);
        Down.Clear();
        Composition = "";
    }
}
