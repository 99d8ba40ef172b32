/*
 * Starts the engine on the hand-moved clock, opens the game's scene and runs frames until the
 * title stands. Callers then steer the game with Tell and let it go on with RunUntil or
 * RunSeconds, and Dispose stops the loop. These methods are static and work on the one frame loop
 * of the process, so only one PlayedGame should live at a time.
 */
using Benchmarks.Engine;
using Client;
using Client.Host;
using Engine.Desktop.Fonts;
using Engine.Desktop.Graphics;
using Game.Script;
using Game.StartUp;
using ResourceLoad;

namespace Benchmarks.Game;

/// <summary>The whole game out of its bundles, without a window and without a server. It plays as fast as it can.</summary>
internal sealed class PlayedGame : IDisposable
{
    /// <summary>
    /// 300 s of game time at 30 frames a second, counted afresh in each RunUntil.
    /// </summary>
    private const int MostFrames = 30 * 300;

    private readonly string folder = Directory.CreateTempSubdirectory("played").FullName;

    /// <summary>Returns when the title is there.</summary>
    public PlayedGame()
    {
        BenchmarkWorld.Start(new() { PersistentFolder = folder, DataFolder = folder, PackagedFolder = GameScene.Folder });
        EngineServices.Start(new(Host: new DesktopHost("", "", 0, static (_, _, _, _, _) => { })));
        RenderPipeline.Start(new RecordingDevice(), new SkiaImageCodec());
        UiSystem.Start(new NoInput(), new SkiaGlyphSource(), null);
        GameScene.Open([new(nameof(Launcher.GameServer), "")]);
        RunUntil(static () => Scene.Find("Title") is not null || Scene.Find("UIRoot/SceneLayer/Title") is not null);
        // The title can be found while LauncherLoading is still there, so that has to go too.
        RunUntil(static () => Scene.Find("LauncherLoading") == null);
    }

    public static void RunUntil(Func<bool> isSo)
    {
        // A condition that holds is not enough: loads still under way keep the frames going.
        for (var frame = 0; !isSo() || ResourceManager.Instance.LoadingCount > 0; frame++)
        {
            if (frame > MostFrames) throw new TimeoutException("The game does not go on");
            BenchmarkWorld.RunFrame();
            // Sleeps 1 ms in every tenth frame and otherwise only offers up its time slice, so the
            // frames do not use up their limit before the files are read.
            Thread.Sleep(frame % 10 == 0 ? 1 : 0); // other threads read the files
        }
    }

    public static void RunSeconds(int seconds)
    {
        for (var frame = 0; frame < seconds * 30; frame++) BenchmarkWorld.RunFrame();
    }

    /// <summary>Lets the scripts do something.</summary>
    public static void Tell(string script) => LuaManager.Instance.SafeDoString(script);

    public void Dispose()
    {
        FrameLoop.Stop();
        Directory.Delete(folder, recursive: true);
    }

    private sealed class NoInput : IInputSource
    {
        public string ClipboardText { get; set; } = "";
        public void SetTextInput(bool on, Vector2 cursor) { }
        public void Collect(InputFrame frame) { }
    }
}
