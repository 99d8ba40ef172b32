/*
 * Determines what a canvas draws and in which order. Changes in the tree merely mark canvases as
 * stale; the next Batch then calls CollectItems, whose recursive Collect lists graphics, mask
 * steps and inner canvases depth first, with the clip, mask level and group that apply to each.
 * Number afterwards gives the renderers their depth across nested canvases.
 */
using System.Runtime.InteropServices;

namespace Engine.UI;

public sealed partial class Canvas
{
    private readonly List<CanvasItem> items = [];
    private bool isOrderStale = true;

    // What a canvas within another one takes over from its place there.
    private RectMask? outerClip;
    private byte outerLevel;

    /// <summary>Graphics below the place have come, gone or moved in the order.</summary>
    internal static void OrderChanged(Transform? place)
    {
        Above(place)?.OrderChanged();
    }

    internal void OrderChanged() => isOrderStale = true;

    /// <summary>The same for all canvases below too: masks and groups reach into them.</summary>
    internal static void OrderChangedBelow(Transform place)
    {
        OrderChanged(place);
        var canvases = Lists<Canvas>.Take();
        place.Node.GetAll(canvases, Reach.Below);
        foreach (var canvas in canvases) canvas.isOrderStale = true;
        Lists<Canvas>.Return(canvases);
    }

    /// <summary>Lists what this canvas draws, in the order of the tree.</summary>
    private void CollectItems()
    {
        isOrderStale = false;
        isCompositionStale = true;
        // Renderers leave before the list is cleared; those still found join again in Collect, so
        // ones that have moved away do not stay attached.
        foreach (var item in items) item.Renderer?.Leave(this);
        items.Clear();
        if (!IsFirst) return;
        // A canvas that overrides the sorting is drawn separately from its outer one, so it starts
        // without the clip and mask level of its place. Groups above still apply.
        var isWithin = !overrideSorting && Outer is not null;
        Collect(Transform, isWithin ? outerClip : null, isWithin ? outerLevel : (byte)0, UiGroup.Above(Transform.ParentOrNull));
    }

    private void Collect(Transform at, RectMask? clip, byte level, UiGroup? group)
    {
        if (!at.Node.IsActiveNow) return;
        UiRenderer? renderer = null;
        Mask? mask = null;
        var innerClip = clip;
        var components = at.Node.Components;
        for (var i = 1; i < components.Count; i++)
        {
            var component = components[i];
            // Tested before the switch, so even a canvas that is switched off takes its node and
            // all below it out of this list. The canvas's own node is exempt, or the walk would
            // end at once.
            if (component is Canvas inner && !ReferenceEquals(at, Transform))
            {
                inner.TakePlace(clip, level);
                items.Add(new() { Inner = inner });
                return;
            }
            if (!component.IsSwitchedOn) continue;
            if (component is UiRenderer drawn) renderer = drawn;
            else if (component is UiGroup found) group = found;
            else if (component is Mask cutting) mask = cutting;
            else if (component is RectMask cut)
            {
                cut.Outer = clip;
                // The clip applies to the children; a graphic on the same node keeps the outer
                // one.
                innerClip = cut;
            }
        }
        // A mask needs a graphic for its shape and a free level; without either, the children are
        // drawn as if it were absent.
        if (mask is not null && (renderer is null || level >= Mask.MostLevels)) mask = null;
        if (renderer is not null)
        {
            renderer.Join(this);
            // A mask at level 0 with one child graphic gives RaiseMask 0, Draw 1, the child's Draw
            // 1 and LowerMask 1; without ShowGraphic its own Draw is missing.
            if (mask is not null) items.Add(new(CanvasItemKind.RaiseMask, renderer, level, clip, group));
            if (mask is null || mask.ShowGraphic) items.Add(new(CanvasItemKind.Draw, renderer, mask is null ? level : (byte)(level + 1), clip, group));
        }
        var innerLevel = mask is null ? level : (byte)(level + 1);
        for (var i = 0; i < at.ChildCount; i++) Collect(at.Child(i), innerClip, innerLevel, group);
        // Must follow the children, which are tested against the raised level.
        if (mask is not null) items.Add(new(CanvasItemKind.LowerMask, renderer, innerLevel, clip, group));
    }

    private void TakePlace(RectMask? clip, byte level)
    {
        // Without a change the inner canvas keeps its list. With one it collects anew in the same
        // pass, as the outer canvas collects before it calls the inner Batch.
        if (ReferenceEquals(outerClip, clip) && outerLevel == level) return;
        (outerClip, outerLevel) = (clip, level);
        isOrderStale = true;
    }

    private void Number(ref int depth)
    {
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Inner is { } inner)
            {
                // The count runs on through the inner canvas, so depths are comparable across the
                // whole tree.
                if (inner.Running) inner.Number(ref depth);
            }
            else if (item.Kind != CanvasItemKind.LowerMask) item.Renderer!.Depth = depth++;
        }
    }
}
