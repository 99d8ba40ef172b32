/*
 * Shows the yard with two figures and goes through weathers and times of day while one of the
 * figures walks to and fro. Open sets this up once. After that Round, which sits on the walking
 * figure, works out the step from the clock in each update, hands a weather to the switch or
 * clones a time of day, and casts footprints.
 */
using Game.Cameras;
using Game.Scenery.Weather;

namespace Client.Scenes;

/// <summary>The court in every weather and at other times of day, four seconds each.</summary>
internal static class WeatherScene
{
    /// <summary>
    /// The camera has to come before the errand, which takes its audience from Camera.Main.
    /// </summary>
    public static void Open()
    {
        YardScene.Build();
        Stage.Camera(new Vector3(0.2f, 1.9f, -9.6f), new Vector3(0.2f, 1.2f, 2));
        var fenn = Stage.Figure("Fenn", new Vector3(-2.2f, 0, -3.4f), 90).Node.Transform.Parent!.Node;
        Stage.Figure("Ibbet", new Vector3(1.7f, 0, -2.6f), 200);
        var errand = fenn.Add<Errand>();
        errand.Audience = Camera.Main!.Transform.Position;
        errand.Steps = [(new Vector3(2.2f, 0, -4.2f), FigureClip.Idle, 1), (new Vector3(-2.2f, 0, -3.4f), FigureClip.Idle, 1)];
        fenn.Add<Round>().Switch = new Node("Weather").Add<TestWeatherSwitch>();
    }

    /// <summary>Goes from one to the next and leaves footprints.</summary>
    private sealed class Round : Component
    {
        private const float Turn = 4, Pace = 0.34f;
        private const string Home = "Scenes/common/";

        private static readonly string?[] Steps =
        [
            null, Home + "Weather/RainWeather/Rain Particle System", Home + "Weather/SnowWeather/Snow Particle System",
            Home + "Weather/SandStormWeather/SandStormParticleSystem", Home + "Weather/FogTemplate",
            Home + "TimeOfDay/Morning", Home + "TimeOfDay/Night",
        ];

        /// <summary>
        /// No step has the number -1, so the first update shows one.
        /// </summary>
        private int shown = -1;
        private Vector3 lastStep;
        private Node? time;

        public TestWeatherSwitch Switch { get; set; } = null!;

        protected override void OnUpdate()
        {
            // 17 seconds / 4 gives step 4, the fog; at 28 seconds the seven steps begin again.
            var now = (int)(Clock.RealNow / Turn) % Steps.Length;
            if (now != shown) Show(Steps[shown = now] is { } path ? Packaged.Load<Node>(path) : null);
            // The distance counts from the last print, not from the last frame, so slow walking
            // still reaches 0.34.
            if (Vector3.Distance(lastStep, Transform.Position) < Pace || !GraphicsManager.IsInit()) return;
            lastStep = Transform.Position;
            GraphicsManager.Instance.CurWeatherSys.CastFootPrint(lastStep, Transform.Rotation);
        }

        private void Show(Node? template)
        {
            // Null counts as weather, namely none. A template without a WeatherControl is a time
            // of day, which switches the weather off and lives as a clone until the next change.
            var isWeather = template == null || template.Get<WeatherControl>() != null;
            Switch.Weather = isWeather ? template : null;
            if (time != null) time.Destroy();
            time = isWeather ? null : template!.Clone();
        }
    }
}
