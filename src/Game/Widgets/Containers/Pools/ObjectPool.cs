/*
 * Stacks objects under the type argument of the call, not their runtime class, so what Push files
 * under one T comes back only through Pop with the same T. OnDispose runs before an object is
 * stored, and once more when Clear drops it. Pop runs OnCreate on kept and new objects alike.
 */
namespace GeneralModule.Pool;

/// <summary>Keeps plain objects of any recyclable class for their next use, the latest on top.</summary>
public class ObjectPool
{
    public static ObjectPool Singleton { get; } = new();

    private readonly Dictionary<Type, Stack<IRecycle>> ObjectPoolMap = [];

    public void Initialize<T>(int number) where T : IRecycle, new()
    {
        for (var i = 0; i < number; i++) Push(new T());
    }

    public void Push<T>(T obj) where T : IRecycle
    {
        obj.OnDispose();
        if (!ObjectPoolMap.TryGetValue(typeof(T), out var stack)) ObjectPoolMap[typeof(T)] = stack = new();
        stack.Push(obj);
    }

    public T Pop<T>() where T : IRecycle, new()
    {
        var obj = ObjectPoolMap.TryGetValue(typeof(T), out var stack) && stack.TryPop(out var kept) ? (T)kept : new();
        obj.OnCreate();
        // An emptied stack leaves the map, so Clear then gives false for that type.
        if (stack is { Count: 0 }) Clear<T>();
        return obj;
    }

    public bool Clear<T>() where T : IRecycle => Clear(typeof(T));

    /// <summary>False when there was nothing of that class.</summary>
    public bool Clear(Type type)
    {
        if (!ObjectPoolMap.Remove(type, out var stack)) return false;
        foreach (var obj in stack) obj.OnDispose();
        return true;
    }

    public void ClearAll()
    {
        foreach (var type in ObjectPoolMap.Keys.ToArray()) Clear(type);
    }
}
