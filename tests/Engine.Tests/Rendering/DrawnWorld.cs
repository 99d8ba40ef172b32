/*
 * Sets up a world for rendering tests and builds small cameras, materials, meshes and renderers
 * for them. The constructor starts RenderPipeline on the recording device before it makes the main
 * camera; tests then call RunFrames and read Device.Passes. Order joins the mesh names of the
 * draws in all recorded passes, shadow or depth passes included. The static helpers need no
 * instance, but the nodes they make are meant for the world that is running.
 */
namespace Engine.Tests.Rendering;

/// <summary>A world on a recording device, with a camera at the origin that looks along z.</summary>
internal sealed class DrawnWorld : IDisposable
{
    private readonly TestWorld world = new();

    public DrawnWorld()
    {
        Device = new RecordingDevice();
        RenderPipeline.Start(Device);
        RenderQuality.Samples = 1;
        Camera = NewCamera("Main", 0);
        Camera.Node.Tag = Camera.MainTag;
    }

    public RecordingDevice Device { get; }
    public Camera Camera { get; }

    /// <summary>The draws of the passes that cameras opened under their own names.</summary>
    public string Order => string.Join(' ', Device.Passes.SelectMany(pass => pass.Draws).Select(draw => draw.Mesh));

    public static Camera NewCamera(string name, int order)
    {
        var camera = new Node(name).Add<Camera>();
        (camera.Clear, camera.DrawOrder, camera.AllowHdr) = (CameraClear.Color, order, false);
        return camera;
    }

    /// <summary>
    /// In this raw string double braces take in the arguments, while single ones belong to the
    /// shader text. Shaders are told apart by name, so tests that need several pass their own.
    /// </summary>
    public static Material NewMaterial(string declarations = "", string fragment = "result = vec4(1.0);", string name = "Test/Plain") => new(new Shader(ShaderText.Parse($$"""
        shader "{{name}}"
        {{declarations}}
        pass
          vertex { gl_Position = ToClip(ToWorld(position)); }
          fragment { {{fragment}} }
        pass depth
        """)));

    public static Mesh NewMesh(string name)
    {
        var mesh = new Mesh(name) { Positions = [new(-1, -1, 0), new(-1, 1, 0), new(1, -1, 0)] };
        mesh.SetIndices([0, 1, 2]);
        return mesh;
    }

    /// <summary>
    /// The mesh is named after the node, so a draw can be recognised in Order. The default z of 10
    /// is in front of the unmoved camera.
    /// </summary>
    public static MeshRenderer Show(string name, Material material, float z = 10)
    {
        var renderer = new Node(name).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (NewMesh(name), material);
        renderer.Transform.LocalPosition = new Vector3(0, 0, z);
        return renderer;
    }

    public void Resize(int width, int height) => (world.Window.Width, world.Window.Height) = (width, height);
    public void RunFrames(int count = 1) => world.RunFrames(count);
    public string[] TakeErrors() => world.TakeErrors();
    public void Dispose() => world.Dispose();
}
