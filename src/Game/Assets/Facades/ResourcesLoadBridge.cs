namespace Game.Assets.Facades;

/// <summary>
/// Loads what the program carries itself, unless a hook takes the request. Callbacks also receive the caller's parameters;
/// a first parameter of true makes the load asynchronous.
/// </summary>
public static class ResourcesLoadBridge
{
    public const string lahGoLabelDefine = "LoadAsyncHandler";

    public static Action<string, Type, Action<EngineObject?, object?[]?>?, object?[]?>? LoadMethodHook;
    public static Action<string, Type, Action<EngineObject[]?, object?[]?>?, object?[]?>? LoadAllMethodHook;
    public static Action<string, Action<Node?, object?[]?>?, object?[]?>? LoadTemplateHook;
    public static Action<Node?, object?[]?>? UnLoadTemplateHook;
    public static Action<string, Action<Sprite?, object?[]?>?, object?[]?>? LoadSpriteHook;
    public static Action<string, Action<Texture?, object?[]?>?, object?[]?>? LoadTextrueHook;

    private static Node? m_loadAsyncHandlerGo;
    private static LoadAsyncHandler? m_loadAsyncHandler;

    public static Action<string, Type, Action<EngineObject?, object?[]?>?, object?[]?>? CustomLoad
    {
        get => LoadMethodHook;
        set => LoadMethodHook = value;
    }

    public static Action<string, Type, Action<EngineObject[]?, object?[]?>?, object?[]?>? CustomLoadAll
    {
        get => LoadAllMethodHook;
        set => LoadAllMethodHook = value;
    }

    public static LoadAsyncHandler LoadAsyncHandler
    {
        get
        {
            if (m_loadAsyncHandler != null) return m_loadAsyncHandler;
            if (m_loadAsyncHandlerGo == null) m_loadAsyncHandlerGo = Scene.FindTagged(lahGoLabelDefine);
            if (m_loadAsyncHandlerGo == null) m_loadAsyncHandlerGo = new Node(lahGoLabelDefine) { Tag = lahGoLabelDefine };
            return m_loadAsyncHandler = m_loadAsyncHandlerGo.GetOrAdd<LoadAsyncHandler>();
        }
    }

    /// <summary>A sprite's path may name it behind "@"; otherwise the first one at the path is meant.</summary>
    public static void Load(string path, Type objectType, Action<EngineObject?, object?[]?>? finishCallback, params object?[]? param)
    {
        if (objectType == typeof(Sprite)) LoadOneSprite(path, finishCallback!, param);
        else if (LoadMethodHook is { } hook) hook(path, objectType, finishCallback, param);
        else if (param is [true, ..]) LoadAsyncHandler.LoadAsync(path, objectType, finishCallback, []);
        else finishCallback?.Invoke(BuiltIn.Load(path, objectType), null);
    }

    public static void Load<T>(string path, Action<T?, object?[]?>? finishCallback, params object?[]? param) where T : EngineObject =>
        Load(path, typeof(T), (asset, given) => finishCallback?.Invoke((T?)asset, given), param);

    public static void LoadAll(string path, Type objectType, Action<EngineObject[]?, object?[]?>? finishCallback, params object?[]? param)
    {
        if (LoadAllMethodHook is { } hook)
        {
            hook(path, objectType, finishCallback, param);
            return;
        }
        var all = BuiltIn.LoadAll(path, objectType);
        finishCallback?.Invoke(all.Length > 0 ? all : null, param);
    }

    public static void LoadAll<T>(string path, Action<T?[]?, object?[]?>? finishCallback, params object?[]? param) where T : EngineObject =>
        LoadAll(path, typeof(T), (all, given) => finishCallback?.Invoke(all is { Length: > 0 } ? Array.ConvertAll(all, static a => a as T) : null, given), param);

    /// <summary>Gives an instance that is called like its template.</summary>
    public static void LoadTemplate(string path, Action<Node?, object?[]?>? finishCallback, params object?[]? param)
    {
        if (LoadTemplateHook is { } hook)
        {
            hook(path, finishCallback, param);
            return;
        }
        Load<Node>(path, (template, given) =>
        {
            var instance = template != null ? template.Clone() : null;
            if (instance != null) instance.Name = template!.Name;
            finishCallback?.Invoke(instance, given);
        }, param);
    }

    public static void LoadTemplateAsset(string path, Action<Node?, object?[]?>? finishCallback, params object?[]? param) => Load(path, finishCallback, param);

    public static void UnLoadTemplate(Node? node, params object?[]? param)
    {
        if (UnLoadTemplateHook is { } hook) hook(node, param);
        else if (node != null) node.Destroy();
    }

    public static void LoadSprite(string path, Action<Sprite?, object?[]?>? finishCallback, params object?[]? param)
    {
        if (LoadSpriteHook is { } hook) hook(path, finishCallback, param);
        else Load(path, finishCallback, param);
    }

    public static void LoadTextrue(string path, Action<Texture?, object?[]?>? finishCallback, params object?[]? param)
    {
        if (LoadTextrueHook is { } hook) hook(path, finishCallback, param);
        else Load(path, finishCallback, param);
    }

    public static void LoadScriptableObject(string path, Action<DataAsset?, object?[]?>? finishCallback, params object?[]? param) =>
        Load(path, finishCallback, param);

    private static void LoadOneSprite(string path, Action<EngineObject?, object?[]?> finishCallback, object?[]? param)
    {
        var parts = path.Split('@');
        LoadAll(parts[0], typeof(Sprite), (all, given) =>
        {
            if (all is not { Length: > 0 }) finishCallback(null, given);
            else if (parts.Length == 1) finishCallback(all[0], given);
            else if (Array.Find(all, sprite => sprite.Name == parts[1]) is { } named) finishCallback(named, given);
        }, param);
    }
}
