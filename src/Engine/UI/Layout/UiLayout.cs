/*
 * Runs the layout of a tree of rectangles, either at once through Rebuild or later through Mark
 * and UiRebuild. Arrange does the width completely before the height, because heights can depend
 * on final widths. In each axis Measure climbs from the children up, and Arrange goes from the
 * parents down. Groups and fitters read the results through GetMin, GetPreferred and GetFlexible,
 * which weigh the components of a rectangle against each other.
 */
namespace Engine.UI.Layout;

/// <summary>Sizes and places rectangles by what their components ask for.</summary>
public static class UiLayout
{
    /// <summary>Sizes that change now come from the layout itself and ask for no new one.</summary>
    internal static bool IsArranging { get; private set; }

    /// <summary>Now: final sizes can be read when the call returns, also on inactive nodes.</summary>
    public static void Rebuild(UiRect root)
    {
        if (root == null) return;
        var size = root.Rect.Size;
        Arrange(root);
        // Marks waiting below are settled by this layout and need not run again this frame.
        UiRebuild.ForgetLayoutsBelow(root);
        // The group above was not part of this layout and placed its children by the old size.
        if (root.Rect.Size != size) MarkParent(root);
    }

    /// <summary>What the rectangle asks for has changed: lays out from the topmost one that a group or fitter touches.</summary>
    public static void Mark(UiRect rect)
    {
        if (rect is null || rect.IsGone) return;
        var top = HasController(rect) ? rect : null;
        // Climbs only while each parent has a group. The first one without ends the chain, as
        // nothing there depends on the sizes below. If neither the rectangle nor its parent has a
        // controller, nothing is marked.
        for (var at = rect.ParentOrNull as UiRect; at is not null && HasGroup(at); at = at.ParentOrNull as UiRect) top = at;
        // The pass is kept on the rectangle, so marking it repeatedly yields the same object and
        // UiRebuild queues it once.
        if (top is not null) UiRebuild.MarkLayout(top.LayoutPass ??= new(top));
    }

    /// <summary>0 is the width, 1 the height.</summary>
    public static float GetMin(UiRect r, int axis) => axis == 0
        ? Ask(r, static s => s.MinWidth)
        : Ask(r, static s => s.MinHeight);

    /// <summary>Never below the minimum.</summary>
    public static float GetPreferred(UiRect r, int axis) => Math.Max(GetMin(r, axis), axis == 0
        ? Ask(r, static s => s.PreferredWidth)
        : Ask(r, static s => s.PreferredHeight));

    public static float GetFlexible(UiRect r, int axis) => axis == 0
        ? Ask(r, static s => s.FlexibleWidth)
        : Ask(r, static s => s.FlexibleHeight);

    internal static void Start() => IsArranging = false;

    internal static void MarkParent(UiRect rect)
    {
        if (rect.ParentOrNull is UiRect parent && HasGroup(parent)) Mark(parent);
    }

    /// <summary>Widths are measured children first and set parents first; then the same for heights.</summary>
    internal static void Arrange(UiRect root)
    {
        // Code that hears of a new size may call Rebuild during a layout. Restoring the old value
        // keeps the inner call from ending the outer one's protection.
        var wasArranging = IsArranging;
        IsArranging = true;
        try
        {
            for (var axis = 0; axis < 2; axis++)
            {
                Measure(root, axis);
                Arrange(root, axis);
            }
        }
        finally
        {
            IsArranging = wasArranging;
        }
    }

    private static void Measure(UiRect rect, int axis)
    {
        // Listeners can destroy the rectangle while its children are fitted, so it is checked at
        // every step.
        for (var i = 0; !rect.IsGone && i < rect.ChildCount; i++)
        {
            if (rect.Child(i) is UiRect child && child.Node.Active) Measure(child, axis);
        }
        var components = rect.NodeOrNull!.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is not ILayoutSized sized || !components[i].Enabled) continue;
            if (axis == 0) sized.MeasureWidth();
            else sized.MeasureHeight();
        }
        // the group above counts with the fitted size
        Fit(rect, axis);
    }

    private static void Arrange(UiRect rect, int axis)
    {
        // A group above may just have set another size. The fitter has the last word, before the
        // groups here read the size to place their children.
        Fit(rect, axis);
        var components = rect.NodeOrNull!.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is LayoutGroup { Enabled: true } group) group.Arrange(axis);
        }
        for (var i = 0; !rect.IsGone && i < rect.ChildCount; i++)
        {
            if (rect.Child(i) is UiRect child && child.Node.Active) Arrange(child, axis);
        }
    }

    private static void Fit(UiRect rect, int axis)
    {
        var components = rect.NodeOrNull!.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is SizeFitter { Enabled: true } fitter) fitter.Arrange(axis);
        }
    }

    /// <summary>
    /// The highest priority with an answer wins, equal ones give the larger value, and no answer at
    /// all gives 0. With 120 at priority 1 and 300 at priority 0 the result is 120; if the first
    /// says -1, it is 300.
    /// </summary>
    private static float Ask(UiRect rect, Func<ILayoutSized, float> size)
    {
        var components = rect.NodeOrNull!.Components;
        var answer = 0f;
        var priority = int.MinValue;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is not ILayoutSized sized || !components[i].Enabled || sized.LayoutPriority < priority) continue;
            var value = size(sized);
            // Also skips NaN. The priority stays as it was, so a component of lower rank can still
            // answer.
            if (!(value >= 0)) continue;
            answer = sized.LayoutPriority > priority ? value : Math.Max(answer, value);
            priority = sized.LayoutPriority;
        }
        return answer;
    }

    private static bool HasGroup(UiRect rect)
    {
        var components = rect.NodeOrNull!.Components;
        for (var i = 1; i < components.Count; i++)
        {
            // A group about to be destroyed must not take part in a new layout.
            if (components[i] is LayoutGroup { IsEnding: false, Enabled: true }) return true;
        }
        return false;
    }

    private static bool HasController(UiRect rect)
    {
        var components = rect.NodeOrNull!.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is ILayoutController && components[i] is { IsEnding: false, Enabled: true }) return true;
        }
        return false;
    }
}
