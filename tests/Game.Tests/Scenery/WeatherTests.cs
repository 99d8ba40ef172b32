/*
 * Checks how weather and time of day reach marked materials, global shader values and the fog of
 * the scene. xUnit builds a new instance, and with it a new world and new materials, for each
 * test. Mark supplies the things that show the weather, Weather supplies a control with particles,
 * and Sys hands its node to the current weather system. A graphics manager must be there before
 * Sys is read, so the tests first run a frame or call CreateInstance. The footprint test stands
 * apart and drives its pool directly.
 */
using Engine.Particles;
using Game.Cameras;
using Game.Scenery;
using Game.Scenery.Views;
using Game.Scenery.Weather;

namespace Game.Tests.Scenery;

public sealed class WeatherTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly Material stone = new(Shader.Find("UI/Default")!), leaf = new(Shader.Find("UI/Default")!);

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_shows_the_weather_changes_with_it_also_when_it_comes_later()
    {
        // Two marks share stone and exist before the first frame; leaf gets its mark only after
        // the rain has begun, so its keyword proves that late marks receive the current weather.
        var (first, second) = (Mark(stone), Mark(stone));
        game.World.RunFrames();
        var rain = Weather<RainWeatherControl>();
        Sys.SwitchWeather(rain.Node);
        var third = Mark(leaf);
        Assert.Equal((true, true), Wet());
        // The keyword belongs to the material, not to one mark: stone stays wet while the second
        // mark still holds it.
        first.Enabled = false;
        Assert.Equal((true, true), Wet());
        second.Enabled = third.Enabled = false;
        Assert.Equal((false, false), Wet());

        first.Enabled = true;
        // Only the first mark is enabled now, so the switch has to take the rain off stone as well
        // as put the snow on.
        Sys.SwitchWeather(Weather<SnowWeatherControl>().Node);
        Assert.Equal((false, false), Wet());
        Assert.True(stone.IsKeywordOn("SNOW_ON"));
        // The material outlives the manager, so the manager has to take its keyword back when it
        // goes.
        GraphicsManager.Instance.Node.DestroyNow();
        Assert.False(stone.IsKeywordOn("SNOW_ON"));

        (bool, bool) Wet() => (stone.IsKeywordOn("RAINRIPPLE_ON"), leaf.IsKeywordOn("RAINRIPPLE_ON"));
    }

    [Fact]
    public void The_intensity_belongs_to_the_weather_that_is_there()
    {
        GraphicsManager.CreateInstance(null);
        game.World.RunFrames();
        var (rain, snow) = (Weather<RainWeatherControl>(), Weather<SnowWeatherControl>());
        Sys.SwitchWeather(rain.Node);
        Sys.SetWeatherIntensity(0.5f);
        // Half intensity gives rain a rate of 500 and a water value of 0.2, while the same 0.5
        // gives snow 1000 and 1: each kind scales by its own factors.
        Assert.Equal((500, 0.2f), (rain.rain!.EmissionRate, Shader.Globals.GetFloat("_WaterIntensity")));
        Sys.SwitchWeather(snow.Node);
        // The 0.5 given to the rain is not carried over; a weather that has just come stands at 0.
        Assert.Equal(0, Sys.GetWeatherIntensity());
        Sys.SetWeatherIntensity(0.5f);
        Assert.Equal((1000, 1f), (snow.snow!.EmissionRate, Shader.Globals.GetFloat("_SnowIntensity")));
        // Switching to null keeps the last intensity readable, 0.5 here, until the node of that
        // weather is destroyed.
        Sys.SwitchWeather(null);
        Assert.Equal(0.5f, Sys.GetWeatherIntensity());
        snow.Node.DestroyNow();
        Assert.Equal(0, Sys.GetWeatherIntensity());
        // Nothing is asserted after this call: it passes by not throwing when the weather is gone.
        Sys.SetWeatherIntensity(1);
    }

    /// <param name="steps">"+" a footprint at the next place, a number the tenths of a second that pass.</param>
    [Theory]
    [InlineData("+ + +", "1 2 3")]
    [InlineData("+ 3 + 2", "2")]
    [InlineData("+ + + + +", "3 4 5")]
    [InlineData("+ 5 + + + 4 +", "3 4 5")]
    [InlineData("+ + + 5 + 4 + 1", "5")]
    public void The_oldest_footprint_is_used_again(string steps, string seen)
    {
        var parent = new Node("snow").Transform;
        var template = new Node("print") { Active = false };
        // Prints live 0.5 seconds. For "+ + + 5 + 4 + 1" the first three expire together, the
        // fourth reaches 5 × 0.1001 = 0.5005 and goes too, and only 5 is left.
        var pool = new FootPrintPool(4, 0.5f, template, parent);
        var next = 0;
        foreach (var step in steps.Split(' '))
        {
            // The X of a print is its number, so it can be recognised later. A step of 0.1001
            // instead of 0.1 makes five steps pass the half second clearly, whatever the rounding.
            if (step == "+") pool.Add(new(++next, 0, 0), Quaternion.Identity);
            else for (var i = 0; i < int.Parse(step); i++) pool.Update(0.1001f);
        }
        // Reused nodes need not stand in the order of their numbers, hence the sorting.
        var shown = Enumerable.Range(0, parent.ChildCount).Select(parent.Child).Where(print => print.Node.Active).Select(print => (int)print.Position.X).Order();
        Assert.Equal(seen, string.Join(' ', shown));
        // A pool of size 4 may make no more than three nodes, so a fourth print has to take over
        // an older one.
        Assert.True(parent.ChildCount <= 3);
    }

    [Fact]
    public void A_time_of_day_grades_marked_materials_until_another_one_comes()
    {
        Mark(stone);
        var noon = new Node("noon").Add<TimeOfDayControl>();
        noon._Lift = new(1, 0, 0, 0);
        game.World.RunFrames(2);
        Assert.True(stone.IsKeywordOn("CUSTOM_COLOR_GRADING_ON"));
        // The numbers agree with a lift of 0.2 less its luminance: 0.2126 × 0.2 = 0.04252, so red
        // is 0.2 - 0.04252 = 0.15748 and green is -0.04252.
        Assert.Equal((0.15748f, -0.04252f, 0.55556f), (Rounded("_Lift", 0), Rounded("_Lift", 1), Rounded("_InvGamma", 2)));
        // A strongly negative fourth part must end at the ceiling of 1000, not at a negative or
        // infinite value.
        Assert.Equal(1000, TimeOfDayControl.ColorToInverseGamma(new(1, 1, 1, -2)).X, 0.01f);
        noon.Node.DestroyNow();
        Sys.ClearAll();

        static float Rounded(string name, int part) => MathF.Round(Shader.Globals.GetVector(name)[part], 5);
    }

    [Fact]
    public void A_time_of_day_comes_and_goes_by_itself()
    {
        Mark(stone);
        var noon = new Node("noon").Add<TimeOfDayControl>();
        game.World.RunFrames(2);
        Sys.SwitchWeather(Weather<RainWeatherControl>().Node);
        // Grading follows the control on and off while the rain keyword stays, so neither may
        // clear the other's keyword.
        foreach (var isOn in new[] { false, true, false })
        {
            noon.Enabled = isOn;
            Assert.Equal((isOn, true), (stone.IsKeywordOn("CUSTOM_COLOR_GRADING_ON"), stone.IsKeywordOn("RAINRIPPLE_ON")));
        }
        noon.Enabled = true;
        // Night arrives while noon is still enabled. Noon's leaving must not end the grading,
        // which goes only with the last of the two.
        var night = new Node("night").Add<TimeOfDayControl>();
        game.World.RunFrames(2);
        noon.Node.DestroyNow();
        Assert.True(stone.IsKeywordOn("CUSTOM_COLOR_GRADING_ON"));
        night.Node.DestroyNow();
        Assert.False(stone.IsKeywordOn("CUSTOM_COLOR_GRADING_ON"));
    }

    [Fact]
    public void Heavy_fog_lifts_and_leaves_the_fog_of_the_scene()
    {
        // The node stays inactive until the density is set, so that 0.3 is in place when the
        // setting wakes.
        var setting = new Node("scene") { Active = false }.Add<EnvironmentSetting>();
        setting.FogDensity = 0.3f;
        setting.Node.Active = true;
        GraphicsManager.CreateInstance(null);
        game.World.RunFrames();
        // The fog can end in two ways, by switching to no weather or by the loss of its node; both
        // must give the same result.
        foreach (var end in new Action<Node>[] { _ => Sys.SwitchWeather(null), static fog => fog.DestroyNow() })
        {
            var fog = new Node("fog").Add<HeavyFogWeatherControl>();
            fog.Intensity = 1;
            Sys.SwitchWeather(fog.Node);
            Assert.Equal((0.2f, FogKind.ExponentialSquared), (SceneLook.FogDensity, SceneLook.FogKind));
            end(fog.Node);
            // An intensity set after the end must not bring the heavy fog back over the scene's
            // 0.3 and linear kind.
            Sys.SetWeatherIntensity(0.5f);
            Assert.Equal((0.3f, FogKind.Linear), (SceneLook.FogDensity, SceneLook.FogKind));
        }
    }

    [Fact]
    public void A_mark_that_left_before_the_rig_was_ready_is_forgotten()
    {
        var (gone, off, twice) = (Mark(stone), Mark(stone), Mark(stone));
        gone.Node.DestroyNow();
        off.Enabled = twice.Enabled = false;
        twice.Enabled = true;
        game.World.RunFrames();
        Mark(leaf);
        Sys.SwitchWeather(Weather<RainWeatherControl>().Node);
        Assert.True(stone.IsKeywordOn("RAINRIPPLE_ON") && leaf.IsKeywordOn("RAINRIPPLE_ON"));
        // One disabling is enough to dry stone. That holds only if the destroyed and the disabled
        // mark were dropped and the one enabled twice was counted once.
        twice.Enabled = false;
        Assert.False(stone.IsKeywordOn("RAINRIPPLE_ON"));
    }

    [Fact]
    public void A_wall_that_has_hidden_the_hero_in_the_rain_dries_with_the_others()
    {
        var (wall, other) = (Mark(stone).Node, Mark(stone));
        var tag = wall.Add<OcclusionCheckTag>();
        game.World.RunFrames();
        Sys.SwitchWeather(Weather<RainWeatherControl>().Node);
        // Hiding and showing again leaves the wall with a material other than stone, so its mark
        // has to follow the material that is shown now.
        tag.InitTransparent();
        tag.ClearTransparent();
        var shown = wall.Get<Renderer>()!.Material!;
        Assert.True(shown != stone && shown.IsKeywordOn("RAINRIPPLE_ON"));
        // This takes away the last mark that shows stone itself; the wall's own material must stay
        // wet.
        other.Enabled = false;
        Assert.True(shown.IsKeywordOn("RAINRIPPLE_ON"));
        Sys.SwitchWeather(null);
        Assert.False(shown.IsKeywordOn("RAINRIPPLE_ON") || stone.IsKeywordOn("RAINRIPPLE_ON"));
    }

    /// <summary>
    /// Looked up at each use, so it follows whichever manager is the instance at that moment.
    /// </summary>
    private static WeatherControlSys Sys => GraphicsManager.Instance.CurWeatherSys;

    private static WeatherMark Mark(Material material)
    {
        // The node is inactive while it is put together, so the mark finds its material and flags
        // complete when it is enabled.
        var node = new Node("thing") { Active = false };
        node.Add<MeshRenderer>().Material = material;
        var mark = node.Add<WeatherMark>();
        mark.isRainy = mark.isSnow = mark.isTimeOfDay = true;
        node.Active = true;
        return mark;
    }

    /// <summary>
    /// Only builds the control; no weather starts until the caller hands its node to SwitchWeather.
    /// Kinds other than rain and snow get particles that no field refers to.
    /// </summary>
    private static T Weather<T>() where T : WeatherControl
    {
        var control = new Node(typeof(T).Name).Add<T>();
        var particles = control.Node.Add<ParticleSystem>();
        if (control is RainWeatherControl rain) rain.rain = particles;
        if (control is SnowWeatherControl snow) snow.snow = particles;
        return control;
    }
}
