/// <summary>The pool of one battle: wakes what it hands out and resets what it gets back.</summary>
public sealed class BattleObjectPool<T> : AnyObjectPool<T> where T : class, IObjectPool
{
    /// <summary>Stamps with a plain counter: a battle reads no clock.</summary>
    public BattleObjectPool() : base(Counter())
    {
    }

    public override void Release(T obj)
    {
        base.Release(obj);
        obj.Dispose();
    }

    /// <summary>Resets what is still in use. Effects that end give others back to this pool meanwhile.</summary>
    public override void Dispose()
    {
        lock (Locker)
        {
            foreach (var obj in Used.ToArray())
            {
                if (Used.Contains(obj)) obj.Dispose();
            }
            base.Dispose();
        }
    }

    protected override T GetOrCreateUnsed(Type type, object?[] args)
    {
        var obj = base.GetOrCreateUnsed(type, args);
        obj.OnAwake();
        return obj;
    }

    protected override T? FindOldest()
    {
        var oldest = base.FindOldest();
        oldest?.Dispose();
        return oldest;
    }

    private static Func<long> Counter()
    {
        var count = 0L;
        return () => ++count;
    }
}
