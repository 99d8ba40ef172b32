namespace Game.Scenery.Weather;

/// <summary>The one weather and the one time of day of the scene, and everything that shows them.</summary>
public class WeatherControlSys
{
    private readonly List<WeatherMark> _weatherMarks = [];
    private WeatherControl? _curContorl;
    private Node? _curControlObj;
    private IWeatherControl? _timeOfDayControl;

    /// <summary>Gone with its node.</summary>
    private WeatherControl? Current => _curContorl == null ? null : _curContorl;

    private IWeatherControl? TimeOfDay => EngineObject.IsNull(_timeOfDayControl) ? null : _timeOfDayControl;

    public void AddWeatherMark(WeatherMark mark)
    {
        _weatherMarks.Add(mark);
        Current?.PrepareWeather(mark);
        TimeOfDay?.PrepareWeather(mark);
    }

    public void RemoveWeatherMark(WeatherMark mark)
    {
        _weatherMarks.Remove(mark);
        Current?.ClearWeather(mark);
        TimeOfDay?.ClearWeather(mark);
    }

    public void ClearWeatherMark()
    {
        Current?.ClearWeather();
        TimeOfDay?.ClearWeather();
        _weatherMarks.Clear();
    }

    /// <summary>Ends the present weather and begins that of the given node. Without a node the ended one can still be reached while it lives.</summary>
    public void SwitchWeather(Node? controlObj)
    {
        Current?.ClearWeather();
        if (controlObj == null) return;
        _curControlObj = controlObj;
        _curContorl = _curControlObj.Get<WeatherControl>();
        Current?.PrepareWeather(_weatherMarks);
    }

    public void AddTimeOfDay(IWeatherControl? control)
    {
        TimeOfDay?.ClearWeather();
        if (control is null) return;
        _timeOfDayControl = control;
        control.PrepareWeather(_weatherMarks);
    }

    public void SetWeatherIntensity(float intensity) => Current?.SetIntensity(intensity);

    public float GetWeatherIntensity() => Current?.Intensity ?? 0;

    public void CastFootPrint(Vector3 pos, Quaternion rotation) => Current?.CastFootPrint(pos, rotation);

    public void ClearAll()
    {
        SwitchWeather(null);
        AddTimeOfDay(null);
    }
}
