/*
 * Rain for the weather system. Preparing writes the ground's look to global shader properties,
 * applies the stored intensity and hands the marks with isRainy to MarkedMaterials; clearing goes
 * through that helper and does not reset the globals. SetIntensity drives the drops and the
 * wetness together, and each late update moves the particles to the camera.
 */
namespace Game.Scenery.Weather;

/// <summary>Drops around the camera, and a wet ground with rings.</summary>
[RunOrder(RunOrder.FollowsCamera)]
public class RainWeatherControl : WeatherControl
{
    private const string _rainKeyWord = "RAINRIPPLE_ON";
    private const float DropsOfFull = 1000, WaterOfFull = 0.4f;

    private static readonly ShaderProperty Tint = "_WaterTint", Depth = "_WaterDepth", Wetness = "_WaterIntensity", Mask = "_WaterMask",
        MaskScale = "_WaterMaskScale", Normals = "_WaterNorm", Ripples = "_RainRippleNorm", Tiling = "_RainRippleWaterTill";

    public ParticleSystem? rain;
    /// <summary>
    /// Added along the world's axes, so it does not turn with the camera.
    /// </summary>
    public Vector3 posOffset;
    public Color _WaterTint = Color.White;
    public float _WaterDepth = 0.2f;
    public Texture? _WaterMask;
    public float _WaterMaskScale = 2;
    public Texture? _WaterNorm;
    public Texture? _RainRippleNorm;
    public Vector4 _RainRippleWaterTill = new(2, 2, 5, 5);

    private readonly MarkedMaterials marked = new(_rainKeyWord);

    public override void SetIntensity(float intensity)
    {
        // Without particles the call changes nothing, not even Intensity. With them, 0.5 gives an
        // emission rate of 500 and a wetness of 0.2.
        if (rain == null) return;
        Intensity = intensity;
        rain.EmissionRate = intensity * DropsOfFull;
        Shader.Globals.Set(Wetness, intensity * WaterOfFull);
    }

    public override void PrepareWeather(List<WeatherMark> marks)
    {
        var globals = Shader.Globals;
        globals.Set(Tint, _WaterTint);
        globals.Set(Depth, _WaterDepth);
        // The wetness is a global too, so the stored intensity has to be written again when this
        // weather begins.
        SetIntensity(Intensity);
        globals.Set(Mask, _WaterMask);
        globals.Set(MaskScale, _WaterMaskScale);
        globals.Set(Normals, _WaterNorm);
        globals.Set(Ripples, _RainRippleNorm);
        globals.Set(Tiling, _RainRippleWaterTill);
        foreach (var mark in marks) PrepareWeather(mark);
    }

    public override void PrepareWeather(WeatherMark mark)
    {
        if (mark.isRainy) marked.Prepare(mark);
    }

    public override void ClearWeather() => marked.Clear();

    public override void ClearWeather(WeatherMark mark) => marked.Clear(mark);

    protected override void OnLateUpdate() => FollowCamera(rain, posOffset);
}
