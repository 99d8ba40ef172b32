namespace Benchmarks.Engine;

/// <summary>Moving 1,000 nodes by their root 100 times costs at most twice as much as moving it once and reading all.</summary>
public class TransformBenchmarks
{
    private readonly List<Transform> all = [];
    private float x;

    [GlobalSetup]
    public void Start()
    {
        BenchmarkWorld.Start();
        all.Clear();
        all.Add(new Node("Root").Transform);
        while (all.Count < 1000) all.Add(new Node("Node", all[all.Count / 4]).Transform);
    }

    [GlobalCleanup]
    public void Stop() => FrameLoop.Stop();

    [Benchmark(Baseline = true)]
    public float MoveOnceAndReadAll()
    {
        all[0].LocalPosition = new(x++, 0, 0);
        var sum = 0f;
        foreach (var transform in all) sum += transform.Position.X;
        return sum;
    }

    [Benchmark]
    public void MoveOften()
    {
        for (var i = 0; i < 100; i++) all[0].LocalPosition = new(x++, 0, 0);
    }
}
