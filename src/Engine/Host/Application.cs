/*
 * Keeps the state of the running program in static fields, which Start sets back before anything
 * else may use them. FollowWindow then polls the window, passes its size on to Screen and raises
 * events for what has changed. Quit and a closing window only set WantsToQuit; Leave marks the
 * actual end and raises Quitting. Listeners are called one by one through Boundary.Call.
 */
using System.Net.NetworkInformation;

namespace Engine.Host;

/// <summary>The running program: who it says it is, where it keeps things, and its end.</summary>
public static class Application
{
    private static StartSettings settings = new();
    private static IWindow window = new HeadlessWindow();
    private static bool hasFocus = true;
    private static bool isMinimised;
    private static bool keepScreenOn;
    private static NetworkReach network;
    /// <summary>
    /// Minus infinity makes the first age infinite, so the first read of Network does a real
    /// lookup.
    /// </summary>
    private static double networkAge = double.NegativeInfinity;

    public static event Action<bool>? FocusChanged;
    /// <summary>True when the window is minimised, false when it comes back.</summary>
    public static event Action<bool>? PauseChanged;
    public static event Action? Quitting;

    public static Platform Platform => settings.Platform;
    public static string Version => settings.Version;

    /// <summary>Writable: loose developer files and logs.</summary>
    public static string DataFolder => settings.DataFolder;

    /// <summary>Writable: downloads, patches, preferences.</summary>
    public static string PersistentFolder => settings.PersistentFolder;

    /// <summary>Read only: the content the game was built with.</summary>
    public static string PackagedFolder => settings.PackagedFolder;

    /// <summary>Looked up at most once a second.</summary>
    public static NetworkReach Network
    {
        get
        {
            // The time is kept with the answer: one found at 10.0 serves until just before 11.0,
            // and a None is kept as long as a Local.
            if (Clock.RealNow - networkAge < 1) return network;
            networkAge = Clock.RealNow;
            return network = LookUpNetwork();
        }
    }

    /// <summary>False: frames stop while the window has no focus.</summary>
    public static bool RunInBackground { get; set; } = true;

    public static bool KeepScreenOn
    {
        get => keepScreenOn;
        set => window.KeepScreenOn = keepScreenOn = value;
    }

    public static bool IsQuitting { get; private set; }

    internal static bool WantsToQuit { get; private set; }
    internal static int ExitCode { get; private set; }
    internal static bool IsResting => !RunInBackground && !hasFocus;

    /// <summary>After this frame.</summary>
    public static void Quit(int exitCode = 0)
    {
        WantsToQuit = true;
        ExitCode = exitCode;
    }

    /// <summary>Web addresses only.</summary>
    public static void OpenUrl(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https") window.OpenUrl(address.AbsoluteUri);
        else GameConsole.Warning($"No web address: {url}");
    }

    /// <summary>
    /// Listeners of an earlier start are dropped here, so they hear nothing of this one. The
    /// folders are made before Preferences.Open looks for its file in one of them.
    /// </summary>
    internal static void Start(IWindow newWindow, StartSettings newSettings)
    {
        window = newWindow;
        settings = newSettings;
        hasFocus = true;
        isMinimised = keepScreenOn = IsQuitting = WantsToQuit = false;
        RunInBackground = true;
        ExitCode = 0;
        networkAge = double.NegativeInfinity;
        FocusChanged = PauseChanged = null;
        Quitting = null;
        MakeFolder(newSettings.DataFolder);
        MakeFolder(newSettings.PersistentFolder);
        Device.Current = newSettings.Device;
        Screen.Start(newWindow);
        Preferences.Open(newSettings.PersistentFolder);
    }

    internal static void FollowWindow()
    {
        // Only ever sets the flag: a request made by Quit survives a window that is not closing.
        if (window.IsClosing) WantsToQuit = true;
        // The size goes first, so listeners to focus and pause already see the new one.
        Screen.FollowWindow();
        Follow(ref hasFocus, window.HasFocus, FocusChanged, nameof(FocusChanged));
        Follow(ref isMinimised, window.IsMinimised, PauseChanged, nameof(PauseChanged));
    }

    internal static void Leave()
    {
        // Set before the event, so that listeners to Quitting already read true.
        IsQuitting = true;
        Raise(Quitting, nameof(Quitting));
    }

    internal static void Raise(Action? listeners, string name)
    {
        if (listeners is null) return;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Boundary.Call(name, listener);
    }

    /// <summary>
    /// Raises on a change only, and stores the new value first: a listener to FocusChanged finds
    /// IsResting up to date. A change that is undone between two calls goes unnoticed.
    /// </summary>
    private static void Follow(ref bool known, bool present, Action<bool>? listeners, string name)
    {
        if (known == present) return;
        known = present;
        if (listeners is not null) Raise(listeners, present, name);
    }

    private static void Raise(Action<bool> listeners, bool value, string name)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Boundary.Call(name, () => listener(value));
    }

    /// <summary>
    /// A folder that cannot be made is logged and the start goes on.
    /// </summary>
    private static void MakeFolder(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            GameConsole.Error($"The folder {folder} cannot be made: {e.Message}");
        }
    }

    private static NetworkReach LookUpNetwork()
    {
        try
        {
            // True means that some network interface is up, not that the internet can be reached.
            // The kind of connection is not looked at, so Carrier is not among the answers.
            return NetworkInterface.GetIsNetworkAvailable() ? NetworkReach.Local : NetworkReach.None;
        }
        catch (NetworkInformationException)
        {
            return NetworkReach.None;
        }
    }
}
