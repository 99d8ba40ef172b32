/*
 * Clones a weather template and gives the clone to the current weather system. That system comes
 * through a request to the graphics manager, which may be answered after OnStart; until then the
 * setter just stores the template. Disabling ends the weather but keeps the clone, and enabling
 * hands the same clone over again.
 */
namespace Game.Scenery.Weather;

/// <summary>For developers: tries weathers out in a scene.</summary>
public class TestWeatherSwitch : Component
{
    [Stored] private Node? weather;
    private Node? weatherInstance;
    private WeatherControlSys? sys;

    /// <summary>Null until the graphics manager is ready.</summary>
    public WeatherControlSys? CurSys => sys;

    /// <summary>The template of the present weather.</summary>
    public Node? Weather
    {
        get => weather == null ? null : weather;
        set
        {
            weather = value;
            if (sys is null) return;
            var last = weatherInstance;
            weatherInstance = MakeInstance();
            // Comes before the old clone is destroyed, because the system can clear a control only
            // while its node lives. A null clone just ends the weather.
            sys.SwitchWeather(weatherInstance);
            if (last != null) last.Destroy();
        }
    }

    protected override void OnStart()
    {
        weatherInstance = MakeInstance();
        GraphicsManager.Request(() =>
        {
            sys = GraphicsManager.Instance.CurWeatherSys;
            // If this was disabled meanwhile, sys is kept all the same and OnEnable switches
            // later.
            if (weatherInstance != null && Running) sys.SwitchWeather(weatherInstance);
        });
    }

    protected override void OnEnable()
    {
        if (weatherInstance != null) sys?.SwitchWeather(weatherInstance);
    }

    protected override void OnDisable()
    {
        if (weatherInstance != null) sys?.SwitchWeather(null);
    }

    /// <summary>Beside this node.</summary>
    private Node? MakeInstance() => weather == null ? null : weather.Clone(Transform.Parent);
}
