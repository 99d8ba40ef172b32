namespace Game.Scenery.Weather;

/// <summary>Beside a renderer: which weathers can be seen on it.</summary>
public class WeatherMark : Component
{
    public bool isRainy;
    public bool isSnow;
    public bool isFog;
    public bool isTimeOfDay;

    protected override void OnEnable() => GraphicsManager.Request(() =>
    {
        // it may have gone before the manager was ready
        if (Running) GraphicsManager.Instance.CurWeatherSys.AddWeatherMark(this);
    });

    protected override void OnDisable()
    {
        if (GraphicsManager.Instance != null) GraphicsManager.Instance.CurWeatherSys.RemoveWeatherMark(this);
    }
}
