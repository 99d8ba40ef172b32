namespace Game.App.Helpers;

/// <summary>Sets for a short use; released ones are emptied.</summary>
public static class HashSetPool<T>
{
    private static readonly ObjectPool<HashSet<T>> pool = new(null, static set => set.Clear());

    public static HashSet<T> Get() => pool.Get();

    public static void Release(HashSet<T> element) => pool.Release(element);
}
