/*
 * Gives tests a running engine: window, graphics device, frame loop, render pipeline and one
 * camera, set up in that order since the later ones build on the earlier. Tests place squares with
 * Square and Paint, call RunFrames, and read colours with At. The loop, the pipeline and the
 * console are static, so only one world may live at a time, and the assembly's tests do not run in
 * parallel. Messages gather in errors until TakeErrors empties it.
 */
using Engine.Desktop.Graphics;
using Engine.Desktop.Window;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Engine.Desktop.Tests.Graphics;

/// <summary>A real window with a small picture in it, and a camera at the origin that sees two units up and down.</summary>
internal sealed class WindowWorld : IDisposable
{
    private readonly List<string> errors = [];

    public WindowWorld(int width = 160, int height = 90)
    {
        // Listening starts before the window, so that errors of the start are noted too.
        GameConsole.Written += Note;
        Window = new SdlWindow("Test", width, height);
        Device = new OpenGlDevice(Window);
        FrameLoop.Start(Window, new StartSettings());
        RenderPipeline.Start(Device, new SkiaImageCodec());
        Camera = new Node("Camera").Add<Camera>();
        (Camera.Clear, Camera.Orthographic, Camera.OrthographicSize) = (CameraClear.Color, true, 2);
        Camera.Background = Color.Black;
    }

    public SdlWindow Window { get; }
    public OpenGlDevice Device { get; }
    public Camera Camera { get; }

    /// <summary>A square of one unit around its node, facing the camera.</summary>
    public static MeshRenderer Square(string name, Material material, float x, float y, float z = 5)
    {
        var mesh = new Mesh(name)
        {
            Positions = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
            Uv0 = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        };
        mesh.SetIndices([0, 1, 2, 3], 0, Topology.Quads);
        var renderer = new Node(name).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, material);
        renderer.Transform.LocalPosition = new Vector3(x, y, z);
        return renderer;
    }

    /// <summary>
    /// Given states, such as blending, move the material from queue 2000 to 3000, behind the plain
    /// ones.
    /// </summary>
    public static Material Paint(Color color, string states = "")
    {
        var material = new Material(new Shader(ShaderText.Parse($$"""
            shader "Test/Paint"
            queue {{(states == "" ? 2000 : 3000)}}
            color _Color 1 1 1 1
            texture _MainTex white
            varying vec2 uv
            pass
              {{states}}
              vertex { uv = uv0; gl_Position = ToClip(ToWorld(position)); }
              fragment { result = texture(_MainTex, uv) * _Color; }
            pass depth
            """)));
        material.Set("_Color", color);
        return material;
    }

    public void RunFrames(int count = 1)
    {
        for (var i = 0; i < count; i++) FrameLoop.RunFrame();
    }

    /// <summary>The picture's colour where the camera sees that point of the world.</summary>
    public Color32 At(float x, float y, RenderTarget? target = null, Camera? camera = null)
    {
        // In a world of 160 by 90, (0, 0) is pixel (80, 45) and (1, 0) is 102.5, cut to 102. The
        // depth of 5 is that of Square's default.
        var screen = (camera ?? Camera).WorldToScreen(new Vector3(x, y, 5));
        var pixel = new Texture(1, 1);
        RenderTarget.Active = target;
        pixel.ReadTarget(new PixelRect((int)screen.X, (int)screen.Y, 1, 1));
        RenderTarget.Active = null;
        return pixel.Sample(0.5f, 0.5f);
    }

    /// <summary>
    /// Hands the messages over and forgets them, so a later check sees only new ones.
    /// </summary>
    public string[] TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }

    public void Dispose()
    {
        // Taken down against the order of the start: the device needs its window until the end.
        // The static event would otherwise keep this world alive and noting.
        FrameLoop.Stop();
        Device.Dispose();
        Window.Dispose();
        GameConsole.Written -= Note;
    }

    private void Note(MessageKind kind, string text, EngineObject? about)
    {
        if (kind != MessageKind.Info) errors.Add(text);
    }
}
