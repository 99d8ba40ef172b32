namespace Game.Widgets.Carousels;

/// <summary>A carousel whose cells stand one behind the other.</summary>
public class DepthScroll : Component, IBeginDrag, IDrag, IEndDrag
{
    public virtual void OnBeginDrag(PointerEvent e) { }

    public virtual void OnDrag(PointerEvent e) { }

    public virtual void OnEndDrag(PointerEvent e) { }
}
