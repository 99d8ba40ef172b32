namespace Engine.Debugging;

/// <summary>
/// Plain widgets over everything, for developers. Rectangles are pixels from the top left, y down; without one a widget takes
/// the next place in its area.
/// </summary>
public abstract class Overlay
{
    private static readonly List<Component> Drawers = [];

    /// <summary>Enlarges all that follows, places and gaps too. 1 at the start of every drawer.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>The pointer is over a widget and does not reach the UI below.</summary>
    public abstract bool WantsPointer { get; }

    internal static Overlay? Current { get; private set; }

    public abstract bool Button(string text, Rect? at = null, OverlayStyle? style = null);
    public abstract void Label(string text, Rect? at = null, OverlayStyle? style = null);
    public abstract void Box(string text, Rect? at = null, OverlayStyle? style = null);

    /// <summary>Gives the new value.</summary>
    public abstract bool Toggle(bool on, string text, Rect? at = null, OverlayStyle? style = null);

    /// <summary>Gives the new value.</summary>
    public abstract float Slider(float value, float min, float max, Rect? at = null, OverlayStyle? style = null);
    public abstract void BeginArea(Rect area);
    public abstract void EndArea();
    public abstract void BeginRow();
    public abstract void EndRow();
    public abstract void Space(float size);

    protected abstract void BeginFrame();
    protected abstract void EndFrame();

    /// <summary>Nobody draws any more.</summary>
    protected abstract void Hide();

    /// <summary>The next drawer begins outside all areas.</summary>
    protected abstract void BeginDrawer();

    internal static void Start(Overlay? overlay)
    {
        Current = overlay;
        Drawers.Clear();
    }

    internal static void Join(Component drawer) => Drawers.Add(drawer);

    internal static void Leave(Component drawer) => Drawers.Remove(drawer);

    private static bool Begin(Overlay ui)
    {
        try
        {
            ui.BeginFrame();
            return true;
        }
        catch (Exception e)
        {
            Current = null;
            GameConsole.Warning($"The game runs without developer widgets: {e.Message}");
            return false;
        }
    }

    internal static void Run()
    {
        if (Current is not { } ui) return;
        if (Drawers.Count == 0)
        {
            ui.Hide();
            return;
        }
        if (!Begin(ui)) return;
        for (var i = 0; i < Drawers.Count; i++)
        {
            ui.Scale = 1;
            ui.BeginDrawer();
            try
            {
                ((IOverlayDrawer)Drawers[i]).OnOverlay(ui);
            }
            catch (Exception e)
            {
                Boundary.Report(Drawers[i], nameof(IOverlayDrawer.OnOverlay), e);
            }
        }
        ui.EndFrame();
    }
}
