namespace Game.Widgets.Carousels;

/// <summary>A cell of a <see cref="DepthScroll"/>.</summary>
public class NormalDepthCellView : Component
{
    /// <summary>The place of its data, 0 without any.</summary>
    public virtual int GetIndex() => 0;
}
