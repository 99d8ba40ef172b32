using Engine.Physics;

namespace Benchmarks.Engine;

/// <summary>A ray among 500 resting shapes costs at most five times one among 50; a step with ten times the triggers at most 15 times.</summary>
public class PhysicsBenchmarks
{
    private readonly Ray ray = new(new(0.1f, 0.1f, -5), Vector3.UnitZ);

    [Params(50, 100, 500, 1000)]
    public int Shapes { get; set; }

    [GlobalSetup]
    public void Start()
    {
        BenchmarkWorld.Start();
        EngineServices.Start(new());
        for (var i = 0; i < Shapes; i++)
        {
            var node = new Node("Shape");
            node.Transform.Position = new(i % 10 * 3, 0, i / 10 * 3);
            node.Add<HitBox>().IsTrigger = true;
        }
    }

    [GlobalCleanup]
    public void Stop() => FrameLoop.Stop();

    [Benchmark]
    public bool RayAmongThem() => Rays.First(ray, out _, 20);

    [Benchmark]
    public void FixedStep() => BenchmarkWorld.RunFrame();
}
