namespace Engine.Input;

[Flags]
public enum KeyModifiers { None, Shift = 1, Control = 2, Alt = 4, Command = 8 }

/// <summary>A pressed key with its code, or one unit of typed text with code None.</summary>
public record struct KeyEvent(KeyCode Key, KeyModifiers Modifiers, char Character);
