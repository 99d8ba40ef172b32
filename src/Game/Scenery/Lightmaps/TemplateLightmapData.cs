/*
 * Keeps a renderer's light map index and scale offset as stored values. SaveLightmap copies them
 * from the renderer, or takes them from the caller, and LoadLightmap writes them back, by default
 * whenever the component is enabled.
 */
namespace Game.Scenery.Lightmaps;

/// <summary>Beside a renderer: its place in the scene's light maps, which templates lose otherwise.</summary>
public class TemplateLightmapData : Component
{
    /// <summary>
    /// When false, somebody has to call LoadLightmap.
    /// </summary>
    public bool AutoLoadOnEnable = true;

    [Stored] protected Vector4 _lightmapScaleOffset;
    [Stored] protected int _lightmapIndex;
    private Renderer? m_renderer;

    public Vector4 lightmapScaleOffset => _lightmapScaleOffset;
    public int lightmapIndex => _lightmapIndex;

    protected Renderer? _renderer
    {
        get
        {
            // Looked up on first use, and again as long as none is found.
            if (m_renderer == null) m_renderer = Node.Get<Renderer>();
            return m_renderer;
        }
    }

    public virtual void SaveLightmap()
    {
        if (_renderer is { } renderer) SaveLightmap(renderer.LightmapIndex, renderer.LightmapScaleOffset);
    }

    public virtual void SaveLightmap(int index, Vector4 scaleOffset) => (_lightmapIndex, _lightmapScaleOffset) = (index, scaleOffset);

    public virtual void LoadLightmap()
    {
        // Without a renderer nothing happens, and the stored values stay.
        if (_renderer is { } renderer) (renderer.LightmapIndex, renderer.LightmapScaleOffset) = (_lightmapIndex, _lightmapScaleOffset);
    }

    protected override void OnEnable()
    {
        if (AutoLoadOnEnable) LoadLightmap();
    }
}
