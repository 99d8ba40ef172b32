/*
 * Draws the same layout of 2,000 things in two ways: through the engine's pipeline into a
 * RecordingDevice, and with one Raylib call per mesh in a hidden window. Start fills both sides in
 * one loop, so places and the order of materials agree.
 */
using Raylib_cs;

namespace Benchmarks.Engine;

/// <summary>2,000 meshes with 20 materials, sorted and packed by the pipeline, against handing them over one by one: at most half.</summary>
public unsafe class SubmitBenchmarks
{
    private const int Things = 2000, Materials = 20;

    private readonly Raylib_cs.Material[] materials = new Raylib_cs.Material[Materials];
    private readonly Matrix4x4[] places = new Matrix4x4[Things];
    private Raylib_cs.Mesh mesh;

    [GlobalSetup]
    public void Start()
    {
        BenchmarkWorld.Start();
        RenderPipeline.Start(new RecordingDevice());
        new Node("Camera").Add<global::Engine.Rendering.Camera>().Clear = CameraClear.Color;
        global::Engine.Graphics.Material[] paints = [.. Enumerable.Range(0, Materials).Select(DrawingBenchmarks.NewMaterial)];
        for (var i = 0; i < Things; i++)
        {
            var thing = new Node("Thing").Add<MeshRenderer>();
            (thing.Mesh, thing.Material) = (DrawingBenchmarks.Triangle, paints[i % Materials]);
            thing.Transform.LocalPosition = new Vector3(i % 7 - 3, i % 5 - 2, 10 + i % 83);
            // Raylib wants the translation in the last column, while System.Numerics keeps it in
            // the last row.
            places[i] = Matrix4x4.Transpose(Matrix4x4.CreateTranslation(thing.Transform.LocalPosition));
        }

        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        // The flag must be set before InitWindow, and the mesh and materials need the window's
        // graphics context, so they come after it.
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(64, 64, "");
        mesh = Raylib.GenMeshPlane(1, 1, 1, 1);
        for (var i = 0; i < Materials; i++) materials[i] = Raylib.LoadMaterialDefault();
    }

    [GlobalCleanup]
    public void Stop()
    {
        Raylib.CloseWindow();
        FrameLoop.Stop();
    }

    [Benchmark(Baseline = true)]
    public void OneByOne()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        // Looks from the origin along +Z, where the things stand at Z 10 to 92.
        Raylib.BeginMode3D(new Camera3D(Vector3.Zero, Vector3.UnitZ, Vector3.UnitY, 60, CameraProjection.Perspective));
        // Neighbours differ in material, so the material changes with each call.
        for (var i = 0; i < Things; i++) Raylib.DrawMesh(mesh, materials[i % Materials], places[i]);
        Raylib.EndMode3D();
        Raylib.EndDrawing();
    }

    [Benchmark]
    public void Pipeline() => BenchmarkWorld.RunFrame();
}
