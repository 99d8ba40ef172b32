namespace Game.Scenery.Weather;

/// <summary>On the root of a weather's template. This one does nothing; each kind of weather derives from it.</summary>
public class WeatherControl : Component, IWeatherControl
{
    /// <summary>From 0 to 1.</summary>
    public float Intensity;

    public virtual void SetIntensity(float intensity) { }
    public virtual void PrepareWeather(List<WeatherMark> marks) { }
    public virtual void PrepareWeather(WeatherMark mark) { }
    public virtual void ClearWeather() { }
    public virtual void ClearWeather(WeatherMark mark) { }
    public virtual void CastFootPrint(Vector3 position, Quaternion rotation) { }

    /// <summary>Nothing shows a weather that is gone.</summary>
    protected override void OnDestroy() => ClearWeather();

    protected static void FollowCamera(ParticleSystem? particles, Vector3 offset)
    {
        if (particles != null && GraphicsManager.Instance != null && GraphicsManager.Instance.MainCamera is { } main)
            particles.Transform.Position = main.Transform.Position + offset;
    }
}
