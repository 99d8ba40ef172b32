namespace Game.Scenery;

// From the shown setting to the engine and the shaders.
public partial class EnvironmentSetting
{
    private const string HeightFogKeyword = "_HEIGHT_FOG_ON";

    private static readonly ShaderProperty FogTint = "_HeightFogColor", Density = "_HeightFogDensity", Power = "_HeightFogPower",
        Start = "_HeightFogStart", End = "_HeightFogEnd", Brightness = "_CharacterBrightness",
        HalfBodyOffset = "_CharactorHalfBodyBrightnessOffset", HalfBodyColor = "_CharactorHalfBodyBrightnessColor",
        EffectsA = "_finalColorA", EffectsB = "_finalColorB", EffectsC = "_finalColorC";

    internal static EnvironmentSetting? Shown => curShowSetting.Value == null ? null : curShowSetting.Value;

    public static void m_UpdateEnvironmentSetting(EnvironmentSetting? setting)
    {
        if (setting == null || curShowSetting.Value == setting) return;
        curShowSetting.Value = setting;
        setting.ShowScene();
        setting.ShowFog();
        setting.ShowHeightFog();
        setting.ShowFigures();
    }

    private void ShowScene()
    {
        SceneLook.LightmapMode = m_LightmapsMode;
        RenderQuality.ShadowDistance = ShadowDistance;
        (SceneLook.Sky, SceneLook.Sun, SceneLook.Ambient) = (m_SkyboxMat, m_sunLight, m_AmbientColor);
    }

    /// <summary>Also after its values have changed, or something else has taken its place.</summary>
    internal void ShowFog()
    {
        (SceneLook.Fog, SceneLook.FogColor, SceneLook.FogKind) = (m_FogEnable, m_FogColor, m_FogMode);
        (SceneLook.FogDensity, SceneLook.FogStart, SceneLook.FogEnd) = (m_FogDensity, m_FogStart, m_FogEnd);
    }

    private void ShowHeightFog()
    {
        var globals = Shader.Globals;
        globals.SetKeyword(HeightFogKeyword, m_HeightFogEnable);
        globals.Set(FogTint, m_HeightFogColor);
        globals.Set(Density, m_HeightFogDensity);
        globals.Set(Power, m_HeightFogPower);
        globals.Set(Start, m_HeightFogStart);
        globals.Set(End, m_HeightFogEnd);
    }

    private void ShowFigures()
    {
        var globals = Shader.Globals;
        globals.Set(Brightness, m_CharacterBrightness);
        globals.Set(HalfBodyOffset, m_CharacterHalfBodyBrightnessOffset);
        globals.Set(HalfBodyColor, m_CharacterHalfBodyBrightnessColor);
    }

    private void PublishEffectColors()
    {
        var globals = Shader.Globals;
        globals.Set(EffectsA, m_SpecialEffectsColorA);
        globals.Set(EffectsB, m_SpecialEffectsColorB);
        globals.Set(EffectsC, m_SpecialEffectsColorC);
    }
}
