namespace Engine.Objects;

/// <summary>Working lists that are borrowed for the length of a call, also by nested ones.</summary>
internal static class Lists<T>
{
    private static readonly Stack<List<T>> Free = new();

    public static List<T> Take() => Free.TryPop(out var list) ? list : [];

    public static void Return(List<T> list)
    {
        list.Clear();
        Free.Push(list);
    }
}
