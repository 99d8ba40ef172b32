/*
 * Draws a single button or the open menu, as isShow says, and reads the answers in the same
 * OnOverlay call. A chosen toggle leads to Choose, which loads the template and gives it to Switch
 * when it arrives. The reference to it stays in shown until another replaces it or the component
 * is destroyed.
 */
namespace Game.StartUp.Developer;

/// <summary>A small menu that changes the weather.</summary>
public sealed class DebugWeatherGUI : Component, IOverlayDrawer
{
    /// <summary>
    /// Entry 0 means no weather and has no path, so this list is one longer than paths and id 1
    /// loads paths[0]. Both must keep the same order.
    /// </summary>
    private static readonly string[] Names = ["无", "雨", "雪", "雾", "沙尘"];

    private static readonly string[] paths =
    [
        "Scenes/common/Weather/RainWeather/Rain Particle System",
        "Scenes/common/Weather/SnowWeather/Snow Particle System",
        "Scenes/common/Weather/FogTemplate",
        "Scenes/common/Weather/SandStormWeather/SandStormParticleSystem",
    ];

    private const float TitleHeight = 18;

    public TestWeatherSwitch? Switch;

    private bool isShow;
    private int index;
    private ResRef? shown;

    public void OnOverlay(Overlay ui)
    {
        if (!isShow)
        {
            ui.Scale = 2;
            isShow = ui.Button("weather", new(10, 10, 100, 50));
            return;
        }
        ui.Scale = 4;
        ui.Box("Weather Menu", new(10, 10, 200, 150));
        ui.BeginArea(new(10, 10, 200, 150));
        ui.Space(TitleHeight);
        if (ui.Button("Close")) isShow = false;
        ui.Label("天气类型：");
        ui.BeginRow();
        for (var id = 0; id < Names.Length; id++)
        {
            if (ui.Toggle(index == id, Names[id])) Choose(id);
        }
        ui.EndRow();
        ui.Label("强度：");
        ShowIntensity(ui);
        ui.EndArea();
    }

    protected override void OnDestroy() => shown?.Release();

    private void ShowIntensity(Overlay ui)
    {
        // Without a weather system the slider stands at 0 and moving it has no effect.
        var system = Switch != null ? Switch.CurSys : null;
        var present = system != null ? system.GetWeatherIntensity() : 0;
        var wanted = ui.Slider(present, 0, 1);
        if (wanted != present && system != null) system.SetWeatherIntensity(wanted);
    }

    private void Choose(int id)
    {
        // Also stops the toggle that is already on from loading its template again at each
        // drawing.
        if (id == index || Switch == null) return;
        index = id;
        if (id == 0)
        {
            Switch.Weather = null;
            return;
        }
        ResourceManager.Instance.LoadTemplate(paths[id - 1], (template, reference) =>
        {
            // The choice may have changed during loading: if 2 is picked before 1 has arrived, the
            // answer for 1 finds index at 2 and gives its reference back.
            if (this == null || index != id || template == null)
            {
                reference?.Release();
                return;
            }
            shown?.Release();
            shown = reference;
            Switch.Weather = template;
        });
    }
}
