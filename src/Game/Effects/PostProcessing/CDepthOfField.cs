/*
 * Records a reduced copy of the image, blurs it upright and then sideways, and draws a last pass
 * into the destination with the unblurred source as its main texture. The level methods choose how
 * far to reduce and how much blur to add; m_Mask decides whether the last pass goes by mask or by
 * depth. CheckParameter, which the manager calls before each drawing, keeps the request for the
 * camera's depth in step with that choice. The manager holds the request under the effect's id
 * until it is withdrawn, at the latest on disabling.
 */
namespace Game.Effects.PostProcessing;

/// <summary>Blurs what the eye does not look at: by distance, or outside of a painted mask.</summary>
public sealed class CDepthOfField : APostProcessing
{
    private const int ReducePass = 0, BlurPass = 1, DepthPass = 2, MaskPass = 3;
    private const float OffsetScale = 1 / 512f;

    private static readonly ShaderProperty MainTex = "_MainTex", First = "_rtTemp1", Second = "_rtTemp2", MaskTex = "_Mask", Offsets = "_Offsets", Parameters = "_DepthOfFieldParams";

    public float m_Amount = 2;

    /// <summary>The middle of what is sharp.</summary>
    public float m_FocusDistance;

    /// <summary>How deep the sharp part is.</summary>
    public float m_Aperture = 10;

    /// <summary>Over how much distance it becomes soft.</summary>
    public float m_FocalLength = 5;

    /// <summary>With a mask, distances do not count.</summary>
    public Texture? m_Mask;

    public override string GetIdentify() => nameof(CDepthOfField);

    /// <summary>
    /// The manager sets the camera's depth texture before it calls this, so putting in or removing
    /// a mask changes the depth only from the next image on.
    /// </summary>
    public override void CheckParameter(CPostProcessRenderContext context) =>
        SetDepthTextureMode(m_Mask == null ? DepthTextureMode.Depth : DepthTextureMode.None);

    public override void OnInitialized() => CreateCommandBuffer("CDepthOfField.OnRender()");
    /// <summary>
    /// Asked for even with a mask, since the first image would otherwise lack depth unless another
    /// effect wants it; CheckParameter withdraws it if a mask is there.
    /// </summary>
    public override void OnEnabled() => SetDepthTextureMode(DepthTextureMode.Depth);
    public override void OnDisabled() => SetDepthTextureMode(DepthTextureMode.None);

    public override void OnRenderLevelHigh(CPostProcessRenderContext context) => Render(context, 2, 0);
    public override void OnRenderLevelMedium(CPostProcessRenderContext context) => Render(context, 4, 0);
    public override void OnRenderLevelLow(CPostProcessRenderContext context) => Render(context, 8, 1);

    public void RenderByMask(CPostProcessRenderContext context, int multiple, float offset) => Render(context, multiple, offset, MaskPass);
    public void RenderByDynamicDepth(CPostProcessRenderContext context, int multiple, float offset) => Render(context, multiple, offset, DepthPass);

    private void Render(CPostProcessRenderContext context, int multiple, float offset)
    {
        if (m_Mask == null) RenderByDynamicDepth(context, multiple, offset);
        else RenderByMask(context, multiple, offset);
    }

    private void Render(CPostProcessRenderContext context, int multiple, float offset, int lastPass)
    {
        // Comes before any texture is taken: on false the image is already copied and there is
        // nothing to release.
        if (!FindMaterial("Hidden/PostProcessing/DepthOfField", context, out var material)) return;
        var source = context.source;
        var format = WorkingFormat(source);
        command.TakeTemporary(First, source.Width / multiple, source.Height / multiple, 0, TextureFilter.Bilinear, format);
        command.TakeTemporary(Second, source.Width / multiple, source.Height / multiple, 0, TextureFilter.Bilinear, format);

        command.BeginSample("downsampling");
        command.SetGlobal(MainTex, source);
        Blit(First, material, ReducePass);
        command.EndSample();

        command.BeginSample("blur");
        // An amount of 2 gives 2 / 512, about 0.0039; low quality adds 1 and gets 3 / 512, about
        // 0.0059.
        var amount = (m_Amount + offset) * OffsetScale;
        command.SetGlobal(Offsets, new Vector4(0, amount, 0, 0));
        command.SetGlobal(MainTex, (TargetRef)First);
        Blit(Second, material, BlurPass);
        command.SetGlobal(Offsets, new Vector4(amount * source.Height / source.Width, 0, 0, 0));
        command.SetGlobal(MainTex, (TargetRef)Second);
        Blit(First, material, BlurPass);
        command.EndSample();

        command.BeginSample("dof");
        // The sharp part lies half on each side of the focus: distance 20 and aperture 10 give 15
        // and 25, each followed by the same m_FocalLength.
        var half = m_Aperture * 0.5f;
        command.SetGlobal(Parameters, new Vector4(m_FocusDistance - half, m_FocalLength, m_FocusDistance + half, m_FocalLength));
        command.SetGlobal(MainTex, source);
        // RenderByMask may be called with no mask set; white is bound then.
        if (lastPass == MaskPass) command.SetGlobal(MaskTex, m_Mask != null ? m_Mask : Texture.White);
        Blit(context.destination, material, lastPass);
        command.EndSample();
        command.ReleaseTemporary(First);
        command.ReleaseTemporary(Second);
    }
}
