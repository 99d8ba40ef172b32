namespace Game.Cameras;

/// <summary>
/// Owns the one camera that shows the world and all that rides on it. The camera stands where the virtual camera of the highest
/// level stands.
/// </summary>
[RunOrder(RunOrder.CameraPlacement)]
public sealed partial class GraphicsManager : ManagerBase
{
    public const string _NameDefine = "GraphicsManager";

    private static GraphicsManager? _instance;

    /// <summary>Step with the fixed steps instead of the frames.</summary>
    public bool UseFixedUpdate;

    public Action<int>? OnQualityLevelChanged;
    public Action<Camera, GCamGDesInfo>? OnMainCameraInited;
    public Action<Camera, GCamGDesInfo>? OnSubCameraInited;

    private readonly WeatherControlSys _weatherControlSys = new();
    private GraphicsSettingAsset? _GCGinfo;
    private Camera? _mainCamera;
    private KawaseBlurCommand? _kawaseBlurCommand;
    private int _qualityLevelCache;
    private float _deltaTime;

    /// <summary>Null until somebody has created it.</summary>
    public static GraphicsManager Instance => _instance == null ? null! : _instance;

    /// <summary>Null before the set-up.</summary>
    public Camera MainCamera => _mainCamera == null ? null! : _mainCamera;
    public WeatherControlSys CurWeatherSys => _weatherControlSys;
    public GCamGDesInfo mainCameraDesInfo => _GCGinfo == null ? default : _GCGinfo.MainCamDesInfo;
    public CPostProcessLayer? CPostProcessLayer { get; private set; }

    /// <summary>Shakes and fades.</summary>
    public GMEffect Effect => GMEffect.GetInstance(this);

    /// <summary>Fades are shown below it. Without it there are none.</summary>
    public UiRect? UIEffRoot { get; set; }

    public static bool IsInit() => VerifyIsInit(ref _instance);

    public static GraphicsManager CreateInstance(Transform? parent) => CreateInstance(ref _instance, _NameDefine, parent);

    public static GraphicsManager? CreateInstanceOnNode(Node? target) => CreateInstanceOnNode(ref _instance, target);

    /// <summary>Creates the manager if there is none. The action runs now, or once it is ready.</summary>
    public static void Request(Action action)
    {
        CreateInstance(null);
        Request(ref _instance, action);
    }

    /// <summary>The next image is blurred and offered to shaders as "_ScreenTex"; then the callback runs.</summary>
    public void CaptureFrameAndBlur(Action? action)
    {
        if (_kawaseBlurCommand == null) return;
        _kawaseBlurCommand.Enabled = true;
        _kawaseBlurCommand.CaptureFrameAndBlur(action);
    }

    public void ReleaseRenderTexture()
    {
        if (_kawaseBlurCommand == null) return;
        _kawaseBlurCommand.Enabled = false;
        _kawaseBlurCommand.ReleaseRenderTexture();
    }

    protected override void OnCreate()
    {
        VerifyUniqueOnInit(ref _instance, this, () => Node.Name = _NameDefine);
        ImpulseSource.Generated += AnswerImpulse;
    }

    protected override void OnUpdate()
    {
        if (!_isInit || UseFixedUpdate) return;
        _deltaTime = Clock.Delta;
        process();
    }

    protected override void OnFixedStep()
    {
        if (!_isInit || !UseFixedUpdate) return;
        _deltaTime = Clock.FixedStep;
        process();
    }

    protected override void OnLateUpdate()
    {
        if (_isInit) _updateMainCameraPos();
    }

    protected override void OnDestroy()
    {
        ImpulseSource.Generated -= AnswerImpulse;
        (OnMainCameraInited, OnSubCameraInited) = (null, null);
        _weatherControlSys.ClearAll();
        VerifyUniqueOnDispose(ref _instance, this);
    }

    private void AnswerImpulse(ImpulseSource source)
    {
        if (ReferenceEquals(_instance, this)) Effect.CameraShake(source.Seconds, source.Strength, source.Vibrato);
    }
}
