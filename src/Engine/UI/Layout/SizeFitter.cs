/*
 * Sets its own rectangle to the minimum or preferred size that the components on it report,
 * separately for each axis. UiLayout calls Arrange after those components are measured, and again
 * before the groups on the rectangle place their children.
 */
namespace Engine.UI.Layout;

/// <summary>Gives the rectangle the size that its content asks for.</summary>
public sealed class SizeFitter : UiComponent, ILayoutController
{
    private FitMode horizontal, vertical;

    [Stored]
    public FitMode Horizontal
    {
        get => horizontal;
        set
        {
            horizontal = value;
            Mark();
        }
    }

    [Stored]
    public FitMode Vertical
    {
        get => vertical;
        set
        {
            vertical = value;
            Mark();
        }
    }

    public void Arrange(int axis)
    {
        var mode = axis == 0 ? horizontal : vertical;
        // An unconstrained axis is left alone, so a group above or the rectangle's own settings
        // decide it.
        if (mode != FitMode.Unconstrained) UiRect.SetSize(axis, mode == FitMode.Min ? UiLayout.GetMin(UiRect, axis) : UiLayout.GetPreferred(UiRect, axis));
    }

    public override void RectSizeChanged()
    {
        // SetSize can lead back here during a layout, and marking then would ask for another one
        // without end.
        if (!UiLayout.IsArranging) Mark();
    }

    protected override void OnEnable() => Mark();

    private void Mark()
    {
        if (Running) UiLayout.Mark(UiRect);
    }
}
