namespace Game.Scenery.Lights;

/// <summary>A light of the scene. Point and spot lights are alike for the shaders.</summary>
public class CustomLightInfo : Component
{
    /// <summary>The intensity follows the curve until it has run out.</summary>
    public bool isAutoCurve;
    public Curve animationCurve = Curve.Linear(0, 0, 1, 1);
    public float costTime = 1;
    public float deltaTime;

    /// <summary>Does not light figures.</summary>
    public bool IsExcludeRole;

    /// <summary>Turns with the main camera.</summary>
    public bool IsAutoAngle = true;

    /// <summary>Stays at one place of the main camera's view.</summary>
    public bool IsDialogueAutoAngle;
    public LightKind lightType = LightKind.Directional;
    public Color lightColor = Color.White;

    /// <summary>Counts on a directional light only.</summary>
    public Color ambientColor = Color.White;
    public float intensity = 1;
    public float range = 1;
    public float distanceDecay = 0.1f;

    /// <summary>A plain light in place of this one.</summary>
    public static void Convert2EngineLight(CustomLightInfo info)
    {
        info.Enabled = false;
        var light = info.Node.GetOrAdd<Light>();
        (light.Kind, light.Color, light.Intensity, light.Range) = (info.lightType, info.lightColor, info.intensity, info.range);
        info.Destroy();
    }

    /// <summary>The curve's value before this frame counts in it.</summary>
    public void CalculateCurve()
    {
        if (!isAutoCurve) return;
        intensity = animationCurve.Evaluate(deltaTime);
        deltaTime += Clock.Delta;
        if (deltaTime <= costTime) return;
        deltaTime = 0;
        isAutoCurve = false;
    }

    protected override void OnEnable()
    {
        deltaTime = 0;
        costTime = animationCurve.Keys is [.., var last] ? last.Time : 0;
        TakeEngineLight();
        CustomLightManager.Instance.AddLight(this);
    }

    protected override void OnDisable()
    {
        if (CustomLightManager.isExist) CustomLightManager.Instance.RemoveLight(this);
    }

    private void TakeEngineLight()
    {
        var light = Node.Get<Light>();
        if (light == null || !light.Enabled) return;
        light.Enabled = false;
        (lightType, lightColor, intensity, range) = (light.Kind, light.Color, light.Intensity, light.Range);
        light.Destroy();
    }
}
