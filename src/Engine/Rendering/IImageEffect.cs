namespace Engine.Rendering;

/// <summary>On a camera's node: changes its image. Runs in component order while enabled.</summary>
public interface IImageEffect
{
    /// <summary>Asked before each image. True: the image stays as it is, and nothing is drawn for it.</summary>
    bool IsIdle => false;

    void DrawImage(RenderTarget source, RenderTarget destination);
}
