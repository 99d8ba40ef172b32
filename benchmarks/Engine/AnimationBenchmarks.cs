/*
 * Compares what the engine spends on moving figures and particles with hand-written loops that
 * make the same kind of writes. Start builds 50 figures and one particle system once, and the
 * iteration setups then switch on just what their benchmark has to pay for. The engine benchmarks
 * share RunFrames and differ only in that setup, while the two by hand write to the cached bones
 * or to the mesh and run no frame. The tracks serve both sides, so both interpolate the same keys.
 */
namespace Benchmarks.Engine;

/// <summary>
/// What moves figures: 50 of 18 bones below 2 ms a frame, and 20 at most twice a plain interpolation of the same keys.
/// Particles cost at most three times a loop that writes the same corners.
/// </summary>
[MemoryDiagnoser]
public class AnimationBenchmarks
{
    private const int Bones = 18, Keys = 24, Frames = 1000;

    private readonly List<Node> figures = [];
    /// <summary>
    /// The tracks stand bone by bone, and within a bone in the order of TrackPart. TwentyByHand
    /// counts on three parts in the order move, turn, size: bone 2 has 6, 7 and 8.
    /// </summary>
    private readonly TransformTrack[] tracks = [.. Enumerable.Range(0, Bones).SelectMany(bone => Enum.GetValues<TrackPart>().Select(part => Track(bone, part)))];
    /// <summary>
    /// Four corners and, below, six indices for each of 10,000 particles.
    /// </summary>
    private readonly Vertex[] corners = new Vertex[40_000];
    private readonly Mesh mesh = new();
    private readonly int[] indices = new int[60_000];
    private ParticleSystem sparks = null!;
    private Transform[][] bones = [];

    [GlobalSetup]
    public void Start()
    {
        BenchmarkWorld.Start();
        RenderPipeline.Start(new RecordingDevice());
        var clip = new AnimationClip { Length = 1.6f, Loop = true, Tracks = tracks };
        var controller = new AnimationController { Layers = [new ControllerLayer { DefaultState = "stand", States = [new ControllerState { Name = "stand", Clip = clip }] }] };
        for (var i = 0; i < 50; i++)
        {
            var figure = new Node("Figure");
            for (var bone = 0; bone < Bones; bone++) _ = new Node("bone" + bone, figure.Transform);
            figure.Add<Animator>().Controller = controller;
            figures.Add(figure);
        }
        // Looked up once, so that TwentyByHand does not pay for finding the bones.
        bones = [.. figures.Select(figure => Enumerable.Range(0, Bones).Select(figure.Transform.Child).ToArray())];
        var camera = new Node("Camera").Add<Camera>();
        camera.Clear = CameraClear.Color;
        // The sparks come from one burst at time 0 and live 1e6 s, while 1,000 frames cover about
        // 33 s, so their number stays the same.
        sparks = new Node("Sparks").Add<ParticleSystem>();
        (sparks.EmissionRate, sparks.MaxParticles, sparks.StartLifetime, sparks.StartSpeed) = (0, 10_000, 1e6f, 0.01f);
        sparks.Bursts = [new ParticleBurst(0, 10_000)];
        sparks.Transform.LocalPosition = new Vector3(0, 0, 10);
        sparks.Node.Get<ParticleRenderer>()!.Material = DrawingBenchmarks.NewMaterial(0);
    }

    [IterationSetup(Target = nameof(FiftyFigures))] public void ShowFifty() => Show(50, false);
    [IterationSetup(Target = nameof(TwentyFigures))] public void ShowTwenty() => Show(20, false);
    [IterationSetup(Target = nameof(EmptyFrame))] public void ShowNothing() => Show(0, false);
    [IterationSetup(Target = nameof(TenThousandParticles))] public void ShowSparks() => Show(0, true);

    [Benchmark(OperationsPerInvoke = Frames)] public void FiftyFigures() => RunFrames();
    [Benchmark(OperationsPerInvoke = Frames)] public void TwentyFigures() => RunFrames();

    /// <summary>Part of each of the others.</summary>
    [Benchmark(OperationsPerInvoke = Frames)] public void EmptyFrame() => RunFrames();
    [Benchmark(OperationsPerInvoke = Frames)] public void TenThousandParticles() => RunFrames();

    [Benchmark(OperationsPerInvoke = Frames)]
    public void TwentyByHand()
    {
        for (var frame = 0; frame < Frames; frame++)
            for (var figure = 0; figure < 20; figure++)
                for (var bone = 0; bone < Bones; bone++)
                {
                    var at = bones[figure][bone];
                    // Frame 10 gives key 3.7, so share 0.7 between keys 3 and 4. The remainder by
                    // 23 keeps key below 23, so before + 1 is at most 23, the last index.
                    float key = frame * 0.37f % (Keys - 1), share = key % 1;
                    var before = (int)key;
                    Vector4[] move = tracks[bone * 3].Values, turn = tracks[bone * 3 + 1].Values, size = tracks[bone * 3 + 2].Values;
                    Vector4 place = Vector4.Lerp(move[before], move[before + 1], share), scale = Vector4.Lerp(size[before], size[before + 1], share);
                    at.LocalPosition = new Vector3(place.X, place.Y, place.Z);
                    at.LocalRotation = Quaternion.Lerp(ToQuaternion(turn[before]), ToQuaternion(turn[before + 1]), share);
                    at.LocalScale = new Vector3(scale.X, scale.Y, scale.Z);
                }
    }

    [Benchmark(OperationsPerInvoke = Frames)]
    public void TenThousandByHand()
    {
        for (var frame = 0; frame < Frames; frame++)
        {
            for (var i = 0; i < corners.Length; i++)
                corners[i] = new Vertex { Position = new Vector3(i * 0.1f, frame, i & 3), Normal = Vector3.UnitZ, Tangent = Vector4.One, Color = new Color32(255, 255, 255), Uv0 = new Vector2(i & 1, i & 2) };
            mesh.Write(corners, indices);
        }
    }

    private static Quaternion ToQuaternion(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    private static void RunFrames()
    {
        for (var i = 0; i < Frames; i++) BenchmarkWorld.RunFrame();
    }

    /// <summary>
    /// The last key falls on 1.6 s, the clip's length, and its sine has gone round once, so the
    /// loop closes without a jump. The bone number shifts the phase.
    /// </summary>
    private static TransformTrack Track(int bone, TrackPart part) => new()
    {
        Path = "bone" + bone, Part = part, Times = [.. Enumerable.Range(0, Keys).Select(i => i * 1.6f / (Keys - 1))],
        Values = [.. Enumerable.Range(0, Keys).Select(i => Value(part, MathF.Sin(i * MathF.Tau / (Keys - 1) + bone)))],
    };

    /// <summary>
    /// Places and sizes swing between 0.9 and 1.1 in X only, so no size comes near zero; a turn is
    /// a yaw of at most one radian.
    /// </summary>
    private static Vector4 Value(TrackPart part, float swing)
    {
        if (part != TrackPart.Rotation) return new Vector4(1 + swing * 0.1f, 1, 1, 0);
        var turn = Quaternion.CreateFromYawPitchRoll(swing, 0, 0);
        return new Vector4(turn.X, turn.Y, turn.Z, turn.W);
    }

    private void Show(int count, bool withSparks)
    {
        for (var i = 0; i < figures.Count; i++) figures[i].Active = i < count;
        sparks.Node.Active = withSparks;
        // This frame takes the work of switching nodes on and off out of the measurement.
        BenchmarkWorld.RunFrame();
    }
}
