namespace Game.Cameras;

/// <summary>
/// A place to see the world from. The camera on its node never draws: it lends its lens to the main camera while this one leads.
/// </summary>
public class VisualCamera : Component
{
    // Whether the main camera takes the value from here or from the settings.
    public bool OverrideClearFlags;
    public bool OverrideBackground;
    public bool OverrideOrthographic;
    public bool OverrideFieldOfView = true;
    public bool OverrideNearPlane = true;
    public bool OverrideFarPlane = true;
    public bool OverrideRenderingPath;
    public bool OverrideOcclusionCulling;

    /// <summary>The stages on this node move it.</summary>
    public bool IsAddExtension;

    public Action<float>? OnInterpolationChanged;
    public Action<float>? OnLevelChanged;
    public Action<bool>? OnSoloChanged;

    [Stored] private float _interpolation;
    [Stored] private float _level;
    [Stored] private bool _solo;
    [Stored] private bool _ignoreInterpolationOnce = true;
    private Camera? _currentCam;
    private VisualCameraExtension? _extension;

    /// <summary>The camera on the same node.</summary>
    public Camera? CrrentCamera
    {
        get
        {
            if (_currentCam == null) _currentCam = Node.Get<Camera>();
            return _currentCam;
        }
    }

    /// <summary>The share of the way that the main camera goes in each step; 0 cuts.</summary>
    public float Interpolation
    {
        get => _interpolation;
        set
        {
            value = Math.Max(0, value);
            if (_interpolation == value) return;
            _interpolation = value;
            OnInterpolationChanged?.Invoke(value);
        }
    }

    /// <summary>The highest leads.</summary>
    public float Level
    {
        get => _level;
        set
        {
            if (_level == value) return;
            _level = value;
            if (GraphicsManager.IsInit()) GraphicsManager.Instance.RefreshCurrentVisualCamera();
            OnLevelChanged?.Invoke(value);
        }
    }

    /// <summary>Goes before all that are not solo.</summary>
    public bool Solo
    {
        get => _solo;
        set
        {
            if (_solo == value) return;
            _solo = value;
            if (GraphicsManager.IsInit()) GraphicsManager.Instance.RefreshCurrentVisualCamera();
            OnSoloChanged?.Invoke(value);
        }
    }

    /// <summary>True eases the place and cuts the lens, false the other way round.</summary>
    public bool IgnoreInterpolationOnce
    {
        get => _ignoreInterpolationOnce;
        set => _ignoreInterpolationOnce = value;
    }

    public VisualCameraExtension? extension
    {
        get
        {
            if (_extension == null) _extension = Node.Get<VisualCameraExtension>();
            return _extension;
        }
    }

    public void UpdateExtension(float deltaTime)
    {
        if (IsAddExtension && extension is { Enabled: true } stages) stages.UpdateExtension(deltaTime);
    }

    protected override void OnCreate()
    {
        if (Node.Tag != Camera.MainTag) return;
        Log.Error("*** VisualCamera不能定义Tag为MainCamera!");
        DestroyNow();
    }

    protected override void OnEnable()
    {
        if (CrrentCamera is not null) GraphicsManager.Request(Register);
    }

    protected override void OnDisable()
    {
        if (GraphicsManager.IsInit()) GraphicsManager.Instance.UnregisterVisualCamera(this);
    }

    /// <summary>It may have gone before the manager was ready.</summary>
    private void Register()
    {
        if (this == null || !Running || CrrentCamera is not { } lens) return;
        GraphicsManager.Instance.RegisterVisualCamera(this);
        lens.Enabled = false;
    }
}
