namespace Engine.Events;

/// <summary>A list that is replaced when it changes, so that a running call keeps its own.</summary>
internal struct Listeners<T> where T : Delegate
{
    private T[]? present;

    public readonly T[] Present => present ?? [];

    public void Add(T listener)
    {
        if (listener is not null && Array.IndexOf(Present, listener) < 0) present = [.. Present, listener];
    }

    public void Remove(T listener)
    {
        var place = Array.IndexOf(Present, listener);
        if (place >= 0) present = [.. Present[..place], .. Present[(place + 1)..]];
    }

    public void Clear() => present = null;
}
