/*
 * Hides the usual members of Dictionary with versions that take a lock around the change. They
 * hide and do not override, so a variable must have this type for the lock to apply; through
 * Dictionary or IDictionary the plain members run. A walk fills a dictionary from the shared pool
 * under the lock, goes through it without the lock, and gives it back in Dispose.
 */
using System.Collections;

namespace Game.Downloads;

/// <summary>A map that may be changed by any thread, also while it is walked through: the walk sees a copy.</summary>
public sealed class SafeOperateDict<K, V> : Dictionary<K, V> where K : notnull
{
    private readonly Lock locker = new();

    public SafeOperateDict() { }
    public SafeOperateDict(IDictionary<K, V> dictionary) : base(dictionary) { }
    public SafeOperateDict(IEqualityComparer<K> comparer) : base(comparer) { }
    public SafeOperateDict(int capacity) : base(capacity) { }
    public SafeOperateDict(IDictionary<K, V> dictionary, IEqualityComparer<K> comparer) : base(dictionary, comparer) { }
    public SafeOperateDict(int capacity, IEqualityComparer<K> comparer) : base(capacity, comparer) { }

    public new V this[K key]
    {
        get => base[key];
        set
        {
            lock (locker) base[key] = value;
        }
    }

    public new void Add(K key, V value)
    {
        lock (locker) base.Add(key, value);
    }

    /// <summary>Replaces the value of a key that is there.</summary>
    public new void TryAdd(K key, V value) => this[key] = value;

    public new void Clear()
    {
        lock (locker) base.Clear();
    }

    public new bool Remove(K key)
    {
        lock (locker) return base.Remove(key);
    }

    public new bool TryGetValue(K key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out V value)
    {
        lock (locker) return base.TryGetValue(key, out value);
    }

    public new Enumerator GetEnumerator()
    {
        // The pool hands out an empty dictionary, because Dispose clears it before giving it back.
        var copy = SimpleObjectPool<Dictionary<K, V>>.Global.Spwan();
        lock (locker)
        {
            // The base enumerator is named explicitly, as this class's own would call this method
            // again without end.
            var all = base.GetEnumerator();
            while (all.MoveNext()) copy.Add(all.Current.Key, all.Current.Value);
        }
        // The lock is free by now, so the body of a foreach may add or remove keys without
        // disturbing its own walk.
        return new(copy);
    }

    /// <summary>To be disposed exactly once, which foreach does.</summary>
    public new struct Enumerator : IEnumerator<KeyValuePair<K, V>>
    {
        /// <summary>
        /// Not readonly: MoveNext would then advance a temporary copy and the walk would never move
        /// on.
        /// </summary>
        private Dictionary<K, V>.Enumerator enumerator;
        private readonly Dictionary<K, V> dict;

        internal Enumerator(Dictionary<K, V> dict)
        {
            this.dict = dict;
            enumerator = dict.GetEnumerator();
        }

        public readonly KeyValuePair<K, V> Current => enumerator.Current;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => enumerator.MoveNext();

        /// <summary>
        /// Does nothing, so a walk cannot be started over.
        /// </summary>
        public readonly void Reset() { }

        public void Dispose()
        {
            enumerator.Dispose();
            // Cleared before it is recycled, since another thread may take it from the pool
            // straight after.
            dict.Clear();
            SimpleObjectPool<Dictionary<K, V>>.Global.Recycle(dict);
        }
    }
}
