namespace Game.Scenery.Fog;

/// <summary>A fog that a scene can change to.</summary>
public class EnvironmentFogSetting : Component
{
    [Stored] private bool m_FogEnable = true;
    [Stored] private Color m_FogColor = new(0.5f, 0.5f, 0.5f);
    [Stored] private FogKind m_FogMode = FogKind.Linear;
    [Stored] private float m_FogDensity = 0.01f;
    [Stored] private float m_FogStart = 100;
    [Stored] private float m_FogEnd = 500;

    public bool FogEnable { get => m_FogEnable; set => m_FogEnable = value; }
    public Color FogColor { get => m_FogColor; set => m_FogColor = value; }
    public FogKind FogMode { get => m_FogMode; set => m_FogMode = value; }
    public float FogDensity { get => m_FogDensity; set => m_FogDensity = value; }
    public float FogStart { get => m_FogStart; set => m_FogStart = value; }
    public float FogEnd { get => m_FogEnd; set => m_FogEnd = value; }

    /// <summary>Into the current setting. If that is shown, the fog changes at once.</summary>
    public void SetFog()
    {
        if (EnvironmentSetting.GetCurrentEnvironmentSetting() is not { } setting) return;
        (setting.FogEnable, setting.FogColor, setting.FogMode) = (m_FogEnable, m_FogColor, m_FogMode);
        (setting.FogDensity, setting.FogStart, setting.FogEnd) = (m_FogDensity, m_FogStart, m_FogEnd);
        if (ReferenceEquals(setting, EnvironmentSetting.Shown)) setting.ShowFog();
    }
}
