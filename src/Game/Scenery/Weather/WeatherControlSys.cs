namespace Game.Scenery.Weather;

/// <summary>The one weather and the one time of day of the scene, and everything that shows them.</summary>
public class WeatherControlSys
{
    private readonly List<WeatherMark> _weatherMarks = [];
    private WeatherControl? _curContorl;
    private Node? _curControlObj;
    private IWeatherControl? _timeOfDayControl;
    private bool isOver;

    /// <summary>Gone with its node.</summary>
    private WeatherControl? Current => _curContorl == null ? null : _curContorl;

    private IWeatherControl? TimeOfDay => EngineObject.IsNull(_timeOfDayControl) ? null : _timeOfDayControl;

    public void AddWeatherMark(WeatherMark mark)
    {
        if (_weatherMarks.Contains(mark)) return;
        _weatherMarks.Add(mark);
        if (!isOver) Current?.PrepareWeather(mark);
        TimeOfDay?.PrepareWeather(mark);
    }

    public void RemoveWeatherMark(WeatherMark mark)
    {
        if (!_weatherMarks.Remove(mark)) return;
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
        isOver = controlObj == null;
        if (controlObj == null) return;
        _curControlObj = controlObj;
        _curContorl = _curControlObj.Get<WeatherControl>();
        Current?.PrepareWeather(_weatherMarks);
    }

    public void AddTimeOfDay(IWeatherControl? control)
    {
        TimeOfDay?.ClearWeather();
        _timeOfDayControl = control;
        control?.PrepareWeather(_weatherMarks);
    }

    /// <summary>Another one that has come in the meantime stays.</summary>
    public void RemoveTimeOfDay(IWeatherControl control)
    {
        if (ReferenceEquals(_timeOfDayControl, control)) AddTimeOfDay(null);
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
