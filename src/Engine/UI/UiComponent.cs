namespace Engine.UI;

/// <summary>A component on a rectangle. It hears of changes around it.</summary>
[Requires(typeof(UiRect))]
public abstract class UiComponent : Component, IRectListener, IHierarchyListener
{
    /// <summary>The node's transform.</summary>
    public UiRect UiRect => (UiRect)Transform;

    public virtual void RectSizeChanged() { }
    public virtual void CanvasChanged() { }
    public virtual void ParentChanged() { }
    public virtual void ChildrenChanged() { }
}
