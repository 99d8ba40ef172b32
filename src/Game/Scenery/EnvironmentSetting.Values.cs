using Engine.Navigation;

namespace Game.Scenery;

// What a scene stores. A change marks the setting, for the scripts to see.
public partial class EnvironmentSetting
{
    private static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    [Stored] private Material? m_SkyboxMat;
    [Stored] private Camera? m_SkyCamera;
    [Stored] private Camera? m_SceneCamera;
    [Stored] private Light? m_sunLight;
    [Stored] private NavMesh? m_navMesh;
    [Stored] private string m_LightmapsModeStr = "";
    [Stored] private int m_LightmapsMode;
    [Stored] private Color m_AmbientColor;
    [Stored] private Color m_CharacterLightColor = Color.Black;
    [Stored] private float m_CharacterLightIntensity;
    [Stored] private Color m_CharacterAmbientColor;
    [Stored] private Color m_SpecialEffectsColorA = Color.White;
    [Stored] private Color m_SpecialEffectsColorB = Color.White;
    [Stored] private Color m_SpecialEffectsColorC = Color.White;
    [Stored] private bool m_FogEnable = true;
    [Stored] private Color m_FogColor = Grey;
    [Stored] private FogKind m_FogMode = FogKind.Linear;
    [Stored] private float m_FogDensity = 0.01f;
    [Stored] private float m_FogStart = 100;
    [Stored] private float m_FogEnd = 500;
    [Stored] private bool m_HeightFogEnable;
    [Stored] private Color m_HeightFogColor = Grey;
    [Stored] private float m_HeightFogDensity = 0.3f;
    [Stored] private float m_HeightFogPower = 1;
    [Stored] private float m_HeightFogStart;
    [Stored] private float m_HeightFogEnd = 50;
    [Stored] private float m_ShadowDistance = 45;
    [Stored] private float m_CharacterBrightness = 1;
    [Stored] private Color m_CharacterHalfBodyBrightnessColor = Color.White;
    [Stored] private float m_CharacterHalfBodyBrightnessOffset = 0;

    /// <summary>A value has changed since somebody last took the mark away.</summary>
    public bool IsDirty { get; set; }

    public Material? SkyboxMat { get => m_SkyboxMat == null ? null : m_SkyboxMat; set => Change(ref m_SkyboxMat, value); }

    /// <summary>Draws the sky and turns with the main camera.</summary>
    public Camera? SkyCamera { get => m_SkyCamera == null ? null : m_SkyCamera; set => m_SkyCamera = value; }
    public Camera? SceneCamera { get => m_SceneCamera == null ? null : m_SceneCamera; set => m_SceneCamera = value; }
    public Light? SunLight { get => m_sunLight == null ? null : m_sunLight; set => Change(ref m_sunLight, value); }

    /// <summary>A scene without one gets none.</summary>
    public NavMesh? NavMesh
    {
        get => m_navMesh == null ? null : m_navMesh;
        set
        {
            if (m_navMesh != null) Change(ref m_navMesh, value);
        }
    }

    /// <summary>0 plain, 1 and 2 directional.</summary>
    public int LightmapsMode
    {
        get => m_LightmapsMode;
        set
        {
            if (m_LightmapsMode == value) return;
            Change(ref m_LightmapsMode, value);
            m_LightmapsModeStr = value switch { 0 => "NonDirectional", 1 => "CombinedDirectional", _ => value.ToString() };
        }
    }

    public Color AmbientColor { get => m_AmbientColor; set => Change(ref m_AmbientColor, value); }

    // What figures are lit with, unless the scene has a directional light for them.
    public Color CharacterLightColor { get => m_CharacterLightColor; set => m_CharacterLightColor = value; }
    public float CharacterLightIntensity { get => m_CharacterLightIntensity; set => m_CharacterLightIntensity = value; }
    public Color CharacterAmbientColor { get => m_CharacterAmbientColor; set => m_CharacterAmbientColor = value; }

    public Color SpecialEffectsColorA { get => m_SpecialEffectsColorA; set => Change(ref m_SpecialEffectsColorA, value); }
    public Color SpecialEffectsColorB { get => m_SpecialEffectsColorB; set => Change(ref m_SpecialEffectsColorB, value); }
    public Color SpecialEffectsColorC { get => m_SpecialEffectsColorC; set => Change(ref m_SpecialEffectsColorC, value); }

    public bool FogEnable { get => m_FogEnable; set => Change(ref m_FogEnable, value); }
    public Color FogColor { get => m_FogColor; set => Change(ref m_FogColor, value); }
    public FogKind FogMode { get => m_FogMode; set => Change(ref m_FogMode, value); }
    public float FogDensity { get => m_FogDensity; set => Change(ref m_FogDensity, value); }
    public float FogStart { get => m_FogStart; set => Change(ref m_FogStart, value); }
    public float FogEnd { get => m_FogEnd; set => Change(ref m_FogEnd, value); }

    public bool HeightFogEnable { get => m_HeightFogEnable; set => Change(ref m_HeightFogEnable, value); }
    public Color HeightFogColor { get => m_HeightFogColor; set => Change(ref m_HeightFogColor, value); }
    public float HeightFogDensity { get => m_HeightFogDensity; set => Change(ref m_HeightFogDensity, value); }
    public float HeightFogPower { get => m_HeightFogPower; set => Change(ref m_HeightFogPower, value); }
    public float HeightFogStart { get => m_HeightFogStart; set => Change(ref m_HeightFogStart, value); }
    public float HeightFogEnd { get => m_HeightFogEnd; set => Change(ref m_HeightFogEnd, value); }

    public float ShadowDistance { get => Math.Max(m_ShadowDistance, 1); set => m_ShadowDistance = value; }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        IsDirty = true;
    }
}
