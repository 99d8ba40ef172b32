/*
 * Checks what the launcher does on its own before and while the Main scene comes: fitting canvases
 * and cameras to the screen, keeping clear of a notch, showing pictures, emptying the bundle cache
 * and planning reminders. Each test builds its own StartWorld, because screen size and launcher
 * fields differ by case. Fields are set in the callback of Open, which runs before the launcher
 * becomes active. Results are read from the launcher's nodes, the host's list of calls, the clock
 * or the disk.
 */
using Game.Scenery;
using Game.Script.Helpers;

namespace Game.Tests.StartUp;

public sealed class LauncherTests
{
    /// <summary>
    /// The design is 1280 × 720. A wider screen keeps the height: 2160 × 1080 gives 1440 × 720 and
    /// match 1. A narrower one keeps the width: 1440 × 1080 gives 1280 × 960 and match 0. The
    /// camera then widens by the tangent: tan(22.5°) × 960 / 720 belongs to 57.8°, which is 45° ×
    /// 1.2849.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1280, 720, 0, 1)]
    [InlineData(2160, 1080, 1440, 720, 1, 1)]
    [InlineData(1440, 1080, 1280, 960, 0, 1.2849)]
    public void Fits_the_design_to_the_screen(int width, int height, float canvasWidth, float canvasHeight, float match, double fovScale)
    {
        using var start = new StartWorld(width, height);
        var launcher = start.Open();
        Assert.Equal(new Vector2(canvasWidth, canvasHeight), launcher.ScreenSize);
        Assert.Equal((match, match), (launcher.UIScaler!.MatchValue, launcher.TopUIScaler!.MatchValue));
        Assert.Equal(fovScale, launcher.FovScale, 1e-4);
        Assert.Equal(45 * fovScale, start.Camera.FieldOfView, 1e-2);
        // The black bars are switched on only when the canvas is higher than the design.
        Assert.Equal(canvasHeight > 720, launcher.TopUIRoot!.Transform.Find("MatchBlack/top")!.Node.Active);
    }

    [Fact]
    public void Widens_the_camera_of_the_scene_that_is_on()
    {
        using var start = new StartWorld(1440, 1080);
        start.Open();
        var scenes = new Node("scenes").Transform;
        foreach (var isOn in (bool[])[false, true])
        {
            var setting = new Node("scene", scenes) { Active = isOn }.Add<EnvironmentSetting>();
            setting.SceneCamera = setting.Node.Add<Camera>();
            setting.SceneCamera.FieldOfView = 40;
        }
        scenes.ChangeCameraAdaption();
        // The camera of the inactive scene keeps its 40 degrees. The cast drops the fraction of
        // the widened one.
        Assert.Equal("40 51", string.Join(' ', scenes.Node.GetAll<Camera>(Reach.AllBelow).Select(camera => (int)camera.FieldOfView)));
    }

    /// <summary>
    /// Pixels become canvas units: at 2400 × 1080 the canvas is 720 high, so 80 × 720 / 1080 =
    /// 53.33. On the narrow screen the 120 is half of what the canvas has beyond the design, (960 -
    /// 720) / 2. Flags and numbers may come as text, and an unreadable message counts as no notch.
    /// </summary>
    [Theory]
    [InlineData(1440, 1080, """{"hasNotchScreen":"true","notchWight":"0","notchLocation":"left"}""", 0, 120)]
    [InlineData(2400, 1080, """{"hasNotchScreen":true,"notchWight":80,"notchLocation":"left"}""", 53.33, 0)]
    [InlineData(2400, 1080, "-1", 0, 0)]
    [InlineData(2400, 1080, "what?", 0, 0)]
    public void Keeps_clear_of_the_notch(int width, int height, string message, double side, double above)
    {
        using var start = new StartWorld(width, height);
        start.Host.Answers["openNotchScreen"] = ("notchScreenInfo", message);
        var launcher = start.Open(l => l.IsSDK = true);
        // The host answers in the frame after a call, so the questions of the start need several
        // frames.
        start.World.RunFrames(4);
        var layer = (UiRect)launcher.UIRoot!.Transform.Find("NormalLayer")!;
        Assert.Equal((side, above), (Math.Round(layer.OffsetMin.X, 2), Math.Round(layer.OffsetMin.Y, 2)));
        // The margin is the same on both sides, although the message names only the left one.
        Assert.Equal(-layer.OffsetMin, layer.OffsetMax);
        Assert.True(start.Window != null);
    }

    [Fact]
    public void Asks_nobody_when_there_is_nobody()
    {
        using var start = new StartWorld();
        start.Open();
        start.World.RunFrames();
        Assert.True(start.Window != null);
        Assert.Null(Scene.Find("Main"));
        start.World.RunFrames(2);
        Assert.NotNull(Scene.Find("Main")?.Get<Main>());
        // With IsSDK left unset the start neither waits for the host nor asks it about
        // initialisation or the notch.
        Assert.Equal(["removeView"], start.Host.Calls);
    }

    /// <summary>
    /// Each reminder ends with the seconds left and a number: from 09:30 it is 9000 s to 12:00 and
    /// 30600 s to 18:00. At 12:45 and at 18:00 nothing is planned.
    /// </summary>
    [Theory]
    [InlineData("2026-12-18 09:30", "9000 1", "30600 2")]
    [InlineData("2026-12-18 12:45")]
    [InlineData("2026-12-18 15:00", "10800 2")]
    [InlineData("2026-12-18 18:00")]
    public void Reminds_of_the_rewards_still_to_come(string now, params string[] reminders)
    {
        using var start = new StartWorld();
        start.Open();
        Launcher.RemindToday(DateTime.Parse(now));
        // Only the last two words are compared, since the texts before them may hold blanks
        // themselves.
        Assert.Equal(reminders, start.Host.Calls.Where(c => c.StartsWith("pushNotification")).Select(c => string.Join(' ', c.Split(' ')[^2..])));
    }

    [Theory]
    [InlineData(false, false, 0)]
    [InlineData(true, false, 2)]
    [InlineData(false, true, 5.1)]
    public void Pictures_come_before_the_loading_window(bool first, bool second, double seconds)
    {
        using var start = new StartWorld();
        start.Open(l => (l.ShowSplash, l.ShowHASplash) = (first, second));
        start.World.RunFrames();
        while (start.Window == null && Clock.Now < 20) start.World.RunFrames();
        // The loop gives up at 20 seconds, so a window that never comes fails here instead of
        // hanging the test.
        Assert.InRange(Clock.Now, seconds, seconds + 0.5);
    }

    [Fact]
    public void A_new_release_empties_the_cache_once()
    {
        using var start = new StartWorld();
        var cached = Path.Combine(Application.PersistentFolder, "BundleCache", "old.ab");
        // Both rounds use the same release date in the same world. The first finds it new and
        // deletes the file; the second finds it remembered, though the launcher was destroyed in
        // between, and keeps the file.
        foreach (var isKept in (bool[])[false, true])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(cached)!);
            File.WriteAllText(cached, "");
            var launcher = start.Open(l => (l.UsedAssetBundle, l.releaseDate) = (true, "2026-12"));
            start.World.RunFrames();
            Assert.Equal(isKept, File.Exists(cached));
            launcher.Node.DestroyNow();
        }
    }
}
