/*
 * Takes the settings asset and builds the rig from it. The Setup overloads all end in the one that
 * takes the asset alone, which stores it and starts the base class's initialisation. The init step
 * finds or makes the main camera, hangs the sub cameras below it, adds the effect components and
 * resets the global light values. OnAfterInit then lets the virtual cameras take hold.
 */
namespace Game.Cameras;

// From the settings to the cameras, once.
public sealed partial class GraphicsManager
{
    private const string TopUiCamera = "UICameraTop", RigLayer = "Ignore Raycast", LightControl = "_CONTROLLIGHT";
    private static readonly ShaderProperty ControlLight = "_ControlLightIntensity", ControlEffectLight = "_ControlEffLightIntensity";

    public void Setup(GraphicsSettingAsset? GCGinfo)
    {
        // Without settings the manager stays as it was and is not marked as set up.
        if (GCGinfo == null) return;
        // Stored before __init, because init reads the settings without a null check.
        _GCGinfo = GCGinfo;
        _isSetuped = true;
        __init();
    }

    public void Setup(GraphicsSettingAsset? GCGinfo, UiRect? UIEffectRoot)
    {
        // Assigned first, so it is kept even when the settings are null.
        UIEffRoot = UIEffectRoot;
        Setup(GCGinfo);
    }

    /// <summary>The given camera shows the world from now on.</summary>
    public void Setup(GraphicsSettingAsset? GCGinfo, Camera mainCamera)
    {
        Setup(GCGinfo);
        // Written after the set-up, because init assigns _mainCamera itself and would replace the
        // given one.
        _mainCamera = mainCamera;
    }

    public void Setup(GraphicsSettingAsset? GCGinfo, Camera mainCamera, UiRect? UIEffectRoot)
    {
        UIEffRoot = UIEffectRoot;
        Setup(GCGinfo, mainCamera);
    }

    protected override void OnUnSetupedStart()
    {
        var settings = DataAsset.Create<GraphicsSettingAsset>();
        settings.MainCamDesInfo = GCamGDesInfo.Main();
        Setup(settings);
    }

    protected override void init()
    {
        var settings = _GCGinfo!;
        // Remembering the present level keeps the first step from reporting a change.
        _qualityLevelCache = RenderQuality.Level;
        (UseFixedUpdate, AllowVisualCameraParamCover) = (settings.UseFixedUpdate, settings.AllowVCamParaCover);

        var found = Camera.Main;
        _mainCamera = found != null ? found : new Node().Add<Camera>();
        _mainCamera.Background = Color.Black;
        _mainCamera.Node.Tag = Camera.MainTag;
        PutOnRig(_mainCamera, Transform);
        GraphicsCamUtility.ApplyDesDataToCameraFormDesInfo(_mainCamera, settings.MainCamDesInfo);
        if (settings.SubCamGDesInfos is { } others)
            foreach (var description in others)
            {
                var camera = new Node(description.name ?? "").Add<Camera>();
                SubCameras.Add(camera);
                // The main camera is the parent, so it must exist before this loop, and its
                // movement carries the sub cameras along.
                PutOnRig(camera, _mainCamera.Transform);
                GraphicsCamUtility.ApplyDesDataToCameraFormDesInfo(camera, description);
            }

        _kawaseBlurCommand = _mainCamera.Node.GetOrAdd<KawaseBlurCommand>();
        CPostProcessLayer = _mainCamera.Node.GetOrAdd<CPostProcessLayer>();
        CPostProcessLayer.is_main_layer = true;
        FindTopUiCamera();
        Shader.Globals.Set(ControlLight, 1);
        Shader.Globals.Set(ControlEffectLight, 1);
        Shader.Globals.SetKeyword(LightControl, false);
    }

    /// <summary>
    /// Virtual cameras may have registered while there was no main camera to move; this places it
    /// at their leader.
    /// </summary>
    protected override void OnAfterInit() => RefreshCurrentVisualCamera();

    private static void PutOnRig(Camera camera, Transform parent)
    {
        camera.Node.Layer = Layers.Number(RigLayer);
        camera.Transform.SetParent(parent, keepWorld: false);
    }

    /// <summary>Full-screen pictures shine with a bloom of their own.</summary>
    private void FindTopUiCamera()
    {
        _uiCameraTop = Scene.Find(TopUiCamera);
        // Without that node the 2D bloom fields stay null, and SwitchCBloomFor2D passes over them.
        if (_uiCameraTop == null) return;
        _cPostProcessLayer2D = _uiCameraTop.GetOrAdd<CPostProcessLayer>();
        // Off, like the bloom below, until SwitchCBloomFor2D turns both on.
        _cPostProcessLayer2D.Enabled = false;
        _uiCBloom = _uiCameraTop.GetOrAdd<CBloom>();
        (_uiCBloom.m_Threshold, _uiCBloom.m_Saturation, _uiCBloom.m_Intensity) = (1.1f, 0.1f, 1.2f);
        _uiCBloom.Enabled = false;
    }
}
