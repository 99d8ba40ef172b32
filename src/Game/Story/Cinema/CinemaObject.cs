namespace Game.Story.Cinema;

/// <summary>A place in a cut-scene at which something is shown: it loads it, leads it and lets it go.</summary>
public class CinemaObject : Component
{
    public float Scale = 1;

    public int m_sid;
    public bool m_UnloadAssetOnClipDisable = true;
    public string m_loadAssetPath = "";
    private protected Node? m_loaded;
    private float m_scale_cache;
    private int load;

    public int SID => m_sid;
    public bool UnloadAssetOnClipDisable => m_UnloadAssetOnClipDisable;
    public string LoadAssetPath => m_loadAssetPath;

    /// <summary>The load is over, whether it brought something or not.</summary>
    public bool IsLoaded { get; private protected set; }
    public bool IsInit { get; private set; }
    public CinemaClip? Clip { get; private set; }
    public virtual Node? LoadedObject => m_loaded == null ? null : m_loaded;

    /// <summary>A scene need not wait any longer for it.</summary>
    internal virtual bool IsReady => IsLoaded;

    public virtual void Init(CinemaClip masterClip)
    {
        Clip = masterClip;
        IsInit = true;
    }

    public virtual void LoadAsset()
    {
        if (string.IsNullOrEmpty(m_loadAssetPath))
        {
            GameConsole.Warning("* CinemaObject.load Asset Warning :: m_loadAssetPath = null.", this);
            IsLoaded = true;
            return;
        }
        var mine = ++load;
        ResourcesLoadBridge.LoadTemplate(m_loadAssetPath, (instance, _) =>
        {
            // let go in the meantime, or asked for again
            if (this == null || mine != load)
            {
                if (instance != null) ResourcesLoadBridge.UnLoadTemplate(instance);
                return;
            }
            if (instance == null) GameConsole.Warning("* CinemaObject.load Asset Error :: m_loadAssetPath = " + m_loadAssetPath, this);
            else Take(instance);
            IsLoaded = true;
        });
    }

    public virtual void UnloadAsset()
    {
        load++;
        if (m_loaded != null) ResourcesLoadBridge.UnLoadTemplate(m_loaded);
        m_loaded = null;
        IsLoaded = false;
    }

    public virtual void onLoadAssetDone() { }

    public static void updateAnimationSpeed(ClipPlayer animation, float speed)
    {
        foreach (var state in animation.States) state.Speed = speed;
    }

    protected override void OnUpdate()
    {
        if (m_loaded == null) return;
        var shown = m_loaded.Transform;
        if (Scale != m_scale_cache) shown.LocalScale = new(m_scale_cache = Scale);
        shown.Rotation = Transform.Rotation;
        shown.Position = Transform.Position;
    }

    protected override void OnDestroy() => (m_loaded, Clip) = (null, null);

    /// <summary>Nothing that an earlier one was told counts for it.</summary>
    private protected void Lead(Node instance)
    {
        (m_loaded, m_scale_cache) = (instance, 0);
        onLoadAssetDone();
    }

    private void Take(Node instance)
    {
        instance.Transform.SetParent(Transform, keepWorld: false);
        instance.Transform.LocalScale = new(Scale);
        Lead(instance);
    }
}
