namespace Game.Widgets.Input;

/// <summary>How editing begins and ends, and the keyboard on the screen.</summary>
public partial class LumoInputField
{
    /// <summary>There is one for all fields.</summary>
    private static readonly PerWorld<ITouchKeyboard?> m_Keyboard = new();

    private string m_OriginalText = "";
    private bool m_ShouldActivateNextUpdate, m_HasDoneFocusTransition;

    /// <summary>Editing begins in the late part of the frame.</summary>
    public void ActivateInputField()
    {
        if (textComponent?.Font == null || !Running || !IsInteractable) return;
        if (isFocused && m_Keyboard.Value is { Active: false } keyboard)
        {
            keyboard.Active = true;
            keyboard.Text = m_Text;
        }
        m_ShouldActivateNextUpdate = true;
    }

    public void DeactivateInputField()
    {
        if (!isFocused) return;
        isFocused = m_HasDoneFocusTransition = false;
        if (wasCanceled) text = m_OriginalText;
        if (m_Keyboard.Value is { } keyboard) keyboard.Active = false;
        m_Keyboard.Value = null;
        Keyboard.TextInput = false;
        m_CaretPosition = m_CaretSelectPosition = 0;
        UpdateLabel();
        if (Running) ApplyState(State, false);
        SendOnSubmit();
    }

    public override void OnSelect(UiEvent e)
    {
        base.OnSelect(e);
        ActivateInputField();
    }

    public override void OnDeselect(UiEvent e)
    {
        DeactivateInputField();
        base.OnDeselect(e);
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) ActivateInputField();
    }

    public virtual void OnSubmit(UiEvent e)
    {
        if (!isFocused) ActivateInputField();
    }

    protected void SendOnSubmit() => onEndEdit?.Raise(m_Text.Length > 0 ? m_Text : "\0");

    /// <summary>From the first press until editing ends the field stays highlighted.</summary>
    protected override void ApplyState(ControlState state, bool instant)
    {
        if (m_HasDoneFocusTransition) state = ControlState.Highlighted;
        else m_HasDoneFocusTransition = state == ControlState.Pressed;
        base.ApplyState(state, instant);
    }

    protected override void OnLateUpdate()
    {
        if (m_ShouldActivateNextUpdate)
        {
            m_ShouldActivateNextUpdate = false;
            if (!isFocused)
            {
                ActivateInputFieldInternal();
                return;
            }
        }
        if (!isFocused) return;
        if (InPlaceEditing) Blink();
        else FollowKeyboard();
    }

    private void ActivateInputFieldInternal()
    {
        if (!IsSelected) EventSystem.Current?.Select(Node);
        if (InPlaceEditing)
        {
            Keyboard.TextInput = true;
            SelectAll();
        }
        else OpenKeyboard();
        isFocused = true;
        m_OriginalText = text;
        wasCanceled = false;
        UpdateLabel();
    }

    private void OpenKeyboard()
    {
        var host = Keyboard.TouchKeyboard;
        host.HideInput = shouldHideMobileInput;
        onOpenTouchScreenKeyboard?.Raise(m_Text);
        m_Text = Shielded(m_Text);
        if (MobileEmojiCompatibility && !ShieldEmoji) m_Text = "";
        m_Keyboard.Value = host.Open(m_Text, keyboardType, inputType == InputType.AutoCorrect, multiLine, inputType == InputType.Password, alert: false);
    }

    /// <summary>Its whole text is checked and cut once a frame, and what is left is written back to it.</summary>
    private void FollowKeyboard()
    {
        var keyboard = m_Keyboard.Value;
        if (keyboard is { Active: true })
        {
            if (m_Text != keyboard.Text && !TakeFrom(keyboard)) return;
            if (!keyboard.Done) return;
        }
        if (keyboard is { Cancelled: true }) wasCanceled = true;
        OnDeselect(new());
    }

    /// <summary>False when a line break has ended the editing.</summary>
    private bool TakeFrom(ITouchKeyboard keyboard)
    {
        var typed = keyboard.Text;
        var characters = new UnitPairs();
        m_Text = "";
        foreach (var unit in typed)
        {
            var taken = Checked(m_Text, m_Text.Length, characters.Add(unit is '\r' or '\x3' ? '\n' : unit));
            if (taken == "\n" && m_LineType == LineType.MultiLineSubmit)
            {
                keyboard.Text = m_Text;
                OnDeselect(new());
                return false;
            }
            m_Text += taken;
        }
        m_Text = Shielded(m_Text);
        if (characterLimit > 0) m_Text = GlobalExtends.CutByteString(m_Text, 0, characterLimit);
        m_CaretPosition = m_CaretSelectPosition = m_Text.Length;
        if (m_Text != typed) keyboard.Text = m_Text;
        SendOnValueChangedAndUpdateLabel();
        return true;
    }
}
