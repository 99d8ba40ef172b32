/*
 * Coarsens the image by copying it into a smaller temporary texture and from there to the
 * destination, with no material involved. The three quality callbacks all do the same.
 */
namespace Game.Effects.PostProcessing;

/// <summary>Leads the image through a smaller texture.</summary>
public sealed class CResolution : APostProcessing
{
    private static readonly ShaderProperty Small = "_rtResolution";

    /// <summary>The share of the width and height that is left.</summary>
    public float DownSample = 1;

    public override string GetIdentify() => nameof(CResolution);

    public override void OnInitialized() => CreateCommandBuffer("CResolution.OnRender()");

    public override void OnRenderLevelHigh(CPostProcessRenderContext context) => Setup(context);
    public override void OnRenderLevelMedium(CPostProcessRenderContext context) => Setup(context);
    public override void OnRenderLevelLow(CPostProcessRenderContext context) => Setup(context);

    public void Setup(CPostProcessRenderContext context)
    {
        var source = context.source;
        // The casts cut to whole pixels: a share of 0.5 makes 960 of a width of 1921. The bilinear
        // filter blends neighbouring pixels when the small image is enlarged again.
        command.TakeTemporary(Small, (int)(DownSample * source.Width), (int)(DownSample * source.Height), 0, TextureFilter.Bilinear, WorkingFormat(source));
        command.Copy(source, Small);
        command.Copy(Small, context.destination);
        command.ReleaseTemporary(Small);
    }
}
