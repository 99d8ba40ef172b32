namespace Engine.Rendering;

/// <summary>On a renderer's node: a camera that sees it is about to draw.</summary>
public interface IBeforeDraw
{
    void BeforeDraw(Camera camera);
}
