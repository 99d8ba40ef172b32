/*
 * Holds sizes set by hand, which UiLayout reads through ILayoutSized next to those of other
 * components on the same rectangle. A change only marks the rectangle, and the new values count
 * when the layout next runs.
 */
namespace Engine.UI.Layout;

/// <summary>States sizes by hand. -1 leaves the question to the other components.</summary>
public sealed class LayoutElement : UiComponent, ILayoutSized
{
    private bool ignoreLayout;
    /// <summary>
    /// UiLayout.Ask skips negative values, so each size can be left open separately.
    /// </summary>
    private float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexibleWidth = -1, flexibleHeight = -1;
    /// <summary>
    /// Outranks the 0 of layout groups, so a size set here replaces what a group on the same
    /// rectangle measured.
    /// </summary>
    private int layoutPriority = 1;

    /// <summary>Groups leave the rectangle out.</summary>
    [Stored] public bool IgnoreLayout { get => ignoreLayout; set => Change(ref ignoreLayout, value); }
    [Stored] public float MinWidth { get => minWidth; set => Change(ref minWidth, value); }
    [Stored] public float MinHeight { get => minHeight; set => Change(ref minHeight, value); }
    [Stored] public float PreferredWidth { get => preferredWidth; set => Change(ref preferredWidth, value); }
    [Stored] public float PreferredHeight { get => preferredHeight; set => Change(ref preferredHeight, value); }
    [Stored] public float FlexibleWidth { get => flexibleWidth; set => Change(ref flexibleWidth, value); }
    [Stored] public float FlexibleHeight { get => flexibleHeight; set => Change(ref flexibleHeight, value); }
    [Stored] public int LayoutPriority { get => layoutPriority; set => Change(ref layoutPriority, value); }

    protected override void OnEnable() => UiLayout.Mark(UiRect);

    /// <summary>
    /// Sizes of a disabled element no longer count, so the layout around it must run again.
    /// </summary>
    protected override void OnDisable() => UiLayout.Mark(UiRect);

    private void Change<T>(ref T member, T value) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(member, value)) return;
        member = value;
        if (Running) UiLayout.Mark(UiRect);
    }
}
