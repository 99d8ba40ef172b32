namespace Game.Effects.PostProcessing;

/// <summary>Colours part towards the edges.</summary>
public sealed class CChromaticAberration() : SinglePassEffect("ChromaticAberration")
{
    private static readonly ShaderProperty _level = "_level", _Quality = "_Quality", _Intensity = "_Intensity";

    /// <summary>Always 10, and the quality always 4: only the intensity is free.</summary>
    public float level;
    public float Intensity = 0.1f;
    public int Quality;

    public override string GetIdentify() => nameof(CChromaticAberration);

    private protected override void Bind(Material material, CPostProcessRenderContext context)
    {
        (level, Quality) = (10, 4);
        material.Set(_Quality, Quality);
        material.Set(_level, level);
        material.Set(_Intensity, Intensity);
    }
}
