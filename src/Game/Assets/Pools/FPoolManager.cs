namespace Game.Assets.Pools;

/// <summary>
/// Named pools of instances: effects, tips, markers. A parked instance sleeps far from the scene under its template's
/// path; what the pools did not hand out themselves they destroy instead of parking it.
/// </summary>
public sealed partial class FPoolManager : ComponentSingleton<FPoolManager>
{
    public const string DEFAULTPOOL = "Default";

    private const string NoPool = "没有对应的缓冲池";
    private const string NoAsset = "加载该路径资源失败 path =";
    private static readonly Vector3 FarAway = new(0, 9999, 0);

    private readonly Dictionary<string, Node> Pools = [];
    private readonly Dictionary<string, Dictionary<string, List<TemplateAutoDestroy>>> Nodes = [];
    private readonly Dictionary<Transform, TemplateAutoDestroy> UsedDic = [];
    private readonly HashSet<string> gonePools = [];

    /// <summary>While false nothing is spawned by loading and nothing is taken back.</summary>
    [NotStored] public bool isActive = true;

    public override void Init()
    {
        base.Init();
        CleanAllPool();
        CreatePool(DEFAULTPOOL);
    }

    public override void Dispose()
    {
        base.Dispose();
        CleanAllPool();
    }

    public void CreatePool(string poolName)
    {
        if (Nodes.ContainsKey(poolName)) return;
        var root = new Node(poolName, Transform) { Active = false };
        root.Transform.LocalPosition = FarAway;
        Pools[poolName] = root;
        Nodes[poolName] = [];
    }

    /// <summary>Destroys what is parked; the pool stays.</summary>
    public void CleanPool(string poolName)
    {
        if (!Nodes.ContainsKey(poolName)) return;
        if (Pools[poolName] != null)
        {
            var root = Pools[poolName].Transform;
            for (var i = 0; i < root.ChildCount; i++)
            {
                UsedDic.Remove(root.Child(i));
                root.Child(i).Node.Destroy();
            }
        }
        Nodes[poolName] = [];
    }

    public void CleanAllPool()
    {
        foreach (var name in Nodes.Keys.ToArray()) CleanPool(name);
    }

    public void DestroyPool(string poolName)
    {
        gonePools.Add(poolName);
        if (!Pools.Remove(poolName, out var root)) return;
        Nodes.Remove(poolName);
        if (root != null) root.Destroy();
    }

    /// <summary>Destroys every instance, parked or in use; the pools stay.</summary>
    public void DestoryAll()
    {
        CleanAllPool();
        foreach (var keeper in UsedDic.Values)
            if (keeper != null) keeper.Node.Destroy();
        UsedDic.Clear();
    }

    public void DestoryObjectFromPool(string path, string poolName = DEFAULTPOOL)
    {
        if (!isActive || !hasPool(poolName) || string.IsNullOrEmpty(path) || !Nodes[poolName].Remove(path, out var idle)) return;
        foreach (var keeper in idle)
            if (keeper != null) keeper.Node.Destroy();
    }

    /// <summary>An instance that is not parked is only taken out of its parent.</summary>
    public void DestoryObjectFromPool(TemplateAutoDestroy? keeper, string poolName = DEFAULTPOOL)
    {
        if (!isActive || !hasPool(poolName) || keeper == null) return;
        keeper.Transform.SetParent(null, keepWorld: true);
        if (Nodes[poolName].TryGetValue(keeper.mAssetPathInit, out var idle) && idle.Remove(keeper)) keeper.Node.Destroy();
    }

    public void DestroyObjExcept(List<string> paths, string poolName = DEFAULTPOOL)
    {
        if (!Known(poolName)) return;
        foreach (var path in Nodes[poolName].Keys.Except(paths).ToArray()) DestoryObjectFromPool(path, poolName);
    }

    public int GetObjectCountFromPoolExcept(List<string> paths, string poolName = DEFAULTPOOL) =>
        Known(poolName) ? Nodes[poolName].Where(idle => !paths.Contains(idle.Key)).Sum(static idle => idle.Value.Count) : 0;

    /// <summary>Destroys what is parked, and takes nothing back that is in use now.</summary>
    internal void ForgetAll()
    {
        CleanAllPool();
        UsedDic.Clear();
    }

    /// <summary>From then on the instance is a stranger.</summary>
    public void RemoveUseDic(Transform trans) => UsedDic.Remove(trans);

    /// <summary>Makes the default pool when it is missing; no other.</summary>
    internal bool hasPool(string poolName)
    {
        if (poolName == DEFAULTPOOL) CreatePool(DEFAULTPOOL);
        return Known(poolName);
    }

    private bool Known(string poolName)
    {
        if (Nodes.ContainsKey(poolName)) return true;
        Log.Error(NoPool);
        return false;
    }
}
