using Game.Script;

namespace Benchmarks.Battle;

/// <summary>
/// Five against five without a window; the goal is 30,000 frames a second on one core. Scripts that listen to one event may slow
/// it by a fifth.
/// </summary>
[MemoryDiagnoser]
[OperationsPerSecond]
public class BattleBenchmarks
{
    private const int Frames = 20_000, Fights = 100;

    private readonly Queue<BattleScene> waiting = new();
    private i_fight_arg fight = null!; // set by SetUp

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
        fight = ReadyFight.Parse(File.ReadAllText(Path.Combine(content, "fights", "five.json")));
    }

    [IterationSetup]
    public void Begin()
    {
        waiting.Clear();
        for (var seed = 1u; seed <= Fights; seed++)
        {
            fight.seed = seed;
            var scene = HeadlessBattle.Create(fight);
            HeadlessBattle.Start(scene);
            waiting.Enqueue(scene);
        }
    }

    /// <summary>One fight after another: a battle that is over does nothing and would count for little.</summary>
    [Benchmark(OperationsPerInvoke = Frames)]
    public void Frame()
    {
        var scene = waiting.Dequeue();
        for (var i = 0; i < Frames; i++)
        {
            if (scene.Battle.BattleOver)
                scene = waiting.Dequeue();
            scene.OnUpdate();
        }
    }
}
