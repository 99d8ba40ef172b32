namespace Engine.Rendering;

/// <summary>Draws what stands before its node, into its target or the picture.</summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    private static readonly List<Camera> InUse = [];
    private static Camera? current;

    private Matrix4x4 fixedProjection, fixedView;
    private float aspect;
    private float drawOrder;
    private RenderTarget? target;

    /// <summary>The first enabled one tagged "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in InUse)
                if (camera.Node.Tag == MainTag) return camera;
            return null;
        }
    }

    /// <summary>The one now drawing; otherwise what was set last.</summary>
    public static Camera? Current
    {
        get => current == null ? null : current;
        set => current = value;
    }

    /// <summary>Enabled ones, by draw order.</summary>
    public static IReadOnlyList<Camera> All => InUse;

    [Stored] public CameraClear Clear { get; set; } = CameraClear.Sky;

    /// <summary>Also shown where no sky material is found.</summary>
    [Stored] public Color Background { get; set; }

    /// <summary>Vertical, in degrees.</summary>
    [Stored] public float FieldOfView { get; set; } = 60;
    [Stored] public float Near { get; set; } = 0.3f;
    [Stored] public float Far { get; set; } = 1000;
    [Stored] public bool Orthographic { get; set; }

    /// <summary>Half the height that an orthographic camera sees.</summary>
    [Stored] public float OrthographicSize { get; set; } = 5;

    /// <summary>0 follows the target; reading gives the one in force.</summary>
    public float Aspect
    {
        get => aspect > 0 ? aspect : PixelSize.X / PixelSize.Y;
        set => aspect = value;
    }

    /// <summary>One bit a layer. 0 draws nothing, but clears and runs image effects.</summary>
    [Stored] public int CullingMask { get; set; } = -1;

    [Stored]
    public float DrawOrder
    {
        get => drawOrder;
        set
        {
            if (drawOrder == value) return;
            drawOrder = value;
            if (!InUse.Remove(this)) return;
            Enroll();
        }
    }

    /// <summary>Null is the picture.</summary>
    [Stored]
    public RenderTarget? Target
    {
        get => target == null ? null : target;
        set => target = value;
    }

    [Stored] public bool AllowHdr { get; set; } = true;
    [Stored] public bool AllowSamples { get; set; } = true;

    /// <summary>Draws depth first and offers it to shaders.</summary>
    [Stored] public bool DepthTexture { get; set; }

    // Kept for the camera rig, which copies them from camera to camera.
    [Stored] public int RenderingPath { get; set; } = -1;
    [Stored] public bool OcclusionCulling { get; set; } = true;
    [Stored] public bool DynamicResolution { get; set; }
    [Stored] public int TargetDisplay { get; set; }

    /// <summary>Assigning fixes it; `default` returns to the computed one.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            if (fixedProjection != default) return fixedProjection;
            if (!Orthographic) return Rendering.Projection.Perspective(FieldOfView, Aspect, Near, Far);
            float height = OrthographicSize, width = height * Aspect;
            return Rendering.Projection.Orthographic(-width, width, -height, height, Near, Far);
        }
        set => fixedProjection = value;
    }

    /// <summary>Assigning fixes it; `default` returns to the computed one.</summary>
    public Matrix4x4 WorldToCamera
    {
        get
        {
            if (fixedView != default) return fixedView;
            var turn = Quaternion.Conjugate(Transform.Rotation);
            var view = Matrix4x4.CreateFromQuaternion(turn);
            view.Translation = Vector3.Transform(-Transform.Position, turn);
            return view * Matrix4x4.CreateScale(1, 1, -1);
        }
        set => fixedView = value;
    }

    public Matrix4x4 CameraToWorld => Matrix4x4.Invert(WorldToCamera, out var inverse) ? inverse : Matrix4x4.Identity;

    /// <summary>Of the target or the picture.</summary>
    public Vector2 PixelSize => Target is { } own ? new Vector2(own.Width, own.Height) : new Vector2(Screen.Width, Screen.Height);

    internal List<CommandList> Commands { get; } = [];

    /// <summary>Pixels, and the distance along the view: negative behind the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        var viewport = WorldToViewport(world);
        return viewport * new Vector3(PixelSize, 1);
    }

    public Vector3 WorldToViewport(Vector3 world)
    {
        var seen = Vector3.Transform(world, WorldToCamera);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        var w = clip.W == 0 ? 1e-6f : clip.W;
        return new Vector3(clip.X / w * 0.5f + 0.5f, clip.Y / w * 0.5f + 0.5f, -seen.Z);
    }

    public Vector3 ScreenToWorld(Vector3 screen) => ViewportToWorld(screen / new Vector3(PixelSize, 1));

    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        (var near, var far) = Line(new Vector2(viewport.X, viewport.Y));
        var length = far.Z - near.Z;
        var seen = near + (far - near) * (length == 0 ? 0 : (-viewport.Z - near.Z) / length);
        return Vector3.Transform(seen, CameraToWorld);
    }

    public Vector2 ScreenToViewport(Vector2 screen) => screen / PixelSize;

    /// <summary>Starts on the near plane.</summary>
    public Ray ScreenToRay(Vector2 screen)
    {
        (var near, var far) = Line(ScreenToViewport(screen));
        var toWorld = CameraToWorld;
        var from = Vector3.Transform(near, toWorld);
        return new Ray(from, Vector3.Transform(far, toWorld) - from);
    }

    /// <summary>The projection with a plane in camera space as its near plane: mirrors cut off what lies behind them.</summary>
    public Matrix4x4 ObliqueProjection(Vector4 plane)
    {
        var m = Projection;
        if (!Matrix4x4.Invert(m, out var inverse)) return m;
        var corner = Vector4.Transform(new Vector4(MathF.Sign(plane.X), MathF.Sign(plane.Y), 1, 1), inverse);
        var row = plane * (2 / Vector4.Dot(plane, corner));
        (m.M13, m.M23, m.M33, m.M43) = (row.X - m.M14, row.Y - m.M24, row.Z - m.M34, row.W - m.M44);
        return m;
    }

    /// <summary>Once, now, also while disabled.</summary>
    public void Draw() => RenderPipeline.Draw(this);

    /// <summary>The list runs after the transparent part.</summary>
    public void Attach(CommandList commands)
    {
        if (!Commands.Contains(commands)) Commands.Add(commands);
    }

    public void Detach(CommandList commands) => Commands.Remove(commands);

    internal static void Reset()
    {
        InUse.Clear();
        current = null;
    }

    protected override void OnEnable() => Enroll();
    protected override void OnDisable() => InUse.Remove(this);

    private void Enroll()
    {
        var place = InUse.Count;
        while (place > 0 && InUse[place - 1].drawOrder > drawOrder) place--;
        InUse.Insert(place, this);
    }

    /// <summary>Where the line through a point of the view meets the near and the far plane, in camera space.</summary>
    private (Vector3 Near, Vector3 Far) Line(Vector2 viewport)
    {
        Matrix4x4.Invert(Projection, out var inverse);
        var clip = viewport * 2 - Vector2.One;
        Vector4 near = Vector4.Transform(new Vector4(clip, -1, 1), inverse), far = Vector4.Transform(new Vector4(clip, 1, 1), inverse);
        return (new Vector3(near.X, near.Y, near.Z) / near.W, new Vector3(far.X, far.Y, far.Z) / far.W);
    }
}
