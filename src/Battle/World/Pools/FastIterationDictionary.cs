using System.Collections;
using System.Diagnostics.CodeAnalysis;

/// <summary>
/// A map that is walked by index in the order of insertion. Assigning a key again moves it to the end.
/// </summary>
public sealed class FastIterationDictionary<TKey, TValue> : IEnumerable<KeyValuePair<TKey, TValue>> where TKey : notnull
{
    private readonly List<TValue> _values = [];
    private readonly List<TKey> _keys = [];
    private readonly Dictionary<TKey, TValue> _mapView = [];

    /// <summary>False ends the walk.</summary>
    public delegate bool IterationFunc(TKey key, TValue value);

    /// <summary>False ends the walk.</summary>
    public delegate bool StaticIterationFunc(TKey key, TValue value, object? userData);

    /// <summary>The live list, not a copy.</summary>
    public List<TKey> Keys => _keys;

    /// <summary>The live list, not a copy.</summary>
    public List<TValue> Values => _values;

    public int Count => _values.Count;

    public TValue this[TKey key]
    {
        get => _mapView[key];
        set
        {
            Remove(key);
            Add(key, value);
        }
    }

    public void Add(TKey key, TValue value)
    {
        _mapView.Add(key, value);
        _keys.Add(key);
        _values.Add(value);
    }

    public bool Remove(TKey key)
    {
        if (!_mapView.Remove(key)) return false;

        var index = _keys.IndexOf(key);
        _keys.RemoveAt(index);
        _values.RemoveAt(index);
        return true;
    }

    public void Clear()
    {
        _keys.Clear();
        _mapView.Clear();
        _values.Clear();
    }

    public bool ContainsKey(TKey key) => _mapView.ContainsKey(key);

    public bool ContainsValue(TValue value) => _mapView.ContainsValue(value);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => _mapView.TryGetValue(key, out value);

    /// <summary>Reads the count anew at each step: a callback that removes its own entry skips the next one.</summary>
    public void Foreach(IterationFunc func)
    {
        for (var i = 0; i < Count; i++)
        {
            if (!func(_keys[i], _values[i])) return;
        }
    }

    public void Foreach(StaticIterationFunc func, object? userData)
    {
        for (var i = 0; i < Count; i++)
        {
            if (!func(_keys[i], _values[i], userData)) return;
        }
    }

    /// <summary>In the map's order. The battle walks <see cref="Keys"/> and <see cref="Values"/> instead.</summary>
    public Dictionary<TKey, TValue>.Enumerator GetEnumerator() => _mapView.GetEnumerator();

    IEnumerator<KeyValuePair<TKey, TValue>> IEnumerable<KeyValuePair<TKey, TValue>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
