using System.Reflection;
using Engine.Assets;
using Game.StartUp;
using ResourceLoad;
using TamselCore;

namespace Benchmarks.Game;

/// <summary>
/// From the loaded shaders to the scripts' first call: at most three times as long as opening and unpacking the same bundles takes.
/// Tables are parsed row by row, later.
/// </summary>
[MemoryDiagnoser]
public class StartBenchmarks
{
    private static readonly string[] Bundles =
        ["version/hotversion.ab", "configbyte/configbyte_bundle.ab", "luascriptsbyte/luascriptsbyte_bundle.ab", "pbdata/pbdata_bundle.ab"];

    private PlayedGame game = null!;
    private Action start = null!;

    [GlobalSetup]
    public void Start()
    {
        game = new();
        start = typeof(Main).GetMethod("OnGameStart", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Action>(Main.Inst);
        PlayedGame.Tell("GameMain.Start = function() end");
    }

    [GlobalCleanup]
    public void Stop() => game.Dispose();

    [Benchmark(Baseline = true)]
    public void ReadBundles()
    {
        foreach (var name in Bundles)
        {
            var bundle = Bundle.Open(PathManager.URL(name))!;
            bundle.LoadAll(typeof(TextFile));
            bundle.Close(destroyAssets: true);
        }
    }

    [Benchmark]
    public void StartScripts()
    {
        ConfigManager.Reset();
        ConfigManager.Instance.UsedAssetBundle = true;
        start();
    }
}
