/*
 * Tests each found graphic and adds those that are enabled, have a depth of at least 0 and pass
 * IsHit; Find hands the base class's search to the same static Raycast.
 */
namespace Game.Widgets.Windows;

/// <summary>Reports every graphic under the pointer, in the order in which the canvas knows them.</summary>
public class RedevurLumoGraphicRaycaster : LumoGraphicRaycaster
{
    public Canvas? canvas => Canvas;

    public static new void Raycast(Canvas canvas, Camera? eventCamera, Vector2 pointerPosition, IReadOnlyList<Graphic> foundGraphics, List<Graphic> results)
    {
        // Nothing stops at the first hit or sorts, so overlapping graphics all land in results,
        // behind whatever it already holds.
        for (var i = 0; i < foundGraphics.Count; i++)
        {
            var graphic = foundGraphics[i];
            if (graphic.Enabled && graphic.Renderer.Depth >= 0 && IsHit(graphic, eventCamera, pointerPosition)) results.Add(graphic);
        }
    }

    protected override void Find(Canvas canvas, Camera? camera, Vector2 pointer, IReadOnlyList<Graphic> graphics, List<Graphic> hits) =>
        Raycast(canvas, camera, pointer, graphics, hits);
}
