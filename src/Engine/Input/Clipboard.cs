namespace Engine.Input;

/// <summary>Shared with the other programs of the desktop.</summary>
public static class Clipboard
{
    /// <summary>Never null.</summary>
    public static string Text
    {
        get => InputFrame.Source?.ClipboardText ?? "";
        set
        {
            if (InputFrame.Source is { } source) source.ClipboardText = value ?? "";
        }
    }
}
