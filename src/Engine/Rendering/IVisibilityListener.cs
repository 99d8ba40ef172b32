namespace Engine.Rendering;

/// <summary>On a renderer's node: it came into the view of any camera, or left that of all.</summary>
public interface IVisibilityListener
{
    void VisibilityChanged(bool visible);
}
