/*
 * Gathers marked elements in two lists and lets Run work them off, layouts before graphics, so
 * that graphics are built with final sizes. Each Run method takes its whole list, swaps in an
 * empty one for new marks, and calls the elements stage by stage. Marks that arrive meanwhile are
 * handled in another round of the same Run, up to MostRounds. What is left then stays in the lists
 * for the next Run. A failing element is reported and does not stop the others.
 */
using System.Runtime.InteropServices;

namespace Engine.UI;

/// <summary>Collects what changed and works it off once a frame: layout first, then graphics.</summary>
public static class UiRebuild
{
    private const int MostRounds = 8;

    private static readonly LimitNote endless = new("Something is marked again by every rebuild, and the rest waits for the next frame");

    /// <summary>
    /// Spare is the empty list that TakeAll swaps in. It saves building new lists each frame.
    /// </summary>
    private static MarkList layouts = new(), graphics = new(), spare = new();

    /// <summary>True while marked elements are worked off.</summary>
    public static bool IsRunning { get; private set; }

    public static void MarkLayout(ICanvasElement element) => layouts.Add(element);

    public static void MarkGraphic(ICanvasElement element) => graphics.Add(element);

    public static void Remove(ICanvasElement element)
    {
        layouts.Remove(element);
        graphics.Remove(element);
    }

    internal static void ForgetLayoutsBelow(UiRect root) => layouts.RemoveBelow(root);

    /// <summary>
    /// The lists are static, so marks from an earlier start would otherwise be carried over.
    /// </summary>
    internal static void Start()
    {
        (layouts, graphics, spare) = (new(), new(), new());
        IsRunning = false;
    }

    /// <summary>What is marked meanwhile is handled in the same frame, within reason.</summary>
    internal static void Run()
    {
        IsRunning = true;
        try
        {
            // Graphics marked by a layout still run in the same round, while layouts marked by a
            // graphic wait for the next one.
            for (var round = 0; round < MostRounds && (layouts.Count > 0 || graphics.Count > 0); round++)
            {
                if (layouts.Count > 0) RunLayouts();
                if (graphics.Count > 0) RunGraphics();
            }
        }
        finally
        {
            IsRunning = false;
        }
        if (layouts.Count > 0 || graphics.Count > 0) ReportEndless();
    }

    private static void RunLayouts()
    {
        var elements = TakeAll(ref layouts);
        // A parent's layout sets the sizes its children start from, so parents go first.
        elements.SortByDepth();
        // Every element finishes a stage before any enters the next. This relies on the order of
        // the values in RebuildStage.
        for (var stage = RebuildStage.PreLayout; stage <= RebuildStage.PostLayout; stage++) Rebuild(elements, stage);
        foreach (var element in elements.Items)
        {
            if (!EngineObject.IsNull(element)) Call(element, static (e, _) => e.LayoutComplete(), default);
        }
        // The taken list is now the spare one and must be empty before the next TakeAll hands it
        // out.
        elements.Clear();
    }

    private static void RunGraphics()
    {
        // Graphics are not sorted and run in the order they were marked.
        var elements = TakeAll(ref graphics);
        for (var stage = RebuildStage.PreRender; stage <= RebuildStage.LatePreRender; stage++) Rebuild(elements, stage);
        foreach (var element in elements.Items)
        {
            if (!EngineObject.IsNull(element)) Call(element, static (e, _) => e.GraphicComplete(), default);
        }
        elements.Clear();
    }

    /// <summary>Marks set from now on go into an empty list.</summary>
    private static MarkList TakeAll(ref MarkList list)
    {
        // After the swap, handlers can mark elements without disturbing the loop over the taken
        // list. An element may even mark itself again, as the other list doesn't know it yet.
        var taken = list;
        (list, spare) = (spare, taken);
        return taken;
    }

    private static void Rebuild(MarkList elements, RebuildStage stage)
    {
        foreach (var element in elements.Items)
        {
            // Skips the gaps that removed elements leave.
            if (!EngineObject.IsNull(element)) Call(element, static (e, s) => e.Rebuild(s), stage);
        }
    }

    private static void Call(ICanvasElement element, Action<ICanvasElement, RebuildStage> call, RebuildStage stage)
    {
        // Catching here keeps one failing element from blocking the rest and lets the caller reach
        // the Clear at its end.
        try
        {
            call(element, stage);
        }
        catch (Exception e)
        {
            GameConsole.Error($"{element.GetType().Name} on {PathOf(element)} could not be rebuilt: {e}");
        }
    }

    private static void ReportEndless()
    {
        // Names only the first element left over, with layouts before graphics.
        foreach (var list in (ReadOnlySpan<MarkList>)[layouts, graphics])
        {
            foreach (var element in list.Items)
            {
                if (EngineObject.IsNull(element)) continue;
                // A LayoutPass is no EngineObject, so its rectangle is named instead.
                endless.Tell(element as EngineObject ?? element.UiRect);
                return;
            }
        }
    }

    private static string PathOf(ICanvasElement element) => Boundary.PathOf(element as EngineObject ?? element.UiRect);

    /// <summary>Each element once, in the order of marking. A removed one leaves a gap.</summary>
    private sealed class MarkList
    {
        /// <summary>
        /// Compares by identity, so an element's own Equals has no say. Count comes from here
        /// because Items also contains gaps.
        /// </summary>
        private readonly HashSet<ICanvasElement> known = new(ReferenceEqualityComparer.Instance);
        private long[] keys = [];

        public List<ICanvasElement?> Items { get; } = [];
        public int Count => known.Count;

        public void Add(ICanvasElement element)
        {
            if (known.Add(element)) Items.Add(element);
        }

        public void Remove(ICanvasElement element)
        {
            if (!known.Remove(element)) return;
            for (var i = 0; i < Items.Count; i++)
            {
                // A gap keeps the other entries at their index. If the element is marked again, it
                // gets a new entry at the end.
                if (ReferenceEquals(Items[i], element)) Items[i] = null;
            }
        }

        public void RemoveBelow(UiRect root)
        {
            for (var i = 0; i < Items.Count; i++)
            {
                // Only layout passes are dropped; other elements in the list have work that a
                // finished layout does not settle.
                if (Items[i] is not LayoutPass { UiRect: { IsGone: false } rect } pass || !rect.IsWithin(root)) continue;
                known.Remove(pass);
                Items[i] = null;
            }
        }

        /// <summary>Parents before children, else in the order of marking.</summary>
        public void SortByDepth()
        {
            if (Items.Count < 2) return;
            if (keys.Length < Items.Count) keys = new long[(int)BitOperations.RoundUpToPowerOf2((uint)Items.Count)];
            // Depth fills the upper half of the key and the index the lower: depth 2 at index 5
            // gives 2 * 2^32 + 5. The index makes keys unique, so elements of equal depth stay in
            // the order of marking although Sort is not stable.
            for (var i = 0; i < Items.Count; i++) keys[i] = (long)DepthOf(Items[i]) << 32 | (uint)i;
            // Reorders Items in place along with the keys. The array may be longer than the list,
            // so old keys behind the end are left out.
            keys.AsSpan(0, Items.Count).Sort(CollectionsMarshal.AsSpan(Items));
        }

        public void Clear()
        {
            known.Clear();
            Items.Clear();
        }

        private static int DepthOf(ICanvasElement? element)
        {
            // Gaps and destroyed rectangles have no depth to count. They sort among the topmost
            // ones.
            if (EngineObject.IsNull(element) || element.UiRect is not { IsGone: false } rect) return 0;
            var depth = 0;
            for (var at = rect.ParentOrNull; at is not null; at = at.ParentOrNull) depth++;
            return depth;
        }
    }
}
