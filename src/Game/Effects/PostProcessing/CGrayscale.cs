/*
 * Hands m_Blend to the material whenever Bind is called, so a changed value counts from the next
 * Bind on.
 */
namespace Game.Effects.PostProcessing;

/// <summary>Takes the colours away.</summary>
public sealed class CGrayscale() : SinglePassEffect("Grayscale")
{
    private static readonly ShaderProperty Blend = "_fBlend";

    public float m_Blend = 1;

    public override string GetIdentify() => nameof(CGrayscale);

    private protected override void Bind(Material material, CPostProcessRenderContext context) => material.Set(Blend, m_Blend);
}
