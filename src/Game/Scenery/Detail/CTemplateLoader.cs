namespace Game.Scenery.Detail;

/// <summary>Loads models for agents, wherever they come from.</summary>
public sealed class CTemplateLoader : Component
{
    private static readonly PerWorld<CTemplateLoader?> s_Instance = new();

    private ILoadAction? m_LoadAction = new CResourceLoadAction();

    /// <summary>Made when first asked for; outlives the scenes.</summary>
    public static CTemplateLoader instance
    {
        get
        {
            ref var loader = ref s_Instance.Value;
            if (loader == null) loader = new Node(nameof(CTemplateLoader)) { Persistent = true }.Add<CTemplateLoader>();
            return loader;
        }
    }

    /// <summary>What the last one has not answered yet is dropped.</summary>
    public void RegisterLoadAction(ILoadAction? action) => m_LoadAction = action;

    public void RequestTemplate(string asset_path, ObjectLoaded callback) => m_LoadAction?.LoadObject(asset_path, callback);

    protected override void OnUpdate() => m_LoadAction?.Update();
}
