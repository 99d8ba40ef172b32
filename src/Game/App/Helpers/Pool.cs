namespace Game.App.Helpers;

/// <summary>Objects of any class for a short use; they come back as they were released.</summary>
public static class Pool<T> where T : new()
{
    private static readonly ObjectPool<T> pool = new(null, null);

    public static T Get() => pool.Get();

    public static void Release(T element) => pool.Release(element);
}
