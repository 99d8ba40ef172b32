namespace Game.Widgets.Input;

/// <summary>
/// The game's text field: selection, passwords, several lines, checked characters, a limit by the room that the text takes, and
/// emoji shown as pictures. Texts come from the keys or, where there is one, from the keyboard on the screen.
/// </summary>
public partial class LumoInputField : Control, IUpdateSelected, ISubmit, IPointerClick, IBeginDrag, IDrag, IEndDrag, ICanvasElement
{
    private static readonly Color HighlightColor = new Color32(168, 206, 255, 192);

    private Label? m_TextComponent;
    private LumoTextIncSprites? m_LumoTextComponent;
    private Graphic? m_Placeholder;
    private string m_Text = "";
    private char m_AsteriskChar = '*';
    private bool m_HideMobileInput;
    private Color m_SelectionColor = HighlightColor;

    /// <summary>Without <see cref="ShieldEmoji"/>: the keyboard on the screen opens with an empty text.</summary>
    public bool MobileEmojiCompatibility = true;
    /// <summary>Takes emoji out of everything that is typed or pasted.</summary>
    public bool ShieldEmoji = true;

    public delegate char OnValidateInput(string text, int charIndex, char addedChar);

    /// <summary>Tells the text when editing has ended; an empty one as U+0000.</summary>
    public Signal<string>? onEndEdit { get; set; } = new();
    public Signal<string>? onValueChange { get; set; } = new();
    public Signal<string>? onOpenTouchScreenKeyboard { get; set; } = new();

    /// <summary>Takes the place of the field's own checks. U+0000 refuses the character.</summary>
    public OnValidateInput? onValidateInput { get; set; }

    [Stored]
    public string text
    {
        get => m_Keyboard.Value is { Active: true } keyboard && !InPlaceEditing && IsSelected ? keyboard.Text : m_Text;
        set
        {
            value ??= "";
            if (text == value) return;
            m_Text = value;
            if (m_Keyboard.Value is { Active: false } keyboard) keyboard.Text = value;
            if (m_CaretPosition > value.Length) m_CaretPosition = m_CaretSelectPosition = value.Length;
            (m_CaretPosition, m_CaretSelectPosition) = (ClampPos(m_CaretPosition), ClampPos(m_CaretSelectPosition));
            SendOnValueChangedAndUpdateLabel();
        }
    }

    /// <summary>Shows the part of the text that there is room for.</summary>
    [Stored]
    public Label? textComponent
    {
        get => m_TextComponent == null ? null : m_TextComponent;
        set => m_TextComponent = value;
    }

    /// <summary>Shows the same with pictures for the emoji.</summary>
    [Stored]
    public LumoTextIncSprites? LumoTextInc
    {
        get => m_LumoTextComponent == null ? null : m_LumoTextComponent;
        set => m_LumoTextComponent = value;
    }

    /// <summary>Seen while the field is empty.</summary>
    [Stored]
    public Graphic? placeholder
    {
        get => m_Placeholder == null ? null : m_Placeholder;
        set => m_Placeholder = value;
    }

    [Stored] public Color selectionColor { get => m_SelectionColor; set => m_SelectionColor = value; }
    [Stored] public char asteriskChar { get => m_AsteriskChar; set => m_AsteriskChar = value; }

    /// <summary>By <see cref="GlobalExtends.GetUWidthLength"/>; 0 is none.</summary>
    [Stored] public int characterLimit { get; set; }

    /// <summary>A field that is edited in place always shows its own caret.</summary>
    [Stored]
    public bool shouldHideMobileInput
    {
        get => InPlaceEditing || m_HideMobileInput;
        set => m_HideMobileInput = value;
    }

    public bool isFocused { get; private set; }
    public bool wasCanceled { get; private set; }

    private static bool InPlaceEditing => !Keyboard.TouchKeyboard.IsSupported;

    private bool IsSelected => EventSystem.Current is { } events && events.Selected == Node;

    /// <summary>As <see cref="LumoTextInc"/> shows it.</summary>
    public string TryGetTextWithEmoji() => LumoTextInc != null && LumoEmojiHandler.instance is { } emoji ? emoji.DoEmojiTextToLumoRichText(m_Text, -1) : m_Text;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (textComponent == null)
        {
            textComponent = Part<Label>("Text");
            if (LumoTextInc == null) LumoTextInc = Part<LumoTextIncSprites>("LumoText");
        }
        if (placeholder == null) placeholder = Part<Label>("Placeholder");
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        (m_DrawStart, m_DrawEnd) = (0, m_Text.Length);
        if (textComponent is { } label) label.VerticesMarked += UpdateLabel;
        UpdateLabel();
    }

    protected override void OnStart()
    {
        base.OnStart();
        ChooseText();
        MakeCaret();
    }

    protected override void OnDisable()
    {
        DeactivateInputField();
        if (textComponent is { } label) label.VerticesMarked -= UpdateLabel;
        UiRebuild.Remove(this);
        if (m_CachedInputRenderer != null) m_CachedInputRenderer.Clear();
        base.OnDisable();
    }

    protected override void OnDestroy()
    {
        if (caretRectTrans != null) caretRectTrans.Node.Destroy();
        onEndEdit?.Clear();
        onValueChange?.Clear();
        onOpenTouchScreenKeyboard?.Clear();
        onValidateInput = null;
        base.OnDestroy();
    }

    protected void SendOnValueChangedAndUpdateLabel()
    {
        onValueChange?.Raise(text);
        UpdateLabel();
    }

    private T? Part<T>(string name) where T : Component => Transform.Find(name)?.Node.Get<T>();

    /// <summary>With pictures for emoji the plain text is still laid out, for the caret, but not seen.</summary>
    private void ChooseText()
    {
        if (LumoTextInc is not { } pictures) return;
        if (LumoEmojiHandler.instance is null) pictures.Node.Active = false;
        else if (textComponent is { } label)
        {
            var group = label.Node.GetOrAdd<UiGroup>();
            (group.Alpha, group.BlocksRaycasts) = (0, false);
        }
    }
}
