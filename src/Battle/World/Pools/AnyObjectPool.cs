/// <summary>
/// Objects for reuse, kept by their exact type: what came back last is handed out first, and a subtype never stands in for
/// its base.
/// </summary>
public class AnyObjectPool<T>(Func<long>? clock = null) where T : class
{
    public static readonly DateTime CacheTimestampStart = new(1970, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Held while a battle's pool resets the objects in use.</summary>
    public readonly object Locker = new();

    public readonly HashSet<T> Used = new(ReferenceEqualityComparer.Instance);
    public readonly Dictionary<Type, Stack<T>> Unused = [];

    /// <summary>When each object was last handed out, by the pool's clock.</summary>
    public readonly Dictionary<T, long> LastCreateTime = new(ReferenceEqualityComparer.Instance);

    /// <summary>The most objects in use at once; 0 is no limit.</summary>
    public uint LimitMaxUsed;

    /// <summary>Asked before a new object is constructed; it may answer with none.</summary>
    public Func<Type, object?[], T?>? CustomInstance;

    public EOverflowHandlerType OverflowHandlerType;

    private readonly Func<long> clock = clock ?? (() => LocalTimestamp);

    /// <summary>Whole milliseconds since <see cref="CacheTimestampStart"/>.</summary>
#pragma warning disable RS0030 // says when an object was last used; no battle looks at it
    public static long LocalTimestamp => (long)(DateTime.UtcNow - CacheTimestampStart).TotalMilliseconds;
#pragma warning restore RS0030

    public virtual T Create(object?[] args) => GetOrCreateUnsed(typeof(T), args);

    public virtual T1 Create<T1>(params object?[] args) where T1 : class, T => (T1)GetOrCreateUnsed(typeof(T1), args);

    public virtual T Create(Type type, params object?[] args) => GetOrCreateUnsed(type, args);

    public virtual bool IsContains(T obj) => Used.Contains(obj);

    public virtual void Release(T obj)
    {
        if (!Used.Remove(obj)) throw new InvalidOperationException(obj + " not in object pool");

        BattleUtils.AddStackItem(Unused, obj.GetType(), obj);
    }

    public virtual void Fill() => throw new NotSupportedException();

    public virtual void Dispose()
    {
        Unused.Clear();
        Used.Clear();
        LastCreateTime.Clear();
    }

    protected virtual T GetOrCreateUnsed(Type type, object?[] args)
    {
        var obj = Unused.TryGetValue(type, out var resting) && resting.Count > 0 ? resting.Pop() : CreateUnusedInstance(type, args);
        LastCreateTime[obj] = clock();
        Used.Add(obj);
        return obj;
    }

    protected virtual T CreateUnusedInstance(Type type, object?[] args)
    {
        if (LimitMaxUsed != 0 && Used.Count >= LimitMaxUsed)
        {
            if (OverflowHandlerType == EOverflowHandlerType.ForceUseOldest && FindOldest() is { } oldest) return oldest;
            throw new InvalidOperationException($"{typeof(T).Name} ObjectPool overflow, LimitMax: {LimitMaxUsed}");
        }
        return CustomInstance?.Invoke(type, args) ?? (T)(args.Length == 0 ? Activator.CreateInstance(type) : Activator.CreateInstance(type, args))!; // only a nullable value type gives none
    }

    /// <summary>The object in use that was handed out first.</summary>
    protected virtual T? FindOldest()
    {
        T? oldest = null;
        var time = long.MaxValue;
        foreach (var (obj, created) in LastCreateTime)
        {
            if (!Used.Contains(obj) || (oldest != null && created >= time)) continue;
            oldest = obj;
            time = created;
        }
        return oldest;
    }
}
