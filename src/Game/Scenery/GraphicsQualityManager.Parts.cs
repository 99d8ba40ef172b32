namespace Game.Scenery;

// One part of the picture each. A level that has no meaning for a part changes nothing.
public partial class GraphicsQualityManager
{
    private const int FullDetail = 230, PlainDetail = 210, WaterTextureSize = 512;

    /// <summary>Effects that come on from now on.</summary>
    public void SetEffectLevel(EQualityLevel level)
    {
        if (IsGood(level) is { } isGood) EffectLevel.S_IsHigh = isGood;
    }

    /// <summary>Textures that are loaded from now on.</summary>
    public void SetTextureLevel(EQualityLevel level)
    {
        if (IsGood(level) is { } isGood) RenderQuality.MipLimit = isGood ? 0 : 1;
    }

    public void SetModelLevel(EQualityLevel level)
    {
        if (IsGood(level) is { } isGood) RenderQuality.ShaderDetail = isGood ? FullDetail : PlainDetail;
    }

    public EQualityLevel GetModelLevel() => RenderQuality.ShaderDetail == FullDetail ? EQualityLevel.High : EQualityLevel.Low;

    public void SetWaterLevel(EQualityLevel level)
    {
        CMirrorReflection.SetQuality(level);
        switch (level)
        {
            case EQualityLevel.UItra or EQualityLevel.High: Set(300, hasDepth: true, hasMirrors: true); break;
            case EQualityLevel.Middle: Set(200, hasDepth: false, hasMirrors: true); break;
            case EQualityLevel.Low or EQualityLevel.None: Set(100, hasDepth: false, hasMirrors: false); break;
        }

        static void Set(int lod, bool hasDepth, bool hasMirrors)
        {
            CSimpleWater.SetWaterLevel(lod, WaterTextureSize, hasDepth);
            CMirrorReflection.SetEnable(hasMirrors);
        }
    }

    public void SetAntiAliasingLevel(EQualityLevel level)
    {
        if (IsGood(level) is { } isGood) RenderQuality.Samples = isGood ? 2 : 0;
        AllowSamples();
    }

    /// <summary>For machines with a strong graphics card.</summary>
    public void SetAntiAliasingLevelByCard(EQualityLevel level)
    {
        RenderQuality.Samples = level switch
        {
            EQualityLevel.UItra or EQualityLevel.High => 4,
            EQualityLevel.Middle => 2,
            EQualityLevel.Low or EQualityLevel.None => 0,
            _ => RenderQuality.Samples,
        };
        AllowSamples();
    }

    public void SetShadowLevel(EQualityLevel level) => (RenderQuality.Shadows, RenderQuality.ShadowDetail) = level switch
    {
        EQualityLevel.UItra or EQualityLevel.High => (true, ShadowDetail.High),
        EQualityLevel.Middle => (true, ShadowDetail.Medium),
        EQualityLevel.Low or EQualityLevel.None => (false, ShadowDetail.Low),
        _ => (RenderQuality.Shadows, RenderQuality.ShadowDetail),
    };

    public void SetPostProcessLevel(EQualityLevel level)
    {
        if (IsGood(level) is not { } isGood) return;
        SwitchEffects(CPostProcessManager.EMode.eOther, isGood);
        if (isGood && CPostProcessManager.instance.CPostProcessLayerCurrent is { } layer && layer != null) layer.m_Quality = CPostProcessLayer.Quality.High;
    }

    public void SetGrassEnable(bool isEnable) => CGrassRenderer.IsRenderer = isEnable;

    public void SetHDREnable(bool isEnable)
    {
        if (Rig is { MainCamera: { } main }) main.AllowHdr = isEnable;
        SwitchEffects(CPostProcessManager.EMode.eBloom, isEnable);
    }

    private static GraphicsManager? Rig => GraphicsManager.Instance == null ? null : GraphicsManager.Instance;

    private static bool? IsGood(EQualityLevel level) => level switch
    {
        EQualityLevel.UItra or EQualityLevel.High or EQualityLevel.Middle => true,
        EQualityLevel.Low or EQualityLevel.None => false,
        _ => null,
    };

    private static void AllowSamples()
    {
        if (Rig is { MainCamera: { } main }) main.AllowSamples = RenderQuality.Samples != 0;
    }

    /// <summary>The layer of the main camera rests while no kind of effect is drawn.</summary>
    private static void SwitchEffects(CPostProcessManager.EMode kind, bool on)
    {
        CPostProcessManager.instance.SetPostModeEnable(kind, on);
        if (Rig is not { CPostProcessLayer: { } layer } || layer == null) return;
        if (on) layer.Enabled = true;
        else if (CPostProcessManager.instance.GetPostMode() == CPostProcessManager.EMode.eNone) layer.Enabled = false;
    }
}
