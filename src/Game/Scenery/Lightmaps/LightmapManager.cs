namespace Game.Scenery.Lightmaps;

/// <summary>Light maps that parts of the scene bring along. Equal ones share a place in the scene's list, and no place ever moves.</summary>
public sealed class LightmapManager : ManagerBase
{
    public const string _NameDefine = "LightmapManager";

    private static LightmapManager? _instance;

    // A free place is null and has no users.
    private readonly List<LightmapEntry?> m_lightmapDatas = [];
    private readonly List<int> m_LightmapDataCounts = [];

    /// <summary>Null until somebody has asked for it.</summary>
    public static LightmapManager Instance => _instance == null ? null! : _instance;

    public static bool IsInit() => VerifyIsInit(ref _instance);

    public static void Request(Action action)
    {
        CreateInstance(null);
        Request(ref _instance, action);
    }

    public static LightmapManager CreateInstance(Transform? parent)
    {
        var manager = CreateInstance(ref _instance, _NameDefine, parent);
        manager._isSetuped = true;
        return manager;
    }

    public static LightmapManager? CreateInstanceOnNode(Node? target)
    {
        var manager = CreateInstanceOnNode(ref _instance, target);
        if (manager is not null) manager._isSetuped = true;
        return manager;
    }

    /// <summary>The place of the maps, with one more user; -1 for none at all.</summary>
    public int GetLightMapIndex(Texture? lightmapColor, Texture? lightmapDir, Texture? shadowMask)
    {
        if (lightmapColor is null && lightmapDir is null && shadowMask is null) return -1;
        var index = Find(lightmapColor, lightmapDir, shadowMask);
        if (index < 0)
        {
            index = m_lightmapDatas.IndexOf(null);
            if (index < 0)
            {
                index = m_lightmapDatas.Count;
                m_lightmapDatas.Add(null);
                m_LightmapDataCounts.Add(0);
            }
            m_lightmapDatas[index] = new(lightmapColor, lightmapDir, shadowMask);
            _UpdateLightmapSettings(m_lightmapDatas[index]);
        }
        m_LightmapDataCounts[index]++;
        return index;
    }

    /// <summary>Gives one use back. The place is free after the last one.</summary>
    public void DisposeLightmapData(Texture? lightmapColor, Texture? lightmapDir, Texture? shadowMask)
    {
        var index = Find(lightmapColor, lightmapDir, shadowMask);
        if (index < 0 || --m_LightmapDataCounts[index] > 0) return;
        m_lightmapDatas[index] = null;
        if (FindFiller(index) is { } filler) _UpdateLightmapSettings(filler);
        else ResetLightmaps();
    }

    public void ResetLightmaps()
    {
        m_lightmapDatas.Clear();
        m_LightmapDataCounts.Clear();
        SceneLook.Lightmaps = [];
    }

    /// <summary>Free places show the given maps.</summary>
    public void _UpdateLightmapSettings(LightmapEntry? defaultL) =>
        SceneLook.Lightmaps = [.. m_lightmapDatas.Select(entry => entry ?? defaultL ?? new(null))];

    protected override void OnCreate() => VerifyUniqueOnInit(ref _instance, this, () => Node.Name = _NameDefine);

    protected override void OnDestroy() => VerifyUniqueOnDispose(ref _instance, this);

    private int Find(Texture? color, Texture? direction, Texture? shadowMask) => m_lightmapDatas.FindIndex(entry => entry is not null
        && ReferenceEquals(entry.Color, color) && ReferenceEquals(entry.Direction, direction) && ReferenceEquals(entry.ShadowMask, shadowMask));

    /// <summary>The last maps in use before the free place, else the first behind it.</summary>
    private LightmapEntry? FindFiller(int free)
    {
        for (var i = free - 1; i >= 0; i--)
            if (m_lightmapDatas[i] is { } before) return before;
        for (var i = free + 1; i < m_lightmapDatas.Count; i++)
            if (m_lightmapDatas[i] is { } behind) return behind;
        return null;
    }
}
