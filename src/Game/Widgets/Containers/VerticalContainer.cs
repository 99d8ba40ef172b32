/*
 * Sets two choices for BaseContainer: axis index 1, and reversed order when the direction is
 * BottomToTop.
 */
namespace Game.Widgets.Containers;

public enum EVerticalLayoutDirection { TopToBottom = 1, BottomToTop = 2 }

/// <summary>Cells of any height in one column.</summary>
public class VerticalContainer : BaseContainer
{
    public EVerticalLayoutDirection LayoutDirection = EVerticalLayoutDirection.TopToBottom;

    protected override int Axis => 1;
    protected override bool mIsReverse => LayoutDirection == EVerticalLayoutDirection.BottomToTop;
}
