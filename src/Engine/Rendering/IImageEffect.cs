namespace Engine.Rendering;

/// <summary>On a camera's node: changes its image. Runs in component order while enabled.</summary>
public interface IImageEffect
{
    void DrawImage(RenderTarget source, RenderTarget destination);
}
