/*
 * Tests the pointer against each target of the canvas and adds a result for every graphic that is
 * hit. The rectangle is checked before the graphic's own test, and EventSystem sorts the results
 * afterwards.
 */
namespace Engine.Events;

/// <summary>Finds the graphics of the canvas on its node.</summary>
[Requires(typeof(Canvas))]
public class GraphicRaycaster : Raycaster
{
    private Canvas? canvas;

    /// <summary>Graphics that show the pointer their back are left out.</summary>
    [Stored] public bool IgnoreReversed { get; set; } = true;

    public override Camera? EventCamera => Canvas?.EventCamera;

    /// <summary>Null when it was taken off: then nothing is found.</summary>
    protected Canvas? Canvas => canvas is { IsGone: false } ? canvas : canvas = Node.Get<Canvas>();

    public override void Raycast(PointerEvent e, List<RaycastResult> results)
    {
        if (Canvas is not { IsShown: true } shown || shown.Root.TargetDisplay != e.Display) return;
        var camera = EventCamera;
        // Without a camera a canvas in the world cannot be hit; with one, the camera has to be
        // running.
        if (camera == null ? shown.IsWorld : !camera.Running) return;
        int layer = shown.SortingLayer, order = shown.SortingOrder;
        var targets = shown.Targets;
        for (var i = 0; i < targets.Count; i++)
        {
            var graphic = targets[i];
            if (!graphic.Running || graphic.Renderer is { Depth: < 0 } or { Culled: true } || !graphic.UiRect.Contains(e.Position, camera)) continue;
            if (IgnoreReversed && IsTurnedAway(graphic.UiRect, camera) || !graphic.Raycast(e.Position, camera)) continue;
            // The list is shared by all raycasters, so its count numbers the hits across canvases.
            results.Add(new(graphic.Node, this, DistanceTo(graphic.UiRect, e.Position, camera), e.Position, results.Count, graphic.Renderer.Depth, layer, order));
        }
    }

    private static bool IsTurnedAway(UiRect rect, Camera? camera)
    {
        var view = camera == null ? Vector3.UnitZ : camera.Transform.Forward;
        // Facing along the view gives 1 and stays; edge-on gives 0 and counts as turned away, like
        // -1.
        return Vector3.Dot(view, rect.Forward) <= 0;
    }

    /// <summary>
    /// Zero without a camera or a point on the rectangle, which sorts as nearest.
    /// </summary>
    private static float DistanceTo(UiRect rect, Vector2 screen, Camera? camera) =>
        camera != null && rect.ScreenToWorld(screen, camera, out var world) ? Vector3.Distance(camera.Transform.Position, world) : 0;
}
