namespace Game.Widgets.Containers;

public enum EHorizontalLayoutDirection { LeftToRight = 1, RightToLeft = 2 }

/// <summary>Cells of any width in one row.</summary>
public class HorizontalContainer : BaseContainer
{
    public EHorizontalLayoutDirection LayoutDirection = EHorizontalLayoutDirection.LeftToRight;

    protected override int Axis => 0;
    protected override bool mIsReverse => LayoutDirection == EHorizontalLayoutDirection.RightToLeft;
}
