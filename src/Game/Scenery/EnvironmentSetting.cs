using System.Collections;

namespace Game.Scenery;

/// <summary>
/// The look of a scene: sky, sun, fog, light of figures. Of all settings of the open scenes one is shown; its values count when it
/// comes to be shown, and changes of it when it is shown again.
/// </summary>
[RunOrder(RunOrder.FollowsCamera)]
public partial class EnvironmentSetting : Component
{
    private static readonly PerWorld<Dictionary<int, EnvironmentSetting>> environmentSetting = new(static () => []);
    private static readonly PerWorld<EnvironmentSetting?> curShowSetting = new();

    private static readonly ShaderProperty Tint = "_Color", Lighting = "_Lighting";

    /// <summary>The sky camera sees as wide as the main camera.</summary>
    public bool BindingSkyCamFOVWhithMainCam = true;
    public bool IsAddFlareLayer;

    /// <summary>Kept for the scripts.</summary>
    public CustomLightInfo? MovePointLight;

    /// <summary>The colours on the same node that lie over the whole picture.</summary>
    [NotStored] public FilterColorSetting? mFilterSetting;

    public int StageCount => mFilterSetting == null ? 0 : mFilterSetting.StageCount;

    /// <summary>The first active one after the first of all, else that first one.</summary>
    public static EnvironmentSetting? GetCurrentEnvironmentSetting() => Choose(null);

    private static EnvironmentSetting? Choose(EnvironmentSetting? leaving)
    {
        EnvironmentSetting? first = null;
        foreach (var setting in environmentSetting.Value.Values)
        {
            if (first is null) first = setting;
            else if (!ReferenceEquals(setting, leaving) && CheckActive(setting.Transform)) return setting;
        }
        return first;
    }

    /// <summary>The node and all above it are on.</summary>
    public static bool CheckActive(Transform transform)
    {
        for (var at = transform; at != null; at = at.Parent!)
            if (!at.Node.Active) return false;
        return true;
    }

    public void SetSkyColor(Color color)
    {
        if (SkyboxMat != null) SkyboxMat.Set(Tint, color);
    }

    public void SetSkyExposure(float expo)
    {
        if (SkyboxMat != null) SkyboxMat.Set(Lighting, expo);
    }

    public void OpenFilterColor(int stage)
    {
        if (mFilterSetting != null) mFilterSetting.SetFilterColorByIndex(stage);
    }

    public void CloseFilterColor()
    {
        if (mFilterSetting != null) mFilterSetting.CloseFilterColor();
    }

    protected override void OnCreate()
    {
        environmentSetting.Value[InstanceId] = this;
        m_LightmapsMode = m_LightmapsModeStr switch
        {
            "0" or "NonDirectional" or "Single" => 0,
            "1" or "CombinedDirectional" or "Dual" => 1,
            "2" or "Directional" or "SeparateDirectional" => 2,
            _ => m_LightmapsMode,
        };
    }

    protected override void OnEnable()
    {
        m_UpdateEnvironmentSetting(this);
        PublishEffectColors();
        StartRoutine(AddFlareLayer());
    }

    protected override void OnLateUpdate()
    {
        if (SkyCamera is not { } sky || !GraphicsManager.IsInit()) return;
        var main = GraphicsManager.Instance.MainCamera;
        if (main == null) return;
        if (BindingSkyCamFOVWhithMainCam) sky.FieldOfView = main.FieldOfView;
        sky.Transform.Rotation = main.Transform.Rotation;
    }

    /// <summary>One that is not shown leaves nothing behind. One that is switched off alone, on a node that stays, can go on being shown.</summary>
    protected override void OnDisable()
    {
        if (ReferenceEquals(curShowSetting.Value, this)) m_UpdateEnvironmentSetting(Choose(Enabled ? this : null));
    }

    protected override void OnDestroy() => environmentSetting.Value.Remove(InstanceId);

    private IEnumerator AddFlareLayer()
    {
        yield return Wait.EndOfFrame;
        if (IsAddFlareLayer && GraphicsManager.IsInit() && GraphicsManager.Instance.MainCamera is { } main) main.Node.GetOrAdd<LensFlare>();
    }
}
