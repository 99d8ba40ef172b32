/*
 * Finds which graphic of one canvas the pointer hits. The Raycast that takes an event first drops
 * canvases that are empty, hidden, on another display or shown by a stopped camera, and pointers
 * outside the view. Find then collects candidates, and Report turns each into a result if it
 * passes the tests of facing and distance. Subclasses can override Find; by default it uses the
 * static Raycast, which adds one graphic at most. The list m_RaycastResults is reused, so it must
 * be cleared before each search.
 */
namespace Game.Script.Input;

/// <summary>Reports only the top-most graphic of its canvas, found in one pass.</summary>
public class LumoGraphicRaycaster : GraphicRaycaster
{
    private readonly List<Graphic> m_RaycastResults = [];

    /// <summary>Taken from the canvas when it is first needed.</summary>
    public Camera? TargetCamera;

    /// <summary>While that one is switched off, the camera that shows the canvas now.</summary>
    public override Camera? EventCamera
    {
        get
        {
            // Kept once found, so a later change of the canvas's camera counts only while the kept
            // one is not running.
            if (TargetCamera == null) TargetCamera = base.EventCamera;
            if (TargetCamera == null) return null;
            // If neither camera runs, the kept one is returned.
            return !TargetCamera.Running && base.EventCamera is { Running: true } shown ? shown : TargetCamera;
        }
    }

    public override void Raycast(PointerEvent e, List<RaycastResult> results)
    {
        if (Canvas is not { } canvas) return;
        var graphics = GraphicRegistry.Get(canvas);
        if (graphics.Count == 0 || !canvas.IsShown) return;
        var isOverlay = canvas.Root.Mode == CanvasMode.Overlay;
        var camera = isOverlay ? null : EventCamera;
        // a window in the world is seen through any camera
        if ((canvas.Root.Mode == CanvasMode.World ? camera : base.EventCamera) is { Running: false }) return;
        if (e.Display != (camera == null ? canvas.Root.TargetDisplay : camera.TargetDisplay)) return;
        // Without a camera the pixels are divided by the screen size: x = 960 on a width of 1920
        // gives 0.5. The edges 0 and 1 still count as inside.
        var place = camera == null ? e.Position / new Vector2(Screen.Width, Screen.Height) : camera.ScreenToViewport(e.Position);
        if (place.X is < 0 or > 1 || place.Y is < 0 or > 1) return;

        m_RaycastResults.Clear();
        Find(canvas, camera, e.Position, graphics, m_RaycastResults);
        foreach (var graphic in m_RaycastResults) Report(graphic, canvas, camera, e.Position, results);
    }

    /// <summary>Adds the top-most graphic under the pointer; of equal ones the first.</summary>
    public static void Raycast(Canvas canvas, Camera? eventCamera, Vector2 pointerPosition, IReadOnlyList<Graphic> foundGraphics, List<Graphic> results)
    {
        Graphic? best = null;
        // The comparison below is strict, so a graphic of depth -1 or less is never chosen. Of
        // depths 3, 7, 7 the second is taken. Depth is compared first, so IsHit runs only for
        // graphics that could still win.
        var bestDepth = -1;
        for (var i = 0; i < foundGraphics.Count; i++)
        {
            var graphic = foundGraphics[i];
            if (graphic.Renderer.Depth > bestDepth && IsHit(graphic, eventCamera, pointerPosition)) (best, bestDepth) = (graphic, graphic.Renderer.Depth);
        }
        if (best is not null) results.Add(best);
    }

    protected virtual void Find(Canvas canvas, Camera? camera, Vector2 pointer, IReadOnlyList<Graphic> graphics, List<Graphic> hits) =>
        Raycast(canvas, camera, pointer, graphics, hits);

    /// <summary>
    /// With a camera, a graphic whose position lies beyond the far plane takes no hit. The
    /// graphic's own Raycast has the last word.
    /// </summary>
    protected static bool IsHit(Graphic graphic, Camera? camera, Vector2 pointer) =>
        graphic.RaycastTarget && !graphic.Renderer.Culled && graphic.UiRect.Contains(pointer, camera)
        && (camera == null || camera.WorldToScreen(graphic.Transform.Position).Z <= camera.Far)
        && graphic.Raycast(pointer, camera);

    private void Report(Graphic graphic, Canvas canvas, Camera? camera, Vector2 position, List<RaycastResult> results)
    {
        var forward = graphic.Transform.Forward;
        // A graphic faces the viewer when it looks the same way as the camera. One seen exactly
        // edge-on gives 0 and is dropped too.
        if (IgnoreReversed && Vector3.Dot(forward, camera == null ? Vector3.UnitZ : camera.Transform.Forward) <= 0) return;
        var distance = 0f;
        if (camera != null)
        {
            var ray = camera.ScreenToRay(position);
            // Distance along the ray to the graphic's plane. A plane 10 ahead gives 10 / 1 = 10
            // straight on, and 10 / 0.5 = 20 for a ray 60 degrees aside. Planes behind the camera
            // give a negative number, and an infinite result from a parallel ray is dropped by the
            // same check.
            distance = Vector3.Dot(forward, graphic.Transform.Position - camera.Transform.Position) / Vector3.Dot(forward, ray.Direction);
            if (distance is < 0 or >= float.MaxValue) return;
        }
        // The list may already hold results, so its count before adding serves as this one's
        // index.
        results.Add(new(graphic.Node, this, distance, position, results.Count, graphic.Renderer.Depth, canvas.SortingLayer, canvas.SortingOrder));
    }
}
