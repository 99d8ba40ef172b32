namespace Game.Scenery.Weather;

/// <summary>The scene's own fog gives way to a thick one.</summary>
public class HeavyFogWeatherControl : WeatherControl
{
    private const string _fogKeyWord = "_FOG_ON";
    private const float DensityOfFull = 0.2f;

    public Color fogColor = Color.White;

    private readonly MarkedMaterials marked = new(_fogKeyWord);
    private bool isOn;

    public override void SetIntensity(float intensity)
    {
        Intensity = intensity;
        if (!isOn) return;
        (SceneLook.Fog, SceneLook.FogColor) = (true, fogColor);
        (SceneLook.FogKind, SceneLook.FogDensity) = (FogKind.ExponentialSquared, intensity * DensityOfFull);
    }

    public override void PrepareWeather(List<WeatherMark> marks)
    {
        isOn = true;
        SetIntensity(Intensity);
        foreach (var mark in marks) PrepareWeather(mark);
    }

    public override void PrepareWeather(WeatherMark mark)
    {
        if (mark.isFog) marked.Prepare(mark);
    }

    public override void ClearWeather()
    {
        if (isOn) EnvironmentSetting.Shown?.ShowFog();
        isOn = false;
        marked.Clear();
    }

    public override void ClearWeather(WeatherMark mark) => marked.Clear(mark);
}
