/*
 * Keeps sand particles at the camera and turns intensity into the alpha of their material's tint;
 * marks are left alone, so preparing just applies the stored intensity again.
 */
namespace Game.Scenery.Weather;

/// <summary>Sand blows past the camera. Nothing in the scene changes.</summary>
[RunOrder(RunOrder.FollowsCamera)]
public class SandStormWeatherControl : WeatherControl
{
    private const float AlphaOfFull = 0.4f;
    private static readonly ShaderProperty Tint = "_TintColor";

    public ParticleSystem? sand;
    public Vector3 posOffset;
    public Color _TintColor = Color.White;

    public override void SetIntensity(float intensity)
    {
        // Stored before the check, so the value is kept even while there are no particles.
        Intensity = intensity;
        if (sand == null) return;
        // Replaces whatever alpha the field had: an intensity of 0.5 gives 0.2.
        _TintColor.A = intensity * AlphaOfFull;
        if (sand.Node.Get<ParticleRenderer>() is { Material: { } material }) material.Set(Tint, _TintColor);
    }

    public override void PrepareWeather(List<WeatherMark> marks) => SetIntensity(Intensity);

    protected override void OnLateUpdate() => FollowCamera(sand, posOffset);
}
