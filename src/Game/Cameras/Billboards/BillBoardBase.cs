namespace Game.Cameras.Billboards;

/// <summary>A picture that stands in the world. The manager draws all of them together.</summary>
public class BillBoardBase : Component
{
    private static readonly Vector3[] Centred = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)];
    private static readonly Vector3[] Standing = [new(-0.5f, 0, 0), new(-0.5f, 1, 0), new(0.5f, 1, 0), new(0.5f, 0, 0)];

    /// <summary>Drawn only while a corner can be seen.</summary>
    public bool UseInViewCheck = true;

    /// <summary>Faces the camera.</summary>
    public bool Forward;

    /// <summary>Turns about the vertical axis only.</summary>
    public bool LockToY;

    /// <summary>Faces the camera by turning the node; otherwise it lies flat on the picture.</summary>
    public bool UseLookAtMethod = true;

    [Stored] private Material? _material;
    [Stored] private bool _UseCenterPovit;
    private bool _isAddInManager;

    // Bottom left, top left, top right, bottom right.
    [NotStored] public Vector3[] Vertices = Standing;
    [NotStored] public Color[] Colors = [Color.White, Color.White, Color.White, Color.White];
    [NotStored] public Vector2[] TexCoords = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    /// <summary>The square of the distance to the camera.</summary>
    [NotStored] public float Depth = -1;

    /// <summary>Without one it is never drawn.</summary>
    public Material? Material
    {
        get => _material == null ? null : _material;
        set
        {
            var isFirst = _material == null;
            _material = value;
            if (_isAddInManager)
            {
                Leave();
                if (Material is not null) Join();
            }
            else if (isFirst && Running) OnEnable();
        }
    }

    /// <summary>The node is in the middle of the picture, not under it.</summary>
    public bool UseCenterPovit
    {
        get => _UseCenterPovit;
        set
        {
            _UseCenterPovit = value;
            MakeCorners();
        }
    }

    public virtual bool CheckInCamera()
    {
        foreach (var corner in Vertices)
            if (IsInView(Vector3.Transform(corner, Transform.Rotation) + Transform.Position)) return true;
        return false;
    }

    public bool IsInView(Vector3 worldPos)
    {
        if (BillBoardManager.MainCamera is not { } camera) return false;
        var distance = Vector3.Distance(Transform.Position, camera.Transform.Position);
        if (distance > camera.Far || distance < camera.Near) return false;
        var seen = camera.WorldToViewport(worldPos);
        return seen is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 };
    }

    protected override void OnCreate() => MakeCorners();

    protected override void OnEnable()
    {
        if (!UseInViewCheck && Material is not null) Join();
    }

    protected override void OnUpdate()
    {
        if (!UseInViewCheck || Material is null) return;
        var isSeen = CheckInCamera();
        if (isSeen && !_isAddInManager) Join();
        else if (!isSeen && _isAddInManager) Leave();
    }

    protected override void OnDisable()
    {
        if (_isAddInManager) Leave();
    }

    private void MakeCorners() => Vertices = [.. _UseCenterPovit ? Centred : Standing];

    private void Join()
    {
        BillBoardManager.Request(() => BillBoardManager.Instance.AddSprite(this));
        _isAddInManager = true;
    }

    private void Leave()
    {
        if (!BillBoardManager.IsInit()) return;
        BillBoardManager.Instance.RemoveSprite(this);
        _isAddInManager = false;
    }
}
