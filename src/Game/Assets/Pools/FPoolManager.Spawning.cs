namespace Game.Assets.Pools;

public sealed partial class FPoolManager
{
    /// <summary>The latest parked instance, at once, or a new one as soon as it is loaded.</summary>
    public void LoadObjectFromPool(string path, Transform? parent, SpawnTemplatePathCallBack? callback, string poolName = DEFAULTPOOL, bool isSetLayer = false)
    {
        if (!isActive || !hasPool(poolName)) return;
        var keeper = TakeIdle(poolName, path, newest: true);
        if (keeper == null)
        {
            LoadNew(path, parent, callback, isSetLayer);
            return;
        }
        Place(keeper, parent, isSetLayer);
        keeper.Node.Active = true;
        callback?.Invoke(path, keeper.Transform);
    }

    public void LoadObjectFromPool(string path, Node? parent, SpawnTemplatePathCallBack? callback, string poolName = DEFAULTPOOL, bool isSetLayer = false) =>
        LoadObjectFromPool(path, parent != null ? parent.Transform : null, callback, poolName, isSetLayer);

    public void LoadObjectFromPool(string path, Component? parent, SpawnTemplatePathCallBack? callback, string poolName = DEFAULTPOOL, bool isSetLayer = false) =>
        LoadObjectFromPool(path, parent != null ? parent.Transform : null, callback, poolName, isSetLayer);

    /// <summary>The instance parked longest ago, or null. It still stands in the pool: the caller moves it.</summary>
    public Node? GetObjectFromPool(string key, string poolName = DEFAULTPOOL)
    {
        if (!hasPool(poolName)) return null;
        var keeper = TakeIdle(poolName, key, newest: false);
        if (keeper == null) return null;
        UsedDic[keeper.Transform] = keeper;
        keeper.Node.Active = true;
        return keeper.Node;
    }

    /// <summary>A copy of the latest parked instance, which is loaded first when there is none. The copy belongs to the caller.</summary>
    public void InstantiateObjectFromPool(string path, CallBack<object>? handle, string poolName = DEFAULTPOOL)
    {
        if (!isActive || !Known(poolName)) return;
        if (LatestIdle(poolName, path) is { } template)
        {
            CopyOut(template, handle);
            return;
        }
        ResourceManager.Instance.LoadTemplateInstance(path, instance =>
        {
            if (instance == null)
            {
                Log.Error(NoAsset, path);
                return;
            }
            if (!Nodes.ContainsKey(poolName))
            {
                instance.Destroy();
                return;
            }
            if (LatestIdle(poolName, path) is not null) instance.Destroy();
            else PutInPool(instance.Get<TemplateAutoDestroy>(), poolName, modifyPosition: true);
            if (LatestIdle(poolName, path) is { } parked) CopyOut(parked, handle);
        });
    }

    /// <summary>Loads and parks one instance unless there are enough. The handle receives null when nothing could be loaded.</summary>
    public void CacheObjToPool(string path, CallBack<Transform?>? handle, string poolName = DEFAULTPOOL, bool modifyPosition = true, int maxCount = 1)
    {
        if (!isActive) return;
        if (!Known(poolName))
        {
            handle?.Invoke(null);
            return;
        }
        if (Nodes[poolName].TryGetValue(path, out var idle) && idle.Count >= maxCount && LatestIdle(poolName, path) is { } ready)
        {
            handle?.Invoke(ready.Transform);
            return;
        }
        ResourceManager.Instance.LoadTemplateInstance(path, instance =>
        {
            if (instance == null)
            {
                Log.Error(NoAsset, path);
                handle?.Invoke(null);
                return;
            }
            var keeper = instance.Get<TemplateAutoDestroy>();
            if (keeper == null)
            {
                Log.Error("找不到路径：", path);
                return;
            }
            if (poolName != DEFAULTPOOL && !Nodes.ContainsKey(poolName))
            {
                // the pool has gone meanwhile
                instance.Destroy();
                handle?.Invoke(null);
                return;
            }
            PutInPool(keeper, poolName, modifyPosition);
            handle?.Invoke(instance.Transform);
        });
    }

    /// <summary>For recycling lists: the item parked longest ago under the key, or a copy of the sample.</summary>
    public Node? GetLoopListObjectFromPool(string key, Node simple, string poolName = DEFAULTPOOL)
    {
        if (!hasPool(poolName)) return null;
        var keeper = TakeIdle(poolName, key, newest: false, keepsList: true);
        if (keeper == null) keeper = simple.Clone().Add<TemplateAutoDestroy>();
        else keeper.Node.Active = true;
        UsedDic[keeper.Transform] = keeper;
        return keeper.Node;
    }

    private void LoadNew(string path, Transform? parent, SpawnTemplatePathCallBack? callback, bool isSetLayer) =>
        ResourceManager.Instance.LoadTemplateInstance(path, instance =>
        {
            if (instance == null)
            {
                Log.Error(NoAsset, path);
                return;
            }
            var keeper = instance.Get<TemplateAutoDestroy>();
            if (keeper == null)
            {
                Log.Error(path);
                callback?.Invoke(path, null);
                return;
            }
            Place(keeper, parent, isSetLayer);
            callback?.Invoke(path, instance.Transform);
        });

    /// <summary>A parent that has died in the meantime means no parent.</summary>
    private void Place(TemplateAutoDestroy keeper, Transform? parent, bool isSetLayer)
    {
        UsedDic[keeper.Transform] = keeper;
        keeper.Transform.SetParent(parent != null ? parent : null, keepWorld: false);
        if (isSetLayer && parent != null) keeper.Transform.SetLayer(parent.Node.Layer);
    }

    /// <summary>Null also when the instance has been destroyed by somebody else.</summary>
    private TemplateAutoDestroy? TakeIdle(string poolName, string path, bool newest, bool keepsList = false)
    {
        var pool = Nodes[poolName];
        if (!pool.TryGetValue(path, out var idle) || idle.Count == 0) return null;
        var place = newest ? idle.Count - 1 : 0;
        var keeper = idle[place];
        idle.RemoveAt(place);
        if (idle.Count > 0 || keepsList) return keeper;
        pool.Remove(path);
        ListPool<TemplateAutoDestroy>.Release(idle);
        return keeper;
    }

    private TemplateAutoDestroy? LatestIdle(string poolName, string path) =>
        Nodes[poolName].TryGetValue(path, out var idle) && idle.Count > 0 && idle[^1] != null ? idle[^1] : null;

    private static void CopyOut(TemplateAutoDestroy template, CallBack<object>? handle)
    {
        var copy = template.Node.Clone();
        copy.Name = copy.Name.Replace("(Clone)", "");
        var keeper = copy.Get<TemplateAutoDestroy>();
        if (keeper != null && keeper.mRes is { } res) keeper.AddRef(res);
        handle?.Invoke(copy.Transform);
    }
}
