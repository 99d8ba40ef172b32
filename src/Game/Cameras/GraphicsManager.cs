namespace Game.Cameras;

/// <summary>Owns the cameras that show the world.</summary>
public sealed partial class GraphicsManager : ManagerBase
{
    private const string _NameDefine = "GraphicsManager";

    private static GraphicsManager? _instance;

    private Camera? _mainCamera;
    private bool _stopRender;
    private int initCullingMask;

    /// <summary>Null until somebody has created it.</summary>
    public static GraphicsManager Instance => _instance!;

    public Camera MainCamera => _mainCamera != null ? _mainCamera : (_mainCamera = Camera.Main)!;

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

    public static GraphicsManager CreateInstance(Transform? parent)
    {
        var manager = CreateInstance(ref _instance, _NameDefine, parent);
        manager._isSetuped = true;
        return manager;
    }

    public static bool IsInit() => VerifyIsInit(ref _instance);

    public static void Request(Action action) => Request(ref _instance, action);

    public void RefreshCurrentVisualCamera() { }

    public void SetCullingMaskNothing(bool isNothing)
    {
        var camera = MainCamera;
        if (camera == null) return;
        if (camera.CullingMask != 0 && camera.CullingMask != initCullingMask) initCullingMask = camera.CullingMask;
        camera.CullingMask = isNothing ? 0 : initCullingMask;
        if (!isNothing) initCullingMask = 0;
    }

    protected override void OnCreate() => VerifyUniqueOnInit(ref _instance, this);

    protected override void OnDestroy() => VerifyUniqueOnDispose(ref _instance, this);
}
