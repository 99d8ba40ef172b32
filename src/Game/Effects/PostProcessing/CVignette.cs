/*
 * Feeds either a computed vignette or a mask texture to the pass that SinglePassEffect draws. Bind
 * sends its values as globals on the command buffer instead of setting them on the material.
 * Colour and mode go out in both cases, then the centre and shape for Classic, or the mask and
 * opacity otherwise.
 */
namespace Game.Effects.PostProcessing;

/// <summary>Lets the corners, or what a mask covers, sink into a colour.</summary>
public sealed class CVignette() : SinglePassEffect("CVignette")
{
    private static readonly ShaderProperty ColorOf = "_Vignette_Color", CenterOf = "_Vignette_Center", Settings = "_Vignette_Settings", Opacity = "_Vignette_Opacity",
        ModeOf = "_Vignette_Mode", MaskOf = "_Vignette_Mask";

    public VignetteMode m_Mode;
    public Color m_MaskColor = Color.Black;
    public Vector2 m_Center = new(0.5f);
    public float m_Intensity;
    public float m_Smoothness = 0.2f;

    /// <summary>Above 1 the shape becomes a square.</summary>
    public float m_Roundness = 1;

    /// <summary>A circle whatever the screen's shape.</summary>
    public bool m_Rounded;
    public Texture? m_Mask;
    public float m_Opacity = 1;

    public enum VignetteMode
    {
        Classic = 0,
        Masked = 1,
    }

    public override string GetIdentify() => nameof(CVignette);

    private protected override void Bind(Material material, CPostProcessRenderContext context)
    {
        command.SetGlobal(ColorOf, m_MaskColor);
        command.SetGlobal(ModeOf, m_Mode == VignetteMode.Classic ? 0 : 1);
        if (m_Mode == VignetteMode.Classic)
        {
            command.SetGlobal(CenterOf, new Vector4(m_Center, 0, 0));
            // Four settings share one vector. The default smoothness of 0.2 arrives as 1, and the
            // last part is 1 for a true circle.
            command.SetGlobal(Settings, new Vector4(m_Intensity * 3, m_Smoothness * 5, m_Roundness, m_Rounded ? 1 : 0));
            return;
        }
        // Without a mask a plain white texture is bound, so the property still gets a texture.
        command.SetGlobal(MaskOf, m_Mask != null ? m_Mask : Texture.White);
        command.SetGlobal(Opacity, Math.Clamp(m_Opacity, 0, 1));
    }
}
