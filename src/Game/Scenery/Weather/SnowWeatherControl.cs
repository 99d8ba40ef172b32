/*
 * Snow for the weather system, along two separate paths. Preparing writes the cover's textures and
 * sizes to global shader properties, applies the stored intensity and passes the marks with isSnow
 * to MarkedMaterials, through which clearing goes as well. Footprints need no marks: OnStart makes
 * a pool, CastFootPrint adds to it, and each late update passes it the time gone by.
 */
namespace Game.Scenery.Weather;

/// <summary>Flakes around the camera, a white ground, and footprints in it.</summary>
[RunOrder(RunOrder.FollowsCamera)]
public class SnowWeatherControl : WeatherControl
{
    private const string _snowKeyWord = "SNOW_ON";
    private const float FlakesOfFull = 2000, CoverOfFull = 2;

    private static readonly ShaderProperty Cover = "_SnowTex", Size = "_SnowSize", Whiteness = "_SnowIntensity", Mask = "_SnowMaskTex", MaskSize = "_SnowMaskSize";

    public ParticleSystem? snow;
    public Vector3 posOffset;
    public Texture? _SnowTex;
    public float _SnowSize = 1;
    public Texture? _SnowMaskTex;
    public float _SnowMaskSize = 1;
    /// <summary>
    /// This and footPrintLife are read once, when OnStart makes the pool; a later change does not
    /// reach it.
    /// </summary>
    public int maxFootPrintNum = 8;

    /// <summary>Seconds.</summary>
    public float footPrintLife = 0.5f;
    public Node? footPrintTemplate;

    private readonly MarkedMaterials marked = new(_snowKeyWord);
    /// <summary>
    /// Stays null without particles or a template, and footprints are then silently ignored.
    /// </summary>
    private FootPrintPool? footPrint;

    public override void SetIntensity(float intensity)
    {
        // Returns before Intensity is stored, so the old value stays. With particles, 0.5 gives an
        // emission rate of 1000 and a whiteness of 1.
        if (snow == null) return;
        Intensity = intensity;
        snow.EmissionRate = intensity * FlakesOfFull;
        Shader.Globals.Set(Whiteness, intensity * CoverOfFull);
    }

    public override void PrepareWeather(List<WeatherMark> marks)
    {
        var globals = Shader.Globals;
        globals.Set(Cover, _SnowTex);
        globals.Set(Size, _SnowSize);
        SetIntensity(Intensity);
        globals.Set(Mask, _SnowMaskTex);
        globals.Set(MaskSize, _SnowMaskSize);
        foreach (var mark in marks) PrepareWeather(mark);
    }

    public override void PrepareWeather(WeatherMark mark)
    {
        if (mark.isSnow) marked.Prepare(mark);
    }

    public override void ClearWeather() => marked.Clear();

    public override void ClearWeather(WeatherMark mark) => marked.Clear(mark);

    public override void CastFootPrint(Vector3 position, Quaternion rotation) => footPrint?.Add(position, rotation);

    protected override void OnStart()
    {
        if (snow != null && footPrintTemplate != null) footPrint = new(maxFootPrintNum, footPrintLife, footPrintTemplate, Transform);
    }

    protected override void OnLateUpdate()
    {
        FollowCamera(snow, posOffset);
        footPrint?.Update(Clock.Delta);
    }
}
