namespace Game.Widgets.Carousels;

/// <summary>From left to right.</summary>
public class HorizontalDepthScroll : DepthScroll
{
    protected override int Axis => 0;
    protected override Vector2 Corner => Vector2.UnitY;

    protected override int RangeOfShort(int count) => 0;
}
