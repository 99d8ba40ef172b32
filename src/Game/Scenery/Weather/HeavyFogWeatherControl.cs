namespace Game.Scenery.Weather;

/// <summary>The scene's own fog gives way to a thick one.</summary>
public class HeavyFogWeatherControl : WeatherControl
{
    private const string _fogKeyWord = "_FOG_ON", EnvironmentName = "Environment";
    private const float DensityOfFull = 0.2f;

    public Color fogColor = Color.White;

    private readonly MarkedMaterials marked = new(_fogKeyWord);

    public override void SetIntensity(float intensity)
    {
        Intensity = intensity;
        (SceneLook.Fog, SceneLook.FogColor) = (true, fogColor);
        (SceneLook.FogKind, SceneLook.FogDensity) = (FogKind.ExponentialSquared, intensity * DensityOfFull);
    }

    public override void PrepareWeather(List<WeatherMark> marks)
    {
        SetIntensity(Intensity);
        foreach (var mark in marks) PrepareWeather(mark);
    }

    public override void PrepareWeather(WeatherMark mark)
    {
        if (mark.isFog) marked.Prepare(mark);
    }

    /// <summary>The scene's fog comes back when its setting is shown again: the mark on the setting asks for that.</summary>
    public override void ClearWeather()
    {
        if (GraphicsManager.Instance != null && Scene.Find(EnvironmentName) is { } node && node.Get<EnvironmentSetting>() is { } setting) setting.IsDirty = true;
        marked.Clear();
    }

    public override void ClearWeather(WeatherMark mark) => marked.Clear(mark);
}
