namespace Game.Cameras;

// What scripts and views switch about the picture of the world.
public sealed partial class GraphicsManager
{
    private const float DesignAspect = 16f / 9, DarkLight = 0.5f, FullLight = 1;
    private static readonly ShaderProperty Lighting = "_Lighting";

    private readonly Dictionary<Type, DataAsset> _SubSettingDic = [];
    private readonly ShaderValues darkening = new();
    private Node? _uiCameraTop;
    private CPostProcessLayer? _cPostProcessLayer2D;
    private CBloom? _uiCBloom;
    private bool _stopRender;
    private int initCullingMask;

    public bool IsBloomFor2D { get; private set; }

    /// <summary>What <see cref="cameraSetPerspective"/> made last.</summary>
    public Matrix4x4 ProjMatAdapt { get; private set; }

    /// <summary>While set, the main camera draws nothing.</summary>
    public bool StopRender
    {
        get => _stopRender;
        set
        {
            _stopRender = value;
            SetCullingMaskNothing(value);
        }
    }

    public void SetCullingMaskNothing(bool isNothing)
    {
        if (_mainCamera == null) return;
        var mask = _mainCamera.CullingMask;
        if (mask != 0 && mask != initCullingMask) initCullingMask = mask;
        _mainCamera.CullingMask = isNothing ? 0 : initCullingMask;
        if (!isNothing) initCullingMask = 0;
    }

    /// <summary>All cameras of the rig on or off.</summary>
    public void SetRendering(bool isRendering)
    {
        if (_mainCamera != null) _mainCamera.Enabled = isRendering;
        foreach (var camera in SubCameras) camera.Enabled = isRendering;
    }

    /// <summary>1 makes the whole figure dark and takes its shadow; anything else gives both back.</summary>
    public void SetTargetDarken(Transform? target, int isDark)
    {
        if (target == null) return;
        foreach (var renderer in target.Node.GetAll<Renderer>(Reach.Below))
        {
            if (renderer.Material == null || renderer is ParticleRenderer) continue;
            renderer.GetValues(darkening);
            darkening.Set(Lighting, isDark == 1 ? DarkLight : FullLight);
            renderer.SetValues(darkening);
            renderer.CastsShadows = isDark != 1;
        }
    }

    /// <summary>Full-screen pictures take the bloom over from the world.</summary>
    public void SwitchCBloomFor2D(bool isFor2D)
    {
        IsBloomFor2D = isFor2D;
        CPostProcessManager.instance.SetOnlyBloom(isFor2D);
        if (CPostProcessLayer != null) CPostProcessLayer.Enabled = !isFor2D;
        if (_cPostProcessLayer2D != null) _cPostProcessLayer2D.Enabled = isFor2D;
        if (_uiCBloom == null) return;
        _uiCBloom.Enabled = isFor2D;
        _uiCBloom.mode = APostProcessing.Mode.OnlyOne;
    }

    /// <summary>The first asset of a class stays.</summary>
    public void RegisterSubSettingData<T>(T asset) where T : DataAsset => _SubSettingDic.TryAdd(typeof(T), asset);

    public T? GetSubSettingData<T>() where T : DataAsset => _SubSettingDic.GetValueOrDefault(typeof(T)) as T;

    /// <summary>Sees as wide as on a 16:9 screen, whatever the window's shape.</summary>
    public void cameraSetPerspective(Camera camera)
    {
        var (near, far) = (camera.Near, camera.Far);
        var width = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) * near * DesignAspect;
        var height = width * Screen.Height / Screen.Width;
        camera.Projection = ProjMatAdapt = camera.Orthographic
            ? Projection.Orthographic(-width, width, -height, height, near, far)
            : Projection.Frustum(-width, width, -height, height, near, far);
    }
}
