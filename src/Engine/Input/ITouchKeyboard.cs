namespace Engine.Input;

public enum TouchKeyboardKind { Default = 0, Ascii = 1, NumbersAndPunctuation = 2, NumberPad = 4, Email = 7 }

/// <summary>A keyboard on the screen that has been opened for a text.</summary>
public interface ITouchKeyboard
{
    string Text { get; set; }
    bool Active { get; set; }
    bool Done { get; }
    bool Cancelled { get; }
}
