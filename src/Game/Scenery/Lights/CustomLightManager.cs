namespace Game.Scenery.Lights;

/// <summary>
/// Collects the lights of the scene and tells the shaders once a frame about the first four that shine and about one directional
/// light. While there is no directional one, each figure's own light decides.
/// </summary>
public partial class CustomLightManager
{
    public const string DefineSupportName = "CustomLightingSupport";

    private static readonly PerWorld<CustomLightManager?> _instance = new();
    private static readonly PerWorld<CustomLightSupports?> _support = new();

    /// <summary>Goes when nothing is registered any more.</summary>
    public bool AutoDispose = true;

    protected readonly List<CustomLightInfo> _listsInfos = [];
    protected readonly List<CustomRoleLight> _listsRoleInfos = [];
    protected CustomLightInfo? _directionalLightInfo;
    private bool _isDisposed;

    /// <summary>Once, when the manager goes.</summary>
    public event Action? OnDispose;

    public static bool isExist => _instance.Value is not null;

    /// <summary>Made when first asked for.</summary>
    public static CustomLightManager Instance
    {
        get
        {
            var manager = _instance.Value ??= new();
            manager.CheckSupport();
            return manager;
        }
    }

    /// <summary>The one in force. The camera rig turns it if it wants so.</summary>
    public virtual CustomLightInfo? CustomDirectionLight => _directionalLightInfo == null ? null : _directionalLightInfo;
    public virtual CustomLightInfo? CustomDialogueDirectionLight => null;

    private bool IsEmpty => _listsInfos.Count == 0 && _listsRoleInfos.Count == 0;

    /// <summary>The latest directional light is in force.</summary>
    public virtual void AddLight(CustomLightInfo info)
    {
        if (!_listsInfos.Contains(info))
        {
            _listsInfos.Add(info);
            if (info.lightType == LightKind.Directional)
            {
                if (_directionalLightInfo == null) LetFiguresDecide(false);
                _directionalLightInfo = info;
            }
        }
        CheckSupport();
    }

    public void RemoveLight(CustomLightInfo info)
    {
        _listsInfos.Remove(info);
        if (!ReferenceEquals(_directionalLightInfo, info)) return;
        _directionalLightInfo = _listsInfos.FindLast(static other => other.lightType == LightKind.Directional);
        if (_directionalLightInfo == null) LetFiguresDecide(true);
    }

    public virtual void AddRoleLight(CustomRoleLight role)
    {
        if (_listsRoleInfos.Contains(role)) return;
        _listsRoleInfos.Add(role);
        role.SetControlDir(_directionalLightInfo == null);
        CheckSupport();
    }

    public void RemoveRoleLight(CustomRoleLight role) => _listsRoleInfos.Remove(role);

    /// <summary>Tells the shaders how things stand.</summary>
    public virtual void Update()
    {
        if (_listsInfos.Count > 0)
        {
            calculateLightsPrams();
            updateLightsPrams();
        }
        else if (_listsRoleInfos.Count > 0)
        {
            _directionalLightInfo = null;
            resetLightsPrams();
            calculateLightsPrams();
            updateLightsPrams();
        }
        else if (AutoDispose) Dispose();
        else
        {
            _directionalLightInfo = null;
            resetLightsPrams();
        }
    }

    public virtual void Dispose()
    {
        resetLightsPrams();
        if (_support.Value != null) _support.Value.Node.Dispose();
        _support.Value = null;
        _directionalLightInfo = null;
        _listsInfos.Clear();
        _listsRoleInfos.Clear();
        _tempLightInfos.Clear();
        OnDispose?.Invoke();
        OnDispose = null;
        if (ReferenceEquals(_instance.Value, this)) _instance.Value = null;
        _isDisposed = true;
    }

    private void LetFiguresDecide(bool on)
    {
        foreach (var role in _listsRoleInfos) role.SetControlDir(on);
    }

    /// <summary>A node that outlives the scenes drives the manager while there is something to light.</summary>
    private void CheckSupport()
    {
        if (_isDisposed || IsEmpty || _support.Value != null) return;
        _support.Value = Scene.First<CustomLightSupports>();
        if (_support.Value != null) return;
        var node = new Node(DefineSupportName) { Persistent = true };
        CustomLightSupports.Main = node;
        _support.Value = node.Add<CustomLightSupports>();
    }
}
