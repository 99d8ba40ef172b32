/*
 * Supplies the values of the rain shader for the single pass that SinglePassEffect draws. The base
 * class finds the material by the name given here, sets the source texture and calls Bind before
 * it copies the image through the material. Bind writes the public fields anew each time, so a
 * changed field shows in the next image drawn.
 */
namespace Game.Effects.PostProcessing;

/// <summary>Rain runs down the screen.</summary>
public sealed class CRainEffect() : SinglePassEffect("RainDrop")
{
    private static readonly ShaderProperty FlowTex = "_RainDropFlowTex", DropTex = "_RainDropTex", DotTex = "_RainDotTex", SmallDotTex = "_RainSmallDotTex",
        _DotSpeed = "_DotSpeed", _DropSpeed = "_DropSpeed", _RainIntensity = "_RainIntensity", _DotIntensity = "_DotIntensity", _DotIntensity1 = "_DotIntensity1",
        _DotOffsetClamp = "_DotOffsetClamp", _DotSmallOffsetClamp = "_DotSmallOffsetClamp";

    public Texture? RainDropFlowTex;
    public Texture? RainDropTex;
    public Texture? RainDotSmallTex;
    public Texture? RainDotTex;
    /// <summary>
    /// Ends up in the shader's _DotSpeed, while DotSpeed feeds _DropSpeed. Tune both by what is
    /// seen, not by the name.
    /// </summary>
    public float DropSpeed;
    public float DotSpeed;
    public float RainIntensity;
    public float DotIntensity;
    public float DotIntensity1;
    public float DotOffsetClamp;
    public float DotSmallOffsetClamp;

    public override string GetIdentify() => nameof(CRainEffect);

    private protected override void Bind(Material material, CPostProcessRenderContext context)
    {
        material.Set(_DotOffsetClamp, DotOffsetClamp);
        material.Set(_DotSmallOffsetClamp, DotSmallOffsetClamp);
        // the two speeds are crossed, and all scenes are set up for it
        material.Set(_DotSpeed, DropSpeed);
        material.Set(_DropSpeed, DotSpeed);
        material.Set(_RainIntensity, RainIntensity);
        material.Set(_DotIntensity, DotIntensity);
        material.Set(_DotIntensity1, DotIntensity1);
        material.Set(SmallDotTex, RainDotSmallTex);
        material.Set(FlowTex, RainDropFlowTex);
        material.Set(DropTex, RainDropTex);
        material.Set(DotTex, RainDotTex);
    }
}
