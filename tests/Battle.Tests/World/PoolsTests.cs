namespace Battle.Tests.World;

public sealed class PoolsTests
{
    private readonly List<string> calls = [];

    [Fact]
    public void A_map_keeps_its_order_and_moves_what_is_assigned_again()
    {
        var map = new FastIterationDictionary<string, int> { { "a", 1 }, { "b", 2 }, { "c", 3 } };
        map["a"] = 4;
        Assert.Equal((string[])["b", "c", "a"], map.Keys);
        Assert.Equal([2, 3, 4], map.Values);
        Assert.Throws<ArgumentException>(() => map.Add("b", 5));
        Assert.Equal([2, 3, 4], map.Values);

        var walked = "";
        map.Foreach((key, _) =>
        {
            walked += key;
            return !map.Remove(key) || true;
        });
        Assert.Equal("ba", walked); // c has moved into the place of b
    }

    [Fact]
    public void A_pool_wakes_and_resets_and_hands_out_the_last_one_first()
    {
        var pool = new BattleObjectPool<IObjectPool>();
        var (first, second) = (pool.Create<Thing>(), pool.Create<Thing>());
        pool.Release(first);
        pool.Release(second);
        Assert.Same(second, pool.Create<Thing>());
        Assert.Equal((2, 1), (second.Woken, second.Reset));

        var error = Assert.Throws<InvalidOperationException>(() => pool.Release(first));
        Assert.EndsWith(" not in object pool", error.Message);
        Assert.Equal(1, first.Reset);

        pool.Release(pool.Create<Special>());
        Assert.IsType<Thing>(pool.Create<Thing>());
    }

    [Fact]
    public void A_full_pool_refuses_or_takes_the_oldest()
    {
        var pool = new BattleObjectPool<IObjectPool> { LimitMaxUsed = 2 };
        var oldest = pool.Create<Thing>();
        pool.Create<Thing>();
        Assert.Equal("IObjectPool ObjectPool overflow, LimitMax: 2", Assert.Throws<InvalidOperationException>(() => pool.Create<Thing>()).Message);

        pool.OverflowHandlerType = EOverflowHandlerType.ForceUseOldest;
        Assert.Same(oldest, pool.Create<Thing>());
        Assert.Equal((1, 2), (oldest.Reset, pool.Used.Count));
    }

    [Fact]
    public void Objects_may_give_others_back_while_the_pool_is_disposed()
    {
        var pool = new BattleObjectPool<IObjectPool>();
        var (a, b) = (pool.Create<Thing>(), pool.Create<Thing>());
        a.OnReset = () => pool.Release(b);
        b.OnReset = () => calls.Add("b");
        pool.Dispose();
        Assert.Single(calls);
        Assert.Empty(pool.Used);
    }

    private class Thing : IObjectPool
    {
        public int Woken;
        public int Reset;
        public Action? OnReset;

        public void OnAwake() => Woken++;

        public void Dispose()
        {
            Reset++;
            OnReset?.Invoke();
        }
    }

    private sealed class Special : Thing;
}
