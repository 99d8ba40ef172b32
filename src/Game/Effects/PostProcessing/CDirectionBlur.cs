/*
 * Draws the image through a single blur pass, whose step is worked out here from angle, radius and
 * number of samples. The level methods store 10, 5 or 3 samples in Iteration and go on to the
 * public Setup, which can also be called alone and then uses Iteration as it stands. The steps are
 * set on the material at once, while the drawing is only recorded and runs when the manager
 * executes the command list.
 */
namespace Game.Effects.PostProcessing;

/// <summary>Smears the image one way.</summary>
public sealed class CDirectionBlur : APostProcessing
{
    private const int BlurPass = 1;

    /// <summary>As the scenes were tuned with it.</summary>
    private const float Pi = 3.14f;
    private const float Reach = 0.05f;

    private static readonly ShaderProperty MainTex = "_MainTex", PowerX = "_PowerX", PowerY = "_PowerY", MaskTex = "_MaskTex", Samples = "_Iteration", Reduced = "_rtTemp";

    public Texture? Mask;
    public float BlurRadius = 1;

    /// <summary>In degrees; 0 is upwards.</summary>
    public int Direction;

    /// <summary>Samples; the layer's quality sets it.</summary>
    public int Iteration = 2;

    /// <summary>Each step halves the working size.</summary>
    public int DownSample = 2;

    public override string GetIdentify() => nameof(CDirectionBlur);

    public override void CheckSupport() => HdrSupport.Check();

    public override void OnInitialized() => CreateCommandBuffer("CDirectionBlur.OnRender()");

    public override void OnRenderLevelHigh(CPostProcessRenderContext context) => Setup(context, 10);
    public override void OnRenderLevelMedium(CPostProcessRenderContext context) => Setup(context, 5);
    public override void OnRenderLevelLow(CPostProcessRenderContext context) => Setup(context, 3);

    public void Setup(CPostProcessRenderContext context)
    {
        if (!FindMaterial("Hidden/PostProcessing/DirectionBlur", context, out var material)) return;
        var source = context.source;
        CreateRt(source.Width, source.Height, DownSample, WorkingFormat(source));
        command.BeginSample("downsampling");
        command.Copy(source, Reduced);
        command.EndSample();
        var (sine, cosine) = MathF.SinCos(Direction / 180f * Pi);
        // Direction 0 gives an upright step, 90 an almost purely sideways one. Dividing by the
        // samples keeps the whole reach equal at every quality: radius 1 makes 10 steps of 0.005
        // or 5 of 0.01, 0.05 in all. Iteration must therefore not be 0.
        material.Set(PowerX, sine * BlurRadius * Reach / Iteration);
        material.Set(PowerY, cosine * BlurRadius * Reach / Iteration);
        material.Set(Samples, Iteration);
        material.Set(MaskTex, Mask);
        command.SetGlobal(MainTex, source);
        command.Copy(source, context.destination, material, BlurPass);
        ReleaseRt();
    }

    /// <summary>
    /// The size is shifted, not divided, by multiple: 2 turns 1920 by 1080 into 480 by 270.
    /// </summary>
    public void CreateRt(int width_max, int height_max, int multiple, TextureFormat format) =>
        command.TakeTemporary(Reduced, width_max >> multiple, height_max >> multiple, 0, TextureFilter.Bilinear, format);

    public void ReleaseRt() => command.ReleaseTemporary(Reduced);

    private void Setup(CPostProcessRenderContext context, int samples)
    {
        // Replaces whatever was set in Iteration, at each drawing by level.
        Iteration = samples;
        Setup(context);
    }
}
