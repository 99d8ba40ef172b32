/*
 * Registers itself as the scene's time of day, apart from the weather, and sends its colour values
 * to global shader properties. Begin waits for the graphics manager, then AddTimeOfDay clears the
 * previous control and passes this one the known marks, and Setting sends the values. Marks with
 * isTimeOfDay go to MarkedMaterials. The static methods turn a tint and an amount into the three
 * numbers a shader gets for each tone range.
 */
namespace Game.Scenery.Weather;

/// <summary>Grades the colours of marked materials for a time of day, whatever the weather is.</summary>
public class TimeOfDayControl : Component, IWeatherControl
{
    private const string _timeOfDayKeyWord = "CUSTOM_COLOR_GRADING_ON";
    private const float LiftShare = 0.2f, GainShare = 0.8f, LeastGamma = 0.001f;

    private static readonly ShaderProperty Filter = "_ColorFilter", MixRed = "_ChannelMixerRed", MixGreen = "_ChannelMixerGreen",
        MixBlue = "_ChannelMixerBlue", Lift = "_Lift", InverseGamma = "_InvGamma", Gain = "_Gain";
    /// <summary>
    /// The weights add up to 1, so the luma of a grey is the grey itself and its tint comes out as
    /// zero.
    /// </summary>
    private static readonly Vector3 Luma = new(0.2126f, 0.7152f, 0.0722f);

    public Color _ColorFilter = Color.White;

    // What each channel of the result takes from red, green and blue.
    public Color _ChannelMixerRed = new(1, 0, 0);
    public Color _ChannelMixerGreen = new(0, 1, 0);
    public Color _ChannelMixerBlue = new(0, 0, 1);

    // A tint in x, y and z, and an amount in w, for dark, middle and bright tones.
    public Vector4 _Lift = new(1, 1, 1, 0);
    /// <summary>
    /// With w at 1 each channel is sent as 1 / (1 + 0.8), about 0.556; with w at 0 and a grey tint
    /// it is sent as 1.
    /// </summary>
    public Vector4 _InvGamma = Vector4.One;
    public Vector4 _Gain = new(1, 1, 1, 0);

    /// <summary>The values may change at any time.</summary>
    public bool isUpdate;

    private readonly MarkedMaterials marked = new(_timeOfDayKeyWord);
    private WeatherControlSys? _curSys;
    private bool isStarted;

    public void SetIntensity(float intensity) { }

    public void PrepareWeather(List<WeatherMark> marks)
    {
        foreach (var mark in marks) PrepareWeather(mark);
    }

    public void PrepareWeather(WeatherMark mark)
    {
        if (mark.isTimeOfDay) marked.Prepare(mark);
    }

    public void ClearWeather() => marked.Clear();

    public void ClearWeather(WeatherMark mark) => marked.Clear(mark);

    public void CastFootPrint(Vector3 position, Quaternion rotation) { }

    /// <summary>Tells the shaders.</summary>
    public void Setting()
    {
        var globals = Shader.Globals;
        globals.Set(Filter, _ColorFilter);
        globals.Set(MixRed, _ChannelMixerRed);
        globals.Set(MixGreen, _ChannelMixerGreen);
        globals.Set(MixBlue, _ChannelMixerBlue);
        globals.Set(Lift, new Vector4(ColorToLift(_Lift * LiftShare), 0));
        globals.Set(InverseGamma, new Vector4(ColorToInverseGamma(_InvGamma * GainShare), 0));
        globals.Set(Gain, new Vector4(ColorToGain(_Gain * GainShare), 0));
    }

    public static Vector3 ColorToLift(Vector4 color) => TintOf(color) + new Vector3(color.W);

    public static Vector3 ColorToGain(Vector4 color) => TintOf(color) + new Vector3(color.W + 1);

    /// <summary>
    /// The floor keeps the divisor above zero when a strong tint or a negative amount pulls a
    /// channel down, so a result is at most about 1000.
    /// </summary>
    public static Vector3 ColorToInverseGamma(Vector4 color) => Vector3.One / Vector3.Max(ColorToGain(color), new(LeastGamma));

    protected override void OnEnable()
    {
        // The first enabling comes before OnStart, which begins by itself; without the flag the
        // control would be registered twice.
        if (isStarted) Begin();
    }

    protected override void OnStart()
    {
        isStarted = true;
        Begin();
    }

    protected override void OnUpdate()
    {
        // While this is off, changed values reach the shaders only through a call of Setting or
        // the next Begin.
        if (isUpdate) Setting();
    }

    protected override void OnDisable() => _curSys?.RemoveTimeOfDay(this);

    private void Begin() => GraphicsManager.Request(() =>
    {
        // Disabled before the manager was ready: OnDisable found no system to leave, so
        // registering now would keep a disabled control in place.
        if (!Running) return;
        _curSys = GraphicsManager.Instance.CurWeatherSys;
        _curSys.AddTimeOfDay(this);
        Setting();
    });

    /// <summary>Neither brighter nor darker than grey.</summary>
    private static Vector3 TintOf(Vector4 color)
    {
        var tint = new Vector3(color.X, color.Y, color.Z);
        // Pure red (1, 0, 0) has a luma of 0.2126 and gives (0.7874, -0.2126, -0.2126).
        return tint - new Vector3(Vector3.Dot(tint, Luma));
    }
}
