namespace Engine.Input;

/// <summary>Opens the device's keyboard on the screen. Where there is none, fields are edited in place.</summary>
public interface ITouchKeyboardHost
{
    bool IsSupported { get; }
    bool HideInput { get; set; }
    ITouchKeyboard? Open(string text, TouchKeyboardKind kind, bool autocorrect, bool multiline, bool secure, bool alert);
}

/// <summary>The desktop has real keys.</summary>
internal sealed class NoTouchKeyboard : ITouchKeyboardHost
{
    public bool IsSupported => false;
    public bool HideInput { get; set; }

    public ITouchKeyboard? Open(string text, TouchKeyboardKind kind, bool autocorrect, bool multiline, bool secure, bool alert) => null;
}
