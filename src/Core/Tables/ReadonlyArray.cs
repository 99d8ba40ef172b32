using System.Collections;

namespace TamselCore;

/// <summary>A view of an array that cannot change it.</summary>
public sealed class ReadonlyArray<T>(T[]? array) : IEnumerable<T>
{
    private readonly T[] _array = array ?? [];

    public static ReadonlyArray<T> Empty => new([]);

    public int Length => _array.Length;

    public T this[int index] => _array[index];

    public T[] ToArray() => [.. _array];

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)_array).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _array.GetEnumerator();
}
