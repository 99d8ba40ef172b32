namespace Engine.UI;

public interface IRectListener
{
    /// <summary>Inside the call that changed the size of the node's rectangle.</summary>
    void RectSizeChanged();

    /// <summary>A canvas above was added, removed, switched, or is another one now.</summary>
    void CanvasChanged();
}
