/*
 * Translates SDL events into calls on the engine's input frame. Collect sets the frame that is to
 * be filled; after that, each event the window raises goes through Take into it at once. Positions
 * are converted on the way, as SDL counts from the top and the engine from the bottom. The mouse
 * is pointer 0 and fingers are numbered from 1, so both can be used side by side.
 */
using Engine.Desktop.Window;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop.Input;

/// <summary>Mouse, fingers, keys, typed text and clipboard of the native window.</summary>
public sealed unsafe class SdlInput : IInputSource
{
    private readonly SdlWindow window;
    /// <summary>
    /// The pointer number of each finger, held from its first event until it is lifted or
    /// cancelled.
    /// </summary>
    private readonly Dictionary<SDL_FingerID, int> fingers = [];
    private InputFrame? frame;

    public SdlInput(SdlWindow window)
    {
        this.window = window;
        // SDL would otherwise also send mouse events for touches, and one tap would arrive both as
        // pointer 0 and as a finger.
        SDL_SetHint("SDL_TOUCH_MOUSE_EVENTS", "0");
        window.EventReceived += Take;
    }

    public string ClipboardText
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    /// <summary>The window collects its events just before; they go straight into the frame.</summary>
    public void Collect(InputFrame newFrame) => frame = newFrame;

    public void SetTextInput(bool on, Vector2 cursor)
    {
        if (!on)
        {
            SDL_StopTextInput(window.Handle);
            return;
        }
        var point = ToDesktop(cursor);
        // Desktop y grows downwards, so the area reaches from 24 points above the cursor to the
        // cursor itself: for y = 300 it covers 276 to 300. Input methods place their windows by
        // it.
        var area = new SDL_Rect { x = (int)point.X, y = (int)point.Y - 24, w = 1, h = 24 };
        SDL_SetTextInputArea(window.Handle, &area, 0);
        // Calling again with a moved cursor only updates the area; input that is already active is
        // not started anew.
        if (!SDL_TextInputActive(window.Handle)) SDL_StartTextInput(window.Handle);
    }

    private void Take(in SDL_Event e)
    {
        // Events before the first Collect have no frame to go to and are dropped.
        if (frame is null) return;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                frame.PointerMoved(0, FromDesktop(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (SdlKeys.ToButton(e.button.button) is { } button) frame.PointerButton(0, button, e.button.down, FromDesktop(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // With a flipped wheel SDL reports both axes with the opposite sign, and -1 turns
                // them back.
                frame.WheelTurned(new Vector2(e.wheel.x, e.wheel.y) * (e.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -1 : 1));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
                or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(e.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                // Keys without a counterpart are dropped. A held key makes SDL send repeated
                // downs, and these are passed on as well.
                if (SdlKeys.ToKey(e.key.key) is var key and not KeyCode.None) frame.KeyChanged(key, e.key.down, SdlKeys.ToModifiers(e.key.mod));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                frame.TextTyped(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                frame.CompositionChanged(e.edit.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                frame.FocusChanged(e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
        }
    }

    /// <summary>Fingers count from 1; a lifted one gives its number back.</summary>
    private void TakeFinger(in SDL_TouchFingerEvent finger)
    {
        if (!fingers.TryGetValue(finger.fingerID, out var id))
        {
            // Takes the lowest free number: if fingers 1 and 2 are down and 1 is lifted, the next
            // finger becomes 1 while the other remains 2.
            id = 1;
            while (fingers.ContainsValue(id)) id++;
            fingers[finger.fingerID] = id;
        }
        // SDL gives finger positions as fractions of the window from the top left, so no pixel
        // density is needed. With a height of 1080, y = 0.25 becomes 810.
        var position = new Vector2(finger.x * Screen.Width, (1 - finger.y) * Screen.Height);
        if (finger.type == SDL_EventType.SDL_EVENT_FINGER_MOTION)
        {
            frame!.PointerMoved(id, position);
            return;
        }
        // A cancelled finger counts as lifted, so its button does not stay down and its number
        // becomes free.
        var isDown = finger.type == SDL_EventType.SDL_EVENT_FINGER_DOWN;
        frame!.PointerButton(id, PointerButton.Left, isDown, position);
        if (!isDown) fingers.Remove(finger.fingerID);
    }

    /// <summary>The desktop counts points from the top left, the game drawing pixels from the bottom left.</summary>
    private Vector2 FromDesktop(float x, float y)
    {
        // With density 2, a window of 2000 x 1000 pixels and a drawing of 1000 x 500, the point
        // (100, 50) is window pixel (200, 100) and ends as (100, 450).
        var pixel = new Vector2(x, y) * window.PixelDensity;
        return new(pixel.X * Screen.Width / Screen.WindowWidth, Screen.Height - pixel.Y * Screen.Height / Screen.WindowHeight);
    }

    private Vector2 ToDesktop(Vector2 drawing)
    {
        var pixel = new Vector2(drawing.X * Screen.WindowWidth / Screen.Width, (Screen.Height - drawing.Y) * Screen.WindowHeight / Screen.Height);
        // Undoes FromDesktop step by step. The lower bound keeps a density of 0 from causing a
        // division by zero.
        return pixel / Math.Max(window.PixelDensity, 0.1f);
    }
}
