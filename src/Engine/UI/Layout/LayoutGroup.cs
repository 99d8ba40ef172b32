/*
 * Forms the base of components that measure and place the child rectangles. UiLayout calls
 * MeasureWidth, Arrange(0), MeasureHeight and Arrange(1) in that order. The first call collects
 * the children, and the other three work on that same list. Subclasses supply Measure and Arrange,
 * and move children through Put. Changes to settings, children or size mark the rectangle for a
 * later layout.
 */
namespace Engine.UI.Layout;

/// <summary>Places its children.</summary>
public abstract class LayoutGroup : UiComponent, ILayoutSized, ILayoutController
{
    private Padding padding;
    /// <summary>
    /// Read as row * 3 + column: 5 gives 5 % 3 / 2 = 1 (right) and 5 / 3 / 2 = 0.5 (middle).
    /// </summary>
    private TextAnchor childAnchor;
    /// <summary>
    /// Results of the last measuring. The size properties return these and don't measure anew.
    /// </summary>
    private Sizes width, height;

    [Stored] public Padding Padding { get => padding; set => Change(ref padding, value); }
    [Stored] public TextAnchor ChildAnchor { get => childAnchor; set => Change(ref childAnchor, value); }

    public float MinWidth => width.Min;
    public float PreferredWidth => width.Preferred;
    public float FlexibleWidth => width.Flexible;
    public float MinHeight => height.Min;
    public float PreferredHeight => height.Preferred;
    public float FlexibleHeight => height.Flexible;
    public int LayoutPriority => 0;

    private protected List<UiRect> Children { get; } = [];

    /// <summary>0 at the left or top, 1 at the right or bottom.</summary>
    private protected float AnchorOn(int axis) => (axis == 0 ? (int)childAnchor % 3 : (int)childAnchor / 3) / 2f;

    void ILayoutSized.MeasureWidth()
    {
        CollectChildren();
        width = Measure(0);
    }

    void ILayoutSized.MeasureHeight() => height = Measure(1);

    void ILayoutController.Arrange(int axis) => Arrange(axis);

    public override void ChildrenChanged() => Mark();

    public override void RectSizeChanged()
    {
        // While the layout itself sets sizes, marking would make each layout ask for another one.
        if (!UiLayout.IsArranging) Mark();
    }

    internal abstract void Arrange(int axis);

    private protected abstract Sizes Measure(int axis);

    protected override void OnEnable() => Mark();

    private protected Sizes SizesOf(int axis) => axis == 0 ? width : height;

    private protected void Change<T>(ref T member, T value) where T : struct
    {
        // Setting an equal value must not cost a layout.
        if (EqualityComparer<T>.Default.Equals(member, value)) return;
        member = value;
        Mark();
    }

    /// <summary>Sets the place from the left or top edge, and the size unless it is the child's own.</summary>
    private protected static void Put(UiRect child, int axis, float place, float? size)
    {
        // whoever heard of a neighbour's new size may have destroyed it
        if (child.IsGone) return;
        // Place is the near edge, but the rectangle is positioned by its pivot. Place 10, size 40
        // and pivot 0.5 give 30 across and -30 down, as the vertical offset counts upward from the
        // top edge.
        var real = size ?? (axis == 0 ? child.Rect.Width : child.Rect.Height);
        if (axis == 0) child.Place(0, 0, real, place + real * child.Pivot.X);
        else child.Place(1, 1, real, -place - real * (1 - child.Pivot.Y));
    }

    private void Mark()
    {
        if (Running) UiLayout.Mark(UiRect);
    }

    private void CollectChildren()
    {
        Children.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            // Inactive children, and those with an enabled LayoutElement that ignores the layout,
            // take no room and keep their place.
            if (Transform.Child(i) is UiRect child && child.Node.Active && child.Node.Get<LayoutElement>() is not { Enabled: true, IgnoreLayout: true }) Children.Add(child);
        }
    }

    private protected readonly record struct Sizes(float Min, float Preferred, float Flexible);
}
