namespace Game.Downloads;

/// <summary>Reused objects, for any thread. An object must not be given back twice.</summary>
public sealed class SimpleObjectPool<T>
{
    private readonly Stack<T> stack;
    private readonly Func<T> creater;

    public SimpleObjectPool(int initCount, Func<T>? creater = null)
    {
        this.creater = creater ?? (static () => (T)Activator.CreateInstance(typeof(T), nonPublic: true)!);
        stack = new(initCount);
        for (var i = 0; i < initCount; i++) stack.Push(this.creater());
    }

    /// <summary>The pool that everybody shares who needs such objects.</summary>
    public static SimpleObjectPool<T> Global { get; } = new(0);

    public T Spwan()
    {
        lock (stack)
        {
            if (!stack.TryPop(out var item)) item = creater();
            (item as ISimpleObjectPoolItem)?.OnSpwaned();
            return item;
        }
    }

    public void Recycle(T? item)
    {
        if (item is null) return;
        lock (stack)
        {
            (item as ISimpleObjectPoolItem)?.OnRecycled();
            stack.Push(item);
        }
    }
}
