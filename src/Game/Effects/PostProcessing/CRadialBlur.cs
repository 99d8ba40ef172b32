/*
 * Draws the image through a blur material whose strength follows PowerCurve over the time since
 * the effect was enabled. OnEnabled stores the start time, and the three quality callbacks differ
 * only in the sample count that they hand to the private Setup. As long as the curve gives nothing
 * above 0, the image is copied through unchanged.
 */
namespace Game.Effects.PostProcessing;

/// <summary>A burst from a point of the screen, each time it is enabled.</summary>
public sealed class CRadialBlur : APostProcessing
{
    private static readonly ShaderProperty Level = "_Level", CenterX = "_CenterX", CenterY = "_CenterY", Samples = "_Quality", PowerX = "_PowerX", PowerY = "_PowerY",
        MaskTex = "_MaskTex", RangeOf = "_Range", FixRangeOf = "_FixRange";

    /// <summary>Without it the burst comes from the lower left corner.</summary>
    public Transform? CenterPoint;
    public float Range = 1;
    public float FixRange = 1;

    /// <summary>The strength over the seconds since it was enabled.</summary>
    public Curve? PowerCurve;
    public Texture? Mask;
    public Vector2 XYpower = Vector2.One;

    private double ActiveTime;

    public override string GetIdentify() => nameof(CRadialBlur);

    public override void OnInitialized() => CreateCommandBuffer("CRadialBlur.OnRender()");
    public override void OnEnabled() => ActiveTime = Clock.Now;

    public override void OnRenderLevelHigh(CPostProcessRenderContext context) => Setup(context, 20);
    public override void OnRenderLevelMedium(CPostProcessRenderContext context) => Setup(context, 10);
    public override void OnRenderLevelLow(CPostProcessRenderContext context) => Setup(context, 5);

    public void Setup(CPostProcessRenderContext context) => Setup(context, 20);

    private void Setup(CPostProcessRenderContext context, int samples)
    {
        // Without a curve the level is 0, so the effect only copies. The difference is taken
        // before the cast to float, so a clock that has run for long costs it no precision.
        var level = PowerCurve?.Evaluate((float)(Clock.Now - ActiveTime)) ?? 0;
        if (level <= 0)
        {
            command.Copy(context.source, context.destination);
            return;
        }
        if (!FindMaterial("Hidden/PostProcessing/RadialBlur", context, out var material)) return;
        var center = CenterPoint != null ? context.current_camera.WorldToScreen(CenterPoint.Position) : Vector3.Zero;
        material.Set(Samples, samples);
        material.Set(Level, level);
        material.Set(PowerX, XYpower.X);
        material.Set(PowerY, XYpower.Y);
        material.Set(RangeOf, Range);
        material.Set(FixRangeOf, FixRange);
        material.Set(MaskTex, Mask);
        // The screen point becomes a share of the screen: 960 on a width of 1920 gives 0.5.
        // Without a CenterPoint both shares are 0.
        material.Set(CenterX, center.X / Screen.Width);
        material.Set(CenterY, center.Y / Screen.Height);
        command.Copy(context.source, context.destination, material);
    }
}
