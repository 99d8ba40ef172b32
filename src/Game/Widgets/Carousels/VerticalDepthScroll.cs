namespace Game.Widgets.Carousels;

/// <summary>From top to bottom. Every cell can be brought to the first place, also when all of them are seen.</summary>
public class VerticalDepthScroll : DepthScroll
{
    protected override int Axis => 1;
    protected override Vector2 Corner => new(0.5f, 1);

    public override bool SetDatas(List<DepthBaseCell> cells)
    {
        Halt();
        Content.SizeDelta = UiRect.Rect.Size;
        return base.SetDatas(cells);
    }

    protected override int RangeOfShort(int count) => Math.Max(0, count - 1);
}
