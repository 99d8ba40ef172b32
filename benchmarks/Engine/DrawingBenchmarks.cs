/*
 * Times frames over a fixed set of 4,000 renderers, of which Show enables as many as a benchmark
 * needs, in front of the camera or behind it. The iteration setups call Show, and the benchmarks
 * run the same 500 frames into a RecordingDevice, so only the scene differs. NewMaterial and
 * Triangle are shared with other benchmarks.
 */
namespace Benchmarks.Engine;

/// <summary>What a frame's drawing costs before the device: 4,000 things at most 4.5 times as much as 1,000, and 1,000 behind the camera a tenth.</summary>
public class DrawingBenchmarks
{
    private readonly List<MeshRenderer> things = [];

    [GlobalSetup]
    public void Start()
    {
        BenchmarkWorld.Start();
        RenderPipeline.Start(new RecordingDevice());
        var camera = new Node("Camera").Add<Camera>();
        camera.Clear = CameraClear.Color;
        Material[] paints = [.. Enumerable.Range(0, 20).Select(NewMaterial)];
        for (var i = 0; i < 4000; i++)
        {
            var thing = new Node("Thing").Add<MeshRenderer>();
            (thing.Mesh, thing.Material) = (Triangle, paints[i % paints.Length]);
            // Z runs from 10 to 92, in front of a camera at the origin.
            thing.Transform.LocalPosition = new Vector3(i % 7 - 3, i % 5 - 2, 10 + i % 83);
            things.Add(thing);
        }
    }

    [GlobalCleanup]
    public void Stop() => FrameLoop.Stop();

    [IterationSetup(Target = nameof(ThousandInView))] public void ShowThousand() => Show(1000, false);
    [IterationSetup(Target = nameof(FourThousandInView))] public void ShowFourThousand() => Show(4000, false);
    [IterationSetup(Target = nameof(ThousandBehind))] public void HideThousand() => Show(1000, true);

    [Benchmark(Baseline = true)] public void ThousandInView() => RunFrames();
    [Benchmark] public void FourThousandInView() => RunFrames();
    [Benchmark] public void ThousandBehind() => RunFrames();

    internal static Mesh Triangle { get; } = NewTriangle();

    /// <summary>
    /// The number goes into the shader's name, and each call makes a shader and a material of its
    /// own. With two dollar signs only double braces are filled in; the single ones stay shader
    /// text.
    /// </summary>
    internal static Material NewMaterial(int number) => new(new Shader(ShaderText.Parse($$"""
        shader "Bench/Paint{{number}}"
        color _Color 1 1 1 1
        global vector _Light
        global float _Fog
        texture _MainTex white
        varying vec2 uv
        pass
          vertex { uv = TextureUv(_MainTex, uv0); gl_Position = ToClip(ToWorld(position)); }
          fragment { result = texture(_MainTex, uv) * _Color * _Light * _Fog; }
        """)));

    private static void RunFrames()
    {
        // An iteration setup makes BenchmarkDotNet call the method once per iteration, so the
        // method itself has to run long enough to be timed.
        for (var i = 0; i < 500; i++) BenchmarkWorld.RunFrame();
    }

    private static Mesh NewTriangle()
    {
        var mesh = new Mesh("Triangle") { Positions = [new(-1, -1, 0), new(-1, 1, 0), new(1, -1, 0)] };
        mesh.SetIndices([0, 1, 2]);
        return mesh;
    }

    private void Show(int count, bool behind)
    {
        for (var i = 0; i < things.Count; i++)
        {
            things[i].Enabled = i < count;
            var place = things[i].Transform.LocalPosition;
            // Taking the absolute value first makes the call repeatable: 12 becomes -12 behind and
            // 12 again in front.
            things[i].Transform.LocalPosition = place with { Z = MathF.Abs(place.Z) * (behind ? -1 : 1) };
        }
        BenchmarkWorld.RunFrame();
    }
}
