using Client;
using ResourceLoad;

namespace Benchmarks.Game;

/// <summary>
/// From the title to the town, through a battle and back. From start to title each bundle is opened once; from the second round on
/// as many assets are alive after each round, and the managed memory stays within 2 %.
/// </summary>
[MemoryDiagnoser]
[InvocationCount(1)]
public class RoundBenchmarks
{
    /// <summary>A sound lies ten seconds in the cache of sounds, then ten in that of all assets.</summary>
    private const int SecondsUntilUnusedAssetsGo = 21, MillisecondsOfSound = 3000;

    private readonly List<(int Assets, long Bytes)> rounds = [];
    private PlayedGame game = null!;
    private string opened = "";

    [GlobalSetup]
    public void Start()
    {
        using var files = new OpenedFiles(GameScene.Folder);
        game = new();
        var counts = files.Take();
        var twice = counts.Where(static file => file.Value > 1).Select(static file => Path.GetFileName(file.Key));
        opened = $"{counts.Count} files opened until the title, more than once: {string.Join(", ", twice.DefaultIfEmpty("none"))}";
    }

    [Benchmark]
    public void Round()
    {
        PlayedGame.Tell("require('UIManager').Switch('Town')");
        PlayedGame.RunUntil(static () => Scene.Find("MainView") != null && Scene.Find("Title") == null);
        PlayedGame.RunSeconds(1);
        PlayedGame.Tell("math.randomseed(1) require('BattleFlow').Begin(3001, { 1010, 1020, 1030, 1040, 1050 })");
        PlayedGame.RunUntil(static () => Scene.Find("Result") != null);
        PlayedGame.RunSeconds(1);
        PlayedGame.Tell("require('BattleFlow').Leave()");
        PlayedGame.RunUntil(static () => Scene.Find("MainView") != null && Scene.Find("BattleWait") == null);
        PlayedGame.RunSeconds(1);
        PlayedGame.Tell("require('UIManager').Switch('Title')");
        PlayedGame.RunUntil(static () => Scene.Find("Title") != null);
    }

    [IterationCleanup]
    public void Count()
    {
        Thread.Sleep(MillisecondsOfSound); // sounds play on in real time and hold their assets
        PlayedGame.RunSeconds(SecondsUntilUnusedAssetsGo);
        PlayedGame.Tell("collectgarbage()");
        var bytes = GC.GetTotalMemory(forceFullCollection: true);
        PlayedGame.RunSeconds(1);
        rounds.Add((ResourceManager.Instance.ResMap.Count, bytes));
    }

    [GlobalCleanup]
    public void Stop()
    {
        Console.WriteLine("// " + opened);
        Console.WriteLine("// assets alive after each round: " + string.Join(" ", rounds.Select(static round => round.Assets)));
        Console.WriteLine("// managed memory in MB: " + string.Join(" ", rounds.Select(static round => $"{round.Bytes / 1e6:0.00}")));
        game.Dispose();
    }
}
