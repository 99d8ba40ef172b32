namespace Engine.Input;

/// <summary>Where input comes from: the window, or a test.</summary>
public interface IInputSource
{
    /// <summary>Once a frame: tells the frame what has happened, in order.</summary>
    void Collect(InputFrame frame);

    /// <summary>While on, typed text arrives and the input method shows its candidates at the cursor.</summary>
    void SetTextInput(bool on, Vector2 cursor);
    string ClipboardText { get; set; }
}
