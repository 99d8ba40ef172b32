using BenchmarkDotNet.Attributes;
using Game.Script;

namespace Benchmarks.Battle;

/// <summary>
/// Five against five without a window; the goal is 30,000 frames a second on one core. Scripts that listen to one event may slow
/// it by a fifth.
/// </summary>
[MemoryDiagnoser]
public class BattleBenchmarks
{
    private const int Frames = 1000;

    private i_fight_arg _fight = null!; // set by SetUp
    private BattleScene _scene = null!;

    [Params(false, true)] public bool ScriptsListen;

    [GlobalSetup]
    public void SetUp()
    {
        var content = Path.Combine(Environment.CurrentDirectory, "content");
        BattleTables.Import(name => File.ReadAllText(Path.Combine(content, "tables", name + ".txt")));
        if (ScriptsListen)
        {
            QVEventLuaHelper.HostDispatchEventToLuaHandler = static (_, _) => { };
            QVEventLuaHelper.AddLuaCallEvent("OnEscClicked");
        }
        _fight = ReadyFight.Parse(File.ReadAllText(Path.Combine(content, "fights", "five.json")));
    }

    [IterationSetup]
    public void Begin()
    {
        _scene = HeadlessBattle.Create(_fight);
        HeadlessBattle.Start(_scene);
    }

    [Benchmark(OperationsPerInvoke = Frames)]
    public void Frame()
    {
        for (var i = 0; i < Frames; i++)
            _scene.OnUpdate();
    }
}
