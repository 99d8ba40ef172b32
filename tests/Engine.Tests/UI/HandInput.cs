/*
 * Stores input as a list of actions and plays them onto the frame, in the order they were queued,
 * when Collect is called. The list is then emptied, so each event reaches one frame only.
 */
namespace Engine.Tests.UI;

/// <summary>Input that a test writes down before the frame.</summary>
public sealed class HandInput : IInputSource
{
    private readonly List<Action<InputFrame>> events = [];
    private Vector2 mouse;

    public bool TextInputOn { get; private set; }
    public string ClipboardText { get; set; } = "";

    public void Add(Action<InputFrame> e) => events.Add(e);

    public void Move(float x, float y)
    {
        mouse = new(x, y);
        // The action runs later, in Collect, so it captures a local copy; reading the field would
        // give each queued move the last position.
        var to = mouse;
        Add(f => f.PointerMoved(0, to));
    }

    public void Press(PointerButton button = PointerButton.Left)
    {
        var at = mouse;
        Add(f => f.PointerButton(0, button, true, at));
    }

    public void Release(PointerButton button = PointerButton.Left)
    {
        var at = mouse;
        Add(f => f.PointerButton(0, button, false, at));
    }

    public void Key(KeyCode key, KeyModifiers modifiers = KeyModifiers.None)
    {
        // Down and up are queued together and so arrive in the same frame.
        Add(f => f.KeyChanged(key, true, modifiers));
        Add(f => f.KeyChanged(key, false, modifiers));
    }

    public void Type(string text) => Add(f => f.TextTyped(text));

    public void Collect(InputFrame frame)
    {
        foreach (var e in events) e(frame);
        events.Clear();
    }

    public void SetTextInput(bool on, Vector2 cursor) => TextInputOn = on;
}
