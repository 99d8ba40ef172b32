namespace Game.Scenery;

/// <summary>For developers: tries weathers out in a scene.</summary>
public class TestWeatherSwitch : Component
{
    public WeatherControlSys? CurSys;

    /// <summary>The template of the present weather.</summary>
    public Node? Weather { get; set; }
}
