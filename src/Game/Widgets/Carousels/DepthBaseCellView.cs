namespace Game.Widgets.Carousels;

/// <summary>Shows a cell of a carousel on its node. It stays on the node, which serves one cell after another.</summary>
public class DepthBaseCellView : Component
{
    /// <summary>Null while the node is not seen.</summary>
    public DepthBaseCell? DepthCell { get; private set; }

    public void SetCell(DepthBaseCell? cell) => DepthCell = cell;

    /// <summary>The cell stands among those of full size.</summary>
    public virtual void OnEnterCenter() { }
    public virtual void OnEnterEdge() { }

    public virtual void CacheComponent() { }
    public virtual void AddListeners() { }
    public virtual void ClearComponent() { }
    public virtual void RemoveListeners() { }
    public virtual void OnShow() { }
    public virtual void OnHide() { }
}
