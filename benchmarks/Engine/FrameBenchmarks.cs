/*
 * Sets an engine frame with 10,000 updating components beside a loop of 10,000 plain virtual
 * calls. WithoutHooks adds as many silent components again, which shows whether components without
 * a hook cost anything.
 */
namespace Benchmarks.Engine;

/// <summary>The loop's own cost: at most five times that of plain virtual calls, and nothing for components without hooks.</summary>
[MemoryDiagnoser]
public class FrameBenchmarks
{
    private const int Count = 10_000;
    private Plain[] plain = [];

    [Params(0, Count)]
    public int WithoutHooks;

    [GlobalSetup]
    public void Start()
    {
        BenchmarkWorld.Start();
        // Two classes in turn, so the call in VirtualCalls has more than one target.
        plain = [.. Enumerable.Range(0, Count).Select(i => i % 2 == 0 ? new Plain() : new Other())];
        for (var i = 0; i < Count; i++) new Node().Add<Updated>();
        for (var i = 0; i < WithoutHooks; i++) new Node().Add<Silent>();
        // The first frame after adding is run here, so its one-time work is not measured.
        BenchmarkWorld.RunFrame();
    }

    [GlobalCleanup]
    public void Stop() => FrameLoop.Stop();

    [Benchmark(Baseline = true)]
    public void VirtualCalls()
    {
        foreach (var one in plain) one.Update();
    }

    [Benchmark]
    public void Frame() => BenchmarkWorld.RunFrame();

    private class Plain
    {
        public virtual void Update() { }
    }

    private sealed class Other : Plain
    {
        public override void Update() { }
    }

    private sealed class Updated : Component
    {
        protected override void OnUpdate() { }
    }

    private sealed class Silent : Component;
}
