namespace Game.App.Helpers;

/// <summary>Lists for a short use; released ones are emptied.</summary>
public static class ListPool<T>
{
    private static readonly ObjectPool<List<T>> pool = new(null, static list => list.Clear());

    public static List<T> Get() => pool.Get();

    public static void Release(List<T> element) => pool.Release(element);
}
