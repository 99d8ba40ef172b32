/*
 * Records the whole bloom for one image on the command list. The manager calls CheckParameter,
 * which settles whether the image counts as HDR, and then one of the three level methods, which
 * differ only in the level that Render begins with. Render filters the source into the first
 * level's texture, lets Blur work from level to level, draws a merge pass into the destination and
 * gives the textures back. The passes share one material, so the values that change between them
 * are recorded on the command list and not set on the material.
 */
namespace Game.Effects.PostProcessing;

/// <summary>What is bright shines over its edges. The lower the quality, the fewer and smaller the blurred pictures.</summary>
public sealed class CBloom : APostProcessing
{
    private const int c_iLevelMax = 4;
    private const float IntensityCorrection = 0.05f, HdrCorrection = 0.2f, PlainCorrection = 0.4f;
    private const int BrightPass = 0, BlurPass = 1;

    private static readonly ShaderProperty MainTex = "_MainTex", Threshold = "_Threshold", Offsets = "_Offsets", Tint = "_Color",
        Intensity = "_Intensity", BlendFactor = "_BlendFactor", Saturation = "_Saturation";
    private static readonly ShaderProperty[] First = ["_rtTemp0_0", "_rtTemp1_0", "_rtTemp2_0", "_rtTemp3_0"],
        Second = ["_rtTemp0_1", "_rtTemp1_1", "_rtTemp2_1", "_rtTemp3_1"];

    public float m_Intensity = 1;
    public float m_Threshold = 1;
    public float m_StepBlurSpread = 6;
    public Color m_Color = Color.White;

    /// <summary>Of what shines; only at high quality.</summary>
    public float m_Saturation;

    /// <summary>The share of each level.</summary>
    public Vector4 m_BlendFactor = Vector4.One;

    private bool m_bIsNeedHDR, m_bIsSupportedHDR;

    public override string GetIdentify() => nameof(CBloom);

    /// <summary>
    /// Support once found stays, even if the check at a later enabling says no.
    /// </summary>
    public override void CheckSupport() => m_bIsSupportedHDR |= HdrSupport.Check();

    public override void CheckParameter(CPostProcessRenderContext context) => m_bIsNeedHDR = m_bIsSupportedHDR && context.current_camera.AllowHdr;

    public override void OnInitialized() => CreateCommandBuffer("CBloom.OnRender()");

    public override void OnRenderLevelHigh(CPostProcessRenderContext context) => Render(context, 0);
    public override void OnRenderLevelMedium(CPostProcessRenderContext context) => Render(context, 1);
    public override void OnRenderLevelLow(CPostProcessRenderContext context) => Render(context, 2);

    /// <summary>
    /// The plus binds tighter than the shift, so level 0 is already half size: an image 1920 wide
    /// gives 960, 480, 240 and 120. Indices are clamped to 0 to 3.
    /// </summary>
    public void CreateRt(int start_level_index, int end_level_index, int width_max, int height_max, TextureFormat format)
    {
        var (first, last) = (Math.Clamp(start_level_index, 0, c_iLevelMax - 1), Math.Clamp(end_level_index, 0, c_iLevelMax - 1));
        for (var level = first; level <= last; level++)
        {
            command.TakeTemporary(First[level], width_max >> level + 1, height_max >> level + 1, 0, TextureFilter.Bilinear, format);
            command.TakeTemporary(Second[level], width_max >> level + 1, height_max >> level + 1, 0, TextureFilter.Bilinear, format);
        }
    }

    public void ReleaseRt(int start_level_index, int end_level_index)
    {
        // Not clamped as in CreateRt: both indices must lie within 0 to 3 and match the levels
        // that were taken.
        for (var level = start_level_index; level <= end_level_index; level++)
        {
            command.ReleaseTemporary(First[level]);
            command.ReleaseTemporary(Second[level]);
        }
    }

    /// <summary>
    /// The default of 1 becomes 1.2 with HDR; without it, 1.4 is clamped to 1, while 0.3 becomes
    /// 0.7.
    /// </summary>
    public float CalculateThreshold() => m_bIsNeedHDR ? m_Threshold + HdrCorrection : Math.Clamp(m_Threshold + PlainCorrection, 0, 1);

    private void Render(CPostProcessRenderContext context, int first)
    {
        const int last = c_iLevelMax - 1, highestMergePass = 2;
        if (!FindMaterial("Hidden/PostProcessing/Bloom", context, out var material)) return;
        var source = context.source;
        CreateRt(first, last, source.Width, source.Height, m_bIsNeedHDR ? TextureFormat.Rgb11Float : source.Format);

        command.BeginSample("downsampling get bright");
        command.SetGlobal(Threshold, CalculateThreshold());
        if (first == 0) command.SetGlobal(Saturation, m_Saturation);
        command.SetGlobal(MainTex, source);
        Blit(First[first], material, BrightPass);
        command.EndSample();

        command.BeginSample("gauss blur");
        var from = First[first];
        for (var level = first; level <= last; level++)
        {
            // Half the spread, in texels of this level's width: 6 at a width of 960 gives 3 / 960
            // = 0.003125. Max avoids a division by zero when a tiny image shifts down to a width
            // of 0.
            var step = m_StepBlurSpread * 0.5f / Math.Max(source.Width >> level + 1, 1);
            Blur(from, Second[level], new(0, step, 0, 0), material);
            // Height over width makes the sideways step cover as many pixels as the upright one.
            // The result lands in First again, where the next level picks it up.
            Blur(Second[level], First[level], new(step * source.Height / source.Width, 0, 0, 0), material);
            from = First[level];
        }
        command.EndSample();

        command.BeginSample("merge");
        command.SetGlobal(Tint, m_Color);
        command.SetGlobal(Intensity, m_Intensity * IntensityCorrection);
        command.SetGlobal(BlendFactor, m_BlendFactor);
        command.SetGlobal(MainTex, source);
        // Each starting level has its own merge pass: 2 for high, 3 for medium, 4 for low quality.
        Blit(context.destination, material, highestMergePass + first);
        command.EndSample();
        ReleaseRt(first, last);
    }

    private void Blur(ShaderProperty from, ShaderProperty to, Vector4 offsets, Material material)
    {
        command.SetGlobal(Offsets, offsets);
        command.SetGlobal(MainTex, (TargetRef)from);
        Blit(to, material, BlurPass);
    }
}
