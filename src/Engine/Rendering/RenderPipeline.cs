namespace Engine.Rendering;

/// <summary>
/// Everything between a node tree and the picture in the window: the cameras by draw order, then what lies over
/// all of them, then the picture is shown.
/// </summary>
public static partial class RenderPipeline
{
    private static readonly List<Entry> Drawables = [];
    private static readonly List<Camera> FrameCameras = [];
    private static readonly Dictionary<IDrawable, int> Places = new(ReferenceEqualityComparer.Instance);
    private static bool hasGaps, isDrawn;

    public static IGraphicsDevice Device => DeviceMemory.Device;

    /// <summary>What the player sees: as large as <see cref="Screen"/>, readable until the next frame draws.</summary>
    public static RenderTarget Picture => picture != null ? picture : picture = NewPicture(TextureFormat.Default, 1);

    /// <summary>Fresh state for all of drawing, attached to the frame loop.</summary>
    public static void Start(IGraphicsDevice device, IImageCodec? codec = null)
    {
        DeviceMemory.Use(device, codec);
        Drawables.Clear();
        Places.Clear();
        Visible.Clear();
        FailedCameras.Clear();
        FailedDraws.Clear();
        hasGaps = false;
        (picture, surface, shadowMap, smoothing) = (null, null, null, null);
        PassWriter.Reset();
        RenderTarget.ResetPool();
        Shader.Reset();
        Camera.Reset();
        VirtualCamera.Reset();
        ImpulseSource.Reset();
        SceneLook.Reset();
        RenderQuality.Reset();
        Rendering.Draw.Reset();
        DrawingAssets.Register();
        SequenceLoop.Start();
        AnimationLoop.Start();
        ParticleLoop.Start();
        FrameLoop.Attach(FramePhase.Draw, 0, DrawFrame);
        FrameLoop.Attach(FramePhase.Finish, 100, Present);
    }

    public static void Add(IDrawable drawable)
    {
        if (Places.TryAdd(drawable, Drawables.Count)) Drawables.Add(new Entry(drawable, drawable as Renderer));
    }

    public static void Remove(IDrawable drawable)
    {
        if (!Places.Remove(drawable, out var place)) return;
        Drawables[place] = default;
        hasGaps = true;
    }

    /// <summary>Readers of pixels wait until the pass that draws them is over.</summary>
    internal static void EndPass() => PassWriter.End();

    private static void DrawFrame()
    {
        PassWriter.BeginFrame();
        CloseGaps();
        isDrawn = LoadingCover.WantsPicture();
        if (isDrawn) DrawPicture();
        Rendering.Draw.EndFrame();
    }

    private static void DrawPicture()
    {
        BeginPicture();
        // a callback may switch cameras on and off
        FrameCameras.Clear();
        for (var i = 0; i < Camera.All.Count; i++) FrameCameras.Add(Camera.All[i]);
        foreach (var camera in FrameCameras)
        {
            if (camera.Running) DrawSafely(camera);
        }
        DrawOverlay();
        PassWriter.End();
        ReportVisibility();
    }

    private static void Present()
    {
        PassWriter.End();
        if (isDrawn) Device.Present(Picture.Handle);
        RenderTarget.AgePool();
        DeviceMemory.FreeEnded();
    }

    private static void CloseGaps()
    {
        if (!hasGaps) return;
        hasGaps = false;
        var kept = 0;
        for (var i = 0; i < Drawables.Count; i++)
        {
            if (Drawables[i].Drawable is not { } drawable) continue;
            Places[drawable] = kept;
            Drawables[kept++] = Drawables[i];
        }
        Drawables.RemoveRange(kept, Drawables.Count - kept);
    }

    /// <summary>Most of what is drawn are renderers: knowing them saves a question for each in every frame.</summary>
    private readonly record struct Entry(IDrawable? Drawable, Renderer? Renderer)
    {
        public int Layer => Renderer is null ? Drawable!.Layer : Renderer.Node.Layer;
        public Bounds Bounds => Renderer is null ? Drawable!.Bounds : Renderer.Bounds;
    }
}
