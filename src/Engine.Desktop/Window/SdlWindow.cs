/*
 * Opens the native window through SDL, gives it an OpenGL context and turns SDL's event queue into
 * properties that can be read between polls. The constructor starts SDL's video part, sets the
 * context attributes, creates window and context, and throws NoWindowException with SDL's reason
 * at the first of these that fails. From then on CollectEvents has to run regularly: each event
 * first updates size, focus, minimised and closing state in Follow and then goes to the
 * subscribers of EventReceived. MakeCurrent and Swap use the same handle and context, which
 * Dispose destroys and sets to null.
 */
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop.Window;

/// <summary>Takes part in the window's events: pointer, keys and text are collected this way.</summary>
public delegate void SdlEventHandler(in SDL_Event e);

/// <summary>The native window with its OpenGL 3.3 context.</summary>
public sealed unsafe class SdlWindow : IWindow, IDisposable
{
    private SDL_GLContextState* context;

    public SdlWindow(string title, int width = 1280, int height = 720, bool hidden = false)
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw Failed("video");
        // SDL applies these attributes to windows and contexts made afterwards, so they have to
        // come before SDL_CreateWindow.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        // With high pixel density the drawing surface may hold more pixels than the window has
        // points, which is why ReadSize asks for pixels and not for the size given here.
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (hidden) flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        Handle = SDL_CreateWindow(title, width, height, flags);
        if (Handle == null) throw Failed("window");
        context = SDL_GL_CreateContext(Handle);
        if (context == null) throw Failed("OpenGL 3.3 context");
        // Swap then waits for the display's refresh. The result is not checked, so a driver that
        // refuses still gives a usable window.
        SDL_GL_SetSwapInterval(1);
        ReadSize();
        HasFocus = true;
        Displays = ReadDisplays();
    }

    /// <summary>Every event, in order, while <see cref="CollectEvents"/> runs.</summary>
    public event SdlEventHandler? EventReceived;

    public SDL_Window* Handle { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Pixels for each point in which the desktop counts pointer positions.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(Handle);
    /// <summary>
    /// A scale of 1 gives 96 and 1.5 gives 144. SDL reports 0 when it fails; the lower bound turns
    /// that into 9.6, so a division by this value stays finite.
    /// </summary>
    public float Dpi => 96 * Math.Max(SDL_GetWindowDisplayScale(Handle), 0.1f);

    public int RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
            // Rates are rounded, so 59.94 gives 60. An unknown mode or rate also counts as 60.
            return mode == null || mode->refresh_rate <= 0 ? 60 : (int)MathF.Round(mode->refresh_rate);
        }
    }

    /// <summary>
    /// Read once in the constructor; a display connected later does not appear here.
    /// </summary>
    public IReadOnlyList<(int Width, int Height)> Displays { get; }
    public bool HasFocus { get; private set; }
    public bool IsMinimised { get; private set; }
    public bool IsClosing { get; private set; }

    public bool KeepScreenOn
    {
        set
        {
            if (value) SDL_DisableScreenSaver();
            else SDL_EnableScreenSaver();
        }
    }

    public void CollectEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            // Follow comes first so that subscribers already see the new size and focus.
            Follow(e);
            EventReceived?.Invoke(e);
        }
    }

    public void OpenUrl(string url) => SDL_OpenURL(url);

    public void SetSize(int width, int height)
    {
        SDL_SetWindowSize(Handle, width, height);
        // The desktop may apply a new size later, so this waits for it, up to SDL's own time
        // limit. Width and Height follow only when CollectEvents meets the size event.
        SDL_SyncWindow(Handle);
    }

    /// <summary>The connection to the desktop stays: a virtual display starts anew, and refuses the next window, when its last guest leaves.</summary>
    public void Dispose()
    {
        if (Handle == null) return;
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Handle);
        context = null;
        Handle = null;
    }

    internal static nint GetFunction(string name) => SDL_GL_GetProcAddress(name);

    internal void MakeCurrent() => SDL_GL_MakeCurrent(Handle, context);

    internal void Swap() => SDL_GL_SwapWindow(Handle);

    private void Follow(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED: IsClosing = true; break;
            // The number of pixels can change without the size in points, for instance on a
            // display of another density, so both events lead to a new reading.
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED: ReadSize(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: HasFocus = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: HasFocus = false; break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED: IsMinimised = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED: IsMinimised = false; break;
        }
    }

    private void ReadSize()
    {
        int width, height;
        // A failed or empty reading keeps the last size, so once a size was read, Width and Height
        // stay at 1 or more.
        if (!SDL_GetWindowSizeInPixels(Handle, &width, &height) || width < 1 || height < 1) return;
        (Width, Height) = (width, height);
    }

    private static List<(int, int)> ReadDisplays()
    {
        var displays = new List<(int, int)>();
        // SDL gives null on failure; the loop then runs zero times and the list stays empty.
        // Disposing frees SDL's array.
        using var ids = SDL_GetDisplays();
        for (var i = 0; i < (ids?.Count ?? 0); i++)
        {
            SDL_Rect bounds;
            if (SDL_GetDisplayBounds(ids![i], &bounds)) displays.Add((bounds.w, bounds.h));
        }
        return displays;
    }

    /// <summary>
    /// Has to be called directly after the failed call, since SDL_GetError gives the latest
    /// message.
    /// </summary>
    private static NoWindowException Failed(string what) => new($"No {what}: {SDL_GetError()}");
}
