using System.Text;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop.Window;

/// <summary>A box of the desktop itself, for questions that must not depend on the game's own screens.</summary>
public static unsafe class MessageBox
{
    /// <summary>Waits for the answer and gives the number of the button; -1 when the box was closed or cannot be shown.</summary>
    public static int Ask(string title, string text, params string[] buttons)
    {
        var texts = new byte[buttons.Length][];
        var data = stackalloc SDL_MessageBoxButtonData[buttons.Length];
        var pins = new System.Runtime.InteropServices.GCHandle[buttons.Length];
        for (var i = 0; i < buttons.Length; i++)
        {
            texts[i] = Encoding.UTF8.GetBytes(buttons[i] + '\0');
            pins[i] = System.Runtime.InteropServices.GCHandle.Alloc(texts[i], System.Runtime.InteropServices.GCHandleType.Pinned);
            data[i] = new() { buttonID = i, text = (byte*)pins[i].AddrOfPinnedObject() };
        }
        var answer = -1;
        fixed (byte* titleText = Encoding.UTF8.GetBytes(title + '\0'), boxText = Encoding.UTF8.GetBytes(text + '\0'))
        {
            var box = new SDL_MessageBoxData
            {
                flags = SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION | SDL_MessageBoxFlags.SDL_MESSAGEBOX_BUTTONS_LEFT_TO_RIGHT,
                title = titleText, message = boxText, numbuttons = buttons.Length, buttons = data,
            };
            if (!SDL_ShowMessageBox(&box, &answer)) GameConsole.Warning($"'{text}' cannot be asked: {SDL_GetError()}");
        }
        foreach (var pin in pins) pin.Free();
        return answer;
    }
}
