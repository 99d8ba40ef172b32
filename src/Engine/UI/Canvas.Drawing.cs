/*
 * Turns the ordered items of a canvas into batched meshes and submits them. BatchAll starts at the
 * outermost canvases; Batch refreshes the item order if needed, lets the renderers follow their
 * state and descends into inner canvases, then either recomposes the batches or patches the
 * changed ones. AddDraws later walks the resulting parts for one camera, or for none. Parts keep
 * the drawing order, so inner canvases sit between the batches of the outer one.
 */
using System.Runtime.InteropServices;

namespace Engine.UI;

public sealed partial class Canvas
{
    private const int Queue = 3000;

    private static int serial;

    /// <summary>
    /// A pool that keeps its meshes between compositions; the first usedBatches entries are in use.
    /// </summary>
    private readonly List<CanvasBatch> batches = [];
    /// <summary>
    /// Exactly one side of each pair is set: a batch of this canvas, or an inner canvas drawn at
    /// that place.
    /// </summary>
    private readonly List<(CanvasBatch? Batch, Canvas? Inner)> parts = [];
    private int usedBatches;
    private bool isCompositionStale = true;

    public int Layer => Node.Layer;

    public Bounds Bounds
    {
        get
        {
            var root = Root;
            if (root.mode == CanvasMode.World) return ContentBounds.Transformed(root.Transform.LocalToWorld);
            Span<Vector3> corners = stackalloc Vector3[4];
            root.UiRect.GetWorldCorners(corners);
            // Starts from a corner, as a default value would pull the origin into the bounds.
            var bounds = new Bounds(corners[0], default);
            foreach (var corner in corners) bounds = bounds.Include(corner);
            return bounds;
        }
    }

    /// <summary>Counts the passes, so that areas and renderers are brought up to date once in each.</summary>
    internal static int Serial => serial;

    private Bounds ContentBounds
    {
        get
        {
            var rect = UiRect.Rect;
            var bounds = new Bounds(new(rect.Center, 0), new(rect.Size / 2, 0));
            foreach (var (batch, inner) in parts)
            {
                // An inner canvas that is not running or sorts itself contributes the present
                // bounds, which changes nothing.
                var part = batch?.Mesh.Bounds ?? (inner is { Running: true, overrideSorting: false } ? inner.ContentBounds : bounds);
                bounds = bounds.Include(part.Min).Include(part.Max);
            }
            return bounds;
        }
    }

    /// <summary>After the rebuild: brings the meshes of all canvases in line with what their graphics have become.</summary>
    internal static void BatchAll()
    {
        serial++;
        for (var i = 0; i < Enrolled.Count; i++)
        {
            // Inner canvases are reached through their outer one.
            if (Enrolled[i].Outer is null) Boundary.Call(Enrolled[i], nameof(Batch), static canvas => canvas.BatchTree());
        }
    }

    public void AddDraws(Camera? by, DrawList list)
    {
        // A canvas within another is drawn by AddParts of the outer one, unless it overrides the
        // sorting and so submits itself.
        if (Outer is not null && !overrideSorting || !IsShown) return;
        var root = Root;
        var seen = root.EffectiveMode switch
        {
            CanvasMode.Overlay => by == null,
            CanvasMode.Camera => by != null && by == root.Camera,
            _ => by != null,
        };
        if (!seen) return;
        // The sorting comes from this canvas, while mode, camera and matrix come from the root.
        var options = new DrawOptions { SortingLayer = sortingLayer, SortingOrder = sortingOrder, Queue = Queue };
        AddParts(by, root.Transform.LocalToWorld, options, list);
    }

    private void AddParts(Camera? by, in Matrix4x4 world, DrawOptions options, DrawList list)
    {
        foreach (var (batch, inner) in parts)
        {
            if (inner is not null)
            {
                if (inner is { Running: true, overrideSorting: false }) inner.AddParts(by, world, options, list);
                continue;
            }
            (options.Values, options.Stencil) = (batch!.Values, batch.Stencil);
            options.Scissor = batch.Clip?.GetScissor(by, world);
            // No scissor at all means unclipped and is drawn; an empty one would show nothing and
            // is skipped.
            if (options.Scissor is not { IsEmpty: true }) list.Add(batch.Mesh, 0, batch.Material, world, options);
        }
    }

    private void BatchTree()
    {
        if (!Batch()) return;
        var depth = 0;
        Number(ref depth);
    }

    /// <summary>True when the order has changed here or in a canvas within.</summary>
    private bool Batch()
    {
        // Remembered first, because CollectItems clears the flag.
        var isReordered = isOrderStale;
        if (isOrderStale) CollectItems();
        var root = Root.Transform;
        // Taken after CollectItems: a span taken earlier would miss what it adds to the list.
        var all = CollectionsMarshal.AsSpan(items);
        foreach (ref readonly var item in all)
        {
            // The |= evaluates its right side even when the flag is already true, so no inner
            // canvas misses its Batch; with || it would.
            if (item.Inner is { } inner) isReordered |= inner.Running && inner.Batch();
            else if (item.Renderer!.Follow(root, UiGroup.AlphaOf(item.Group), item.Clip) == RendererChange.Shape) isCompositionStale = true;
        }
        if (isCompositionStale) Compose(all);
        else
        {
            foreach (ref readonly var item in all)
            {
                // A mere change of look is written into the existing batch at the place noted in
                // First, without composing anew.
                if (item.Batch is not null && item.Renderer!.Change == RendererChange.Look) item.Batch.Change(item.Renderer, item.First);
            }
        }
        return isReordered;
    }

    private void Compose(Span<CanvasItem> all)
    {
        isCompositionStale = false;
        parts.Clear();
        usedBatches = 0;
        CanvasBatch? last = null;
        // By reference, since Batch and First are written back into the list.
        foreach (ref var item in all)
        {
            item.Batch = null;
            if (item.Inner is not null)
            {
                // Closing the batch here keeps later graphics from joining one that is drawn
                // before the inner canvas.
                last?.Finish();
                last = null;
                parts.Add((null, item.Inner));
                continue;
            }
            var renderer = item.Renderer!;
            // Items left out keep a null Batch, which is how the patching in Batch knows to skip
            // them.
            if (!renderer.IsVisible(item.Kind)) continue;
            var (material, stencil) = LookOf(item);
            if (material is null) continue;
            // Only the latest batch is tried, as joining an earlier one would break the order.
            // Materials A, A, B, A thus give three batches. Mask steps start a batch of their own.
            if (last is null || item.Kind != CanvasItemKind.Draw || !last.Fits(material, renderer.Texture, item.Clip, stencil))
            {
                last?.Finish();
                last = NextBatch();
                last.Begin(material, renderer.Texture, item.Clip, stencil);
                parts.Add((last, null));
            }
            item.Batch = last;
            item.First = last.Add(renderer);
        }
        last?.Finish();
    }

    /// <summary>
    /// Mask steps use the mask material and change the stencil; a graphic merely tests for its
    /// level, and at level 0 gets no stencil state.
    /// </summary>
    private static (Material? Material, StencilState Stencil) LookOf(in CanvasItem item) => item.Kind switch
    {
        CanvasItemKind.RaiseMask => (Mask.Material, new(true, item.Level, StencilChange.Increase)),
        CanvasItemKind.LowerMask => (Mask.Material, new(true, item.Level, StencilChange.Decrease)),
        _ => (item.Renderer!.GetMaterial(0), item.Level > 0 ? new(true, item.Level) : default),
    };

    private CanvasBatch NextBatch()
    {
        if (usedBatches == batches.Count) batches.Add(new());
        return batches[usedBatches++];
    }

    /// <summary>
    /// Destroys the meshes of the whole pool, including those not in use. With parts empty the
    /// canvas draws nothing until Compose has run again.
    /// </summary>
    private void ReleaseBatches()
    {
        foreach (var batch in batches) batch.Mesh.Destroy();
        batches.Clear();
        parts.Clear();
        usedBatches = 0;
    }
}
