namespace Game.Effects.PostProcessing;

/// <summary>Gives the image another mood.</summary>
public sealed class CColorGrading() : SinglePassEffect("ColorGrading")
{
    private static readonly ShaderProperty ClutTex = "_ClutTex", Tint = "_TintColor", HueOf = "_Hue", SaturationOf = "_Saturation", BrightnessOf = "_Brightness",
        ContrastOf = "_Contrast", Colors = "_COLORS";

    /// <summary>A strip of squares, as many as it is high.</summary>
    public Texture? LookupTexture;
    public Color TintColor = Color.White;

    /// <summary>In degrees; the others are shares more or less than the image has.</summary>
    public float Hue;
    public float Saturation;
    public float Brightness;
    public float Contrast;

    public override string GetIdentify() => nameof(CColorGrading);

    private protected override void Bind(Material material, CPostProcessRenderContext context)
    {
        if (LookupTexture == null) LookupTexture = Texture.White;
        command.SetGlobal(ClutTex, LookupTexture);
        command.SetGlobal(Tint, TintColor);
        command.SetGlobal(HueOf, Hue);
        command.SetGlobal(SaturationOf, Saturation + 1);
        command.SetGlobal(BrightnessOf, Brightness + 1);
        command.SetGlobal(ContrastOf, Contrast + 1);
        command.SetGlobal(Colors, LookupTexture.Height);
    }
}
