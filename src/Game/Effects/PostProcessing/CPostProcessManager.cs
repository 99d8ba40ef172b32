namespace Game.Effects.PostProcessing;

/// <summary>Knows all enabled effects, chooses those that a layer draws, and hands the image from one to the next.</summary>
public sealed partial class CPostProcessManager
{
    private static readonly PerWorld<CPostProcessManager?> s_Instance = new();

    private readonly HashSet<int> m_dicNeedCameraDepth = [];
    private readonly Dictionary<string, CPostProcessLayer.Quality> m_SpecificList = [];
    private DepthTextureMode m_eDepthTextureMode;
    private EMode m_post_mode = EMode.eAll;
    private int m_onlyBloom;

    /// <summary>Which kinds of effects are drawn at all.</summary>
    [Flags]
    public enum EMode
    {
        eNone = 0,
        eBloom = 1,
        eOther = 2,
        eAll = 3,
    }

    public static CPostProcessManager instance => s_Instance.Value ??= new();

    public bool need_sort_pp_list { get; set; }

    /// <summary>All enabled effects.</summary>
    public List<APostProcessing> post_processings { get; } = [];

    /// <summary>Those of the present image, in the order of drawing.</summary>
    public List<APostProcessing> post_processings_fact { get; } = [];
    public Mesh? full_screen_quad { get; private set; }
    public bool is_need_camera_depth => m_dicNeedCameraDepth.Count > 0;
    public CPostProcessLayer? CPostProcessLayerCurrent { get; set; }

    public void Initialize()
    {
        if (full_screen_quad != null) return;
        full_screen_quad = new("Fullscreen Quad") { Positions = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)] };
        full_screen_quad.SetIndices([0, 1, 2, 3], 0, Topology.Quads);
    }

    public void AddPostProcessing(APostProcessing pp)
    {
        need_sort_pp_list = true;
        post_processings.Add(pp);
    }

    public void RemovePostProcessing(APostProcessing pp) => post_processings.Remove(pp);

    /// <summary>The latest request decides how.</summary>
    public void AddNeedCameraDepth(int instance_id, DepthTextureMode eDepthTextureMode)
    {
        m_eDepthTextureMode = eDepthTextureMode;
        m_dicNeedCameraDepth.Add(instance_id);
    }

    public void RemoveNeedCameraDepth(int instance_id) => m_dicNeedCameraDepth.Remove(instance_id);

    /// <summary>Makes it the current layer, unless the main one is there: then it is switched off again.</summary>
    public void RegisterPostProcessLayer(CPostProcessLayer layer)
    {
        var current = CPostProcessLayerCurrent;
        if (current != null && !ReferenceEquals(current, layer))
        {
            if (current.is_main_layer)
            {
                layer.Enabled = false;
                return;
            }
            current.Enabled = false;
        }
        CPostProcessLayerCurrent = layer;
        layer.Enabled = true;
        for (var i = 0; i < layer.m_SpecificName.Length; i++) m_SpecificList.TryAdd(layer.m_SpecificName[i], layer.m_SpecificQuality[i]);
    }

    public void UnRegisterPostProcessLayer(CPostProcessLayer layer)
    {
        if (ReferenceEquals(CPostProcessLayerCurrent, layer)) CPostProcessLayerCurrent = null;
    }

    public void SetPostModeEnable(EMode mode, bool isEnable) => m_post_mode = isEnable ? m_post_mode | mode : m_post_mode & ~mode;

    public EMode GetPostMode() => m_post_mode;

    /// <summary>Counted: as many calls with false as with true bring the other effects back.</summary>
    public void SetOnlyBloom(bool value) => m_onlyBloom = Math.Max(m_onlyBloom + (value ? 1 : -1), 0);

    public bool GetOnlybloom() => m_onlyBloom > 0;

    public void Clear()
    {
        post_processings.Clear();
        post_processings_fact.Clear();
        m_dicNeedCameraDepth.Clear();
    }

    public void Destroy()
    {
        Clear();
        m_rtTempDestination = null;
        if (full_screen_quad != null) full_screen_quad.Destroy();
        full_screen_quad = null;
        s_Instance.Value = null;
    }
}
