namespace Game.Scenery.Weather;

/// <summary>Switches a weather on and off over the marked parts of a scene.</summary>
public interface IWeatherControl
{
    void SetIntensity(float intensity);

    /// <summary>On, everywhere.</summary>
    void PrepareWeather(List<WeatherMark> marks);

    void PrepareWeather(WeatherMark mark);

    /// <summary>Off, everywhere.</summary>
    void ClearWeather();

    void ClearWeather(WeatherMark mark);

    void CastFootPrint(Vector3 position, Quaternion rotation);
}
