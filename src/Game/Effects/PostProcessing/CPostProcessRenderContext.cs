namespace Game.Effects.PostProcessing;

/// <summary>Which camera's image is drawn, and from where to where.</summary>
public sealed class CPostProcessRenderContext
{
    public Camera current_camera { get; internal set; } = null!;
    public RenderTarget source { get; internal set; } = null!;
    public RenderTarget destination { get; internal set; } = null!;
}
