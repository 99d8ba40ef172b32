namespace Game.Scenery.Water;

/// <summary>Draws the scene upside down into a texture whenever a camera is about to see the node, whose up is the mirror's normal.</summary>
public partial class CMirrorReflection : Component, IBeforeDraw
{
    private const string OffKeyword = "_GLOBAL_MIRRORREFLECT_OFF";
    private const int DefaultSize = 512, EveryLayer = -1;

    public static int m_TextureSize = DefaultSize;
    public static bool IsMirror = true;

    /// <summary>How far the plane lies above the node.</summary>
    public float m_ClipPlaneOffset = 0.07f;

    /// <summary>Is not seen while mirrors are off.</summary>
    public bool HideByClose;
    public int m_ReflectLayers;

    protected Renderer? m_Renderer;
    protected EnvironmentSetting? mEnvironment;

    public static void SetEnable(bool val)
    {
        IsMirror = val;
        SetGlobalKeyword();
    }

    public static void SetGlobalKeyword() => Shader.Globals.SetKeyword(OffKeyword, !IsMirror);

    public static void SetQuality(EQualityLevel level) => m_TextureSize = DefaultSize;

    public void Init()
    {
        if (Scene.First<WorldSetting>() is { } world) mEnvironment = world.environmentSetting;
    }

    public virtual void BeforeDraw(Camera camera)
    {
        if (!IsMirror || m_ReflectLayers == EveryLayer || (m_ReflectLayers & (1 | 1 << Node.Layer)) != 0) return;
        if (m_Renderer == null || !m_Renderer.Enabled || m_Renderer.Material == null) return;
        CreateMirrorObjects(camera, out var reflection);
        if (reflection != null) DrawReflection(camera, reflection);
    }

    protected override void OnStart() => m_Renderer = Node.Get<Renderer>();

    protected override void OnEnable() => Init();

    protected override void OnUpdate()
    {
        var isShown = !HideByClose || IsMirror;
        if (m_Renderer != null && m_Renderer.Enabled != isShown) m_Renderer.Enabled = isShown;
    }

    protected override void OnDisable()
    {
        if (m_ReflectionTexture != null) m_ReflectionTexture.Destroy();
        m_ReflectionTexture = null;
        foreach (var camera in m_ReflectionCameras.Values)
            if (camera != null) camera.Node.Destroy();
        m_ReflectionCameras.Clear();
    }
}
