namespace Game.Assets.Pools;

public sealed partial class FPoolManager
{
    public void PutInPool(Node? instance, string poolName = DEFAULTPOOL, bool modifyPosition = true) =>
        PutInPool(instance != null ? instance.Transform : null, poolName, modifyPosition);

    /// <summary>
    /// Parks an instance that the pools have handed out; destroys any other, and all when the pool itself has gone. For a pool that never was
    /// nothing happens to them.
    /// </summary>
    public void PutInPool(Transform? trans, string poolName = DEFAULTPOOL, bool modifyPosition = true)
    {
        if (!isActive || !gonePools.Contains(poolName) && !hasPool(poolName) || trans == null) return;
        if (UsedDic.Remove(trans, out var keeper)) PutInPool(keeper, poolName, modifyPosition);
        else trans.Node.Destroy();
    }

    public void PutInPool(TemplateAutoDestroy? keeper, string poolName = DEFAULTPOOL, bool modifyPosition = true)
    {
        if (!isActive || keeper == null) return;
        if (poolName == DEFAULTPOOL || !gonePools.Contains(poolName)) hasPool(poolName);
        if (!Pools.TryGetValue(poolName, out var pool) || pool == null || keeper.mRes is { IsPurged: true })
        {
            keeper.Node.Destroy();
            return;
        }
        if (modifyPosition) keeper.Transform.LocalPosition = Vector3.Zero;
        keeper.Node.Active = false;
        keeper.Transform.SetParent(pool.Transform, keepWorld: false);
        Park(poolName, keeper.mAssetPathInit, keeper);
    }

    public void PutInLoopListPool(string key, Transform? trans, string poolName = DEFAULTPOOL)
    {
        if (!isActive || !hasPool(poolName) || trans == null) return;
        if (!UsedDic.Remove(trans, out var keeper))
        {
            trans.Node.Destroy();
            return;
        }
        trans.SetParent(Pools[poolName].Transform, keepWorld: false);
        trans.Node.Active = false;
        Park(poolName, key, keeper);
    }

    public void ClearLoopListPoolByKey(string key)
    {
        if (!Known(DEFAULTPOOL) || !Nodes[DEFAULTPOOL].TryGetValue(key, out var idle)) return;
        foreach (var keeper in idle)
        {
            if (keeper == null) continue;
            UsedDic.Remove(keeper.Transform);
            keeper.Node.Destroy();
        }
        idle.Clear();
    }

    private void Park(string poolName, string path, TemplateAutoDestroy keeper)
    {
        var pool = Nodes[poolName];
        if (!pool.TryGetValue(path, out var idle)) pool[path] = idle = ListPool<TemplateAutoDestroy>.Get();
        if (!idle.Contains(keeper)) idle.Add(keeper);
    }
}
