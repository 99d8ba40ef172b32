/*
 * A list over one array whose first Size slots are live. The array is created by the first Add or
 * Insert, starts at 32 slots and doubles when full. The indexer and the Size setter do no checks
 * against the live range, so callers must keep to it. Changes during a walk are not detected;
 * QVEvent walks its listeners backwards by index and rechecks Size for that reason.
 */
using System.Collections;

namespace TamselCore;

/// <summary>A lean growable list with direct access to its slots.</summary>
public class QVList<T> : IEnumerable<T>
{
    private const int FirstCapacity = 32;

    /// <summary>
    /// Null until something is added, and again after Release or after ToArray on an empty list.
    /// </summary>
    private T[]? _buffer;
    private int _size;

    public delegate int CompareFunc(T left, T right);

    /// <summary>
    /// The setter moves the end and nothing else: it neither clears slots nor grows the storage, so
    /// the value must stay between 0 and Capacity.
    /// </summary>
    public int Size
    {
        get => _size;
        set => _size = value;
    }

    public int Capacity => _buffer?.Length ?? 0;

    /// <summary>
    /// Bounded by the storage, not by Size: with 3 items in 32 slots, index 10 does not throw.
    /// </summary>
    public T this[int i]
    {
        get => _buffer![i];
        set => _buffer![i] = value;
    }

    public void Add(T item)
    {
        Grow();
        _buffer![_size++] = item;
    }

    /// <summary>Any index outside the list appends.</summary>
    public void Insert(int index, T item)
    {
        if (index < 0 || index >= _size)
        {
            Add(item);
            return;
        }
        Grow();
        // Array.Copy copes with the overlap. Inserting at 1 in a, b, c moves b and c to slots 2
        // and 3; Grow has made sure that slot 3 exists.
        Array.Copy(_buffer!, index, _buffer!, index + 1, _size - index);
        _buffer![index] = item;
        _size++;
    }

    public bool Contains(T item) => IndexOf(item) >= 0;

    public int IndexOf(T item)
    {
        for (var i = 0; i < _size; i++)
        {
            // Null slots are passed over, so searching for null gives -1, whereas Remove can find
            // one.
            if (_buffer![i] is { } own && own.Equals(item)) return i;
        }
        return -1;
    }

    public int IndexOf(Predicate<T> predicate)
    {
        for (var i = 0; i < _size; i++)
        {
            if (_buffer![i] is { } own && predicate(own)) return i;
        }
        return -1;
    }

    public bool Remove(T item)
    {
        // The search ends at the live size, as slots beyond it may still hold old items after
        // Clear. A miss gives -1, which RemoveAt ignores.
        var index = _buffer == null ? -1 : Array.IndexOf(_buffer, item, 0, _size);
        RemoveAt(index);
        return index >= 0;
    }

    public void RemoveAt(int index)
    {
        if (_buffer == null || index < 0 || index >= _size) return;
        _size--;
        // The size has already dropped, so it now gives the length of the tail: removing index 0
        // of three items copies two. The freed last slot is then cleared to let go of its object.
        Array.Copy(_buffer, index + 1, _buffer, index, _size - index);
        _buffer[_size] = default!;
    }

    public T? Pop()
    {
        if (_buffer == null || _size == 0) return default;
        var item = _buffer[--_size];
        _buffer[_size] = default!;
        return item;
    }

    /// <summary>Empties the list and keeps its storage.</summary>
    public void Clear() => _size = 0;

    /// <summary>Empties the list and drops its storage.</summary>
    public void Release()
    {
        _size = 0;
        _buffer = null;
    }

    /// <summary>The storage itself, cut to size; null for an empty list.</summary>
    public T[]? ToArray()
    {
        // No copy is made, so the caller shares the array with the list, and a later Remove or
        // Sort shows in it. The next Add finds the trimmed array full and moves the list to a new
        // one.
        if (_size == 0) _buffer = null;
        else if (_size < _buffer!.Length) Array.Resize(ref _buffer, _size);
        return _buffer;
    }

    /// <summary>Sorts by swapping neighbours; equal items keep their order.</summary>
    public void Sort(CompareFunc compareFunc)
    {
        var start = 0;
        var hasSwapped = true;
        // Ends after a pass without swaps, so the function must not return more than 0 for both
        // orders of a pair.
        while (hasSwapped)
        {
            hasSwapped = false;
            // Pairs before the first swap were in order, so the next pass skips most of them: a
            // first swap at i = 3 sets start to 1. The margin matters, because an item moves left
            // one place per pass and start must be able to step back with it.
            for (var i = start; i < _size - 1; i++)
            {
                if (compareFunc(_buffer![i], _buffer[i + 1]) > 0)
                {
                    (_buffer[i], _buffer[i + 1]) = (_buffer[i + 1], _buffer[i]);
                    hasSwapped = true;
                }
                else if (!hasSwapped) start = Math.Max(i - 1, 0);
            }
        }
    }

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void Grow()
    {
        // Capacity goes 0, 32, 64; an array trimmed to 3 goes back to 32.
        if (_buffer == null || _size == _buffer.Length) Array.Resize(ref _buffer, Math.Max(2 * Capacity, FirstCapacity));
    }

    /// <summary>
    /// Compares with the live Size at each step, so removing the current item in a foreach skips
    /// the one after it.
    /// </summary>
    public struct Enumerator(QVList<T> list) : IEnumerator<T>
    {
        private int position = -1;

        public readonly T Current => list[position];

        readonly object? IEnumerator.Current => Current;

        public bool MoveNext() => ++position < list.Size;

        public readonly void Reset() => throw new NotSupportedException();

        public readonly void Dispose()
        {
        }
    }
}
