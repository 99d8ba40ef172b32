namespace Game.Scenery;

/// <summary>The weather of a scene.</summary>
public class WeatherControlSys : Component
{
    private float intensity;

    public float GetWeatherIntensity() => intensity;

    public void SetWeatherIntensity(float value) => intensity = value;
}
