/*
 * Maps SDL's key codes, modifier bits and mouse button numbers to the engine's own values, without
 * any state that changes. ToKey tries a table, then two runs of consecutive keys, then the ASCII
 * range. Input with no counterpart gives None or null, by which SdlInput knows to drop the event.
 */
using SDL;

namespace Engine.Desktop.Input;

/// <summary>The window's key numbers in the game's.</summary>
internal static class SdlKeys
{
    /// <summary>
    /// Keys that neither share an ASCII number nor fit one of the runs in ToKey. Keypad 0 is here
    /// because SDL places it after keypad 9, out of reach of an offset from keypad 1.
    /// </summary>
    private static readonly Dictionary<SDL_Keycode, KeyCode> Others = new()
    {
        [SDL_Keycode.SDLK_KP_ENTER] = KeyCode.KeypadEnter,
        [SDL_Keycode.SDLK_KP_PERIOD] = KeyCode.KeypadPeriod,
        [SDL_Keycode.SDLK_KP_DIVIDE] = KeyCode.KeypadDivide,
        [SDL_Keycode.SDLK_KP_MULTIPLY] = KeyCode.KeypadMultiply,
        [SDL_Keycode.SDLK_KP_MINUS] = KeyCode.KeypadMinus,
        [SDL_Keycode.SDLK_KP_PLUS] = KeyCode.KeypadPlus,
        [SDL_Keycode.SDLK_KP_0] = KeyCode.Keypad0,
        [SDL_Keycode.SDLK_UP] = KeyCode.Up,
        [SDL_Keycode.SDLK_DOWN] = KeyCode.Down,
        [SDL_Keycode.SDLK_RIGHT] = KeyCode.Right,
        [SDL_Keycode.SDLK_LEFT] = KeyCode.Left,
        [SDL_Keycode.SDLK_INSERT] = KeyCode.Insert,
        [SDL_Keycode.SDLK_HOME] = KeyCode.Home,
        [SDL_Keycode.SDLK_END] = KeyCode.End,
        [SDL_Keycode.SDLK_PAGEUP] = KeyCode.PageUp,
        [SDL_Keycode.SDLK_PAGEDOWN] = KeyCode.PageDown,
        [SDL_Keycode.SDLK_RSHIFT] = KeyCode.RightShift,
        [SDL_Keycode.SDLK_LSHIFT] = KeyCode.LeftShift,
        [SDL_Keycode.SDLK_RCTRL] = KeyCode.RightControl,
        [SDL_Keycode.SDLK_LCTRL] = KeyCode.LeftControl,
        [SDL_Keycode.SDLK_RALT] = KeyCode.RightAlt,
        [SDL_Keycode.SDLK_LALT] = KeyCode.LeftAlt,
        [SDL_Keycode.SDLK_RGUI] = KeyCode.RightCommand,
        [SDL_Keycode.SDLK_LGUI] = KeyCode.LeftCommand,
    };

    /// <summary>None for keys that the game does not know.</summary>
    public static KeyCode ToKey(SDL_Keycode key)
    {
        if (Others.TryGetValue(key, out var other)) return other;
        // Relies on F1 to F12 being consecutive in both enums: F5 is 4 past F1 on either side.
        if (key is >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12) return KeyCode.F1 + (int)(key - SDL_Keycode.SDLK_F1);
        // The same by offset for the keypad, so keypad 7 becomes Keypad1 + 6.
        if (key is >= SDL_Keycode.SDLK_KP_1 and <= SDL_Keycode.SDLK_KP_9) return KeyCode.Keypad1 + (int)(key - SDL_Keycode.SDLK_KP_1);
        // Letters, digits and signs have their ASCII numbers on both sides.
        return (uint)key < 128 && Enum.IsDefined((KeyCode)(int)key) ? (KeyCode)(int)key : KeyCode.None;
    }

    public static KeyModifiers ToModifiers(SDL_Keymod held)
    {
        var modifiers = KeyModifiers.None;
        // SDL's mask holds the bits of the left and the right key, so the test is for any bit: one
        // of the two is enough. The masks below work alike, and lock keys are left out.
        if ((held & SDL_Keymod.SDL_KMOD_SHIFT) != 0) modifiers |= KeyModifiers.Shift;
        if ((held & SDL_Keymod.SDL_KMOD_CTRL) != 0) modifiers |= KeyModifiers.Control;
        if ((held & SDL_Keymod.SDL_KMOD_ALT) != 0) modifiers |= KeyModifiers.Alt;
        if ((held & SDL_Keymod.SDL_KMOD_GUI) != 0) modifiers |= KeyModifiers.Command;
        return modifiers;
    }

    /// <summary>
    /// SDL counts buttons from 1 with the middle one second. Further buttons, such as 4 and 5 on
    /// the side, give null.
    /// </summary>
    public static PointerButton? ToButton(int button) => button switch
    {
        1 => PointerButton.Left,
        2 => PointerButton.Middle,
        3 => PointerButton.Right,
        _ => null,
    };
}
