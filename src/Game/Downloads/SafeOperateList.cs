/*
 * Hides the usual changing members of List with versions that take a lock. As they hide and do not
 * override, the lock applies only to calls through a variable of this type. Walking copies the
 * items under the lock into a pooled list, which Dispose clears and returns. Tell builds on such a
 * walk to call listeners, which may themselves change the list.
 */
using System.Collections;

namespace Game.Downloads;

/// <summary>A list that may be changed by any thread, also while it is walked through: the walk sees a copy.</summary>
public sealed class SafeOperateList<T> : List<T>
{
    private readonly Lock locker = new();

    public SafeOperateList() { }
    public SafeOperateList(IEnumerable<T> collection) : base(collection) { }
    public SafeOperateList(int capacity) : base(capacity) { }

    public new T this[int index]
    {
        get => base[index];
        set
        {
            lock (locker) base[index] = value;
        }
    }

    public new void Add(T item)
    {
        lock (locker) base.Add(item);
    }

    public new void AddRange(IEnumerable<T> collection)
    {
        // The collection is walked while the lock is held, so other threads' changes wait until it
        // is through.
        lock (locker) base.AddRange(collection);
    }

    public new void Insert(int index, T item)
    {
        lock (locker) base.Insert(index, item);
    }

    public new void InsertRange(int index, IEnumerable<T> collection)
    {
        lock (locker) base.InsertRange(index, collection);
    }

    public new void Clear()
    {
        lock (locker) base.Clear();
    }

    public new bool Remove(T item)
    {
        lock (locker) return base.Remove(item);
    }

    public new int RemoveAll(Predicate<T> match)
    {
        // The predicate runs under the lock, so it should be quick.
        lock (locker) return base.RemoveAll(match);
    }

    public new void RemoveAt(int index)
    {
        lock (locker) base.RemoveAt(index);
    }

    public new void RemoveRange(int index, int count)
    {
        lock (locker) base.RemoveRange(index, count);
    }

    public new Enumerator GetEnumerator()
    {
        var copy = SimpleObjectPool<List<T>>.Global.Spwan();
        lock (locker)
        {
            // Room for all items is made once, so the copy does not grow step by step. A reused
            // list often has it already.
            copy.EnsureCapacity(Count);
            for (var i = 0; i < Count; i++) copy.Add(base[i]);
        }
        return new(copy);
    }

    /// <summary>Calls each in order. One that throws is a line in the console, and the others are still called.</summary>
    public void Tell<TAbout>(TAbout about, Action<T, TAbout> call)
    {
        // The walk is over a copy: a listener added during the calls is first told next time, and
        // one removed meanwhile is still told this time.
        foreach (var item in this)
        {
            // Inside the loop, so that an exception ends one call and not the round.
            try
            {
                // What it is about is passed along, so the caller's delegate need not capture it.
                call(item, about);
            }
            catch (Exception e)
            {
                GameConsole.Error(e.ToString());
            }
        }
    }

    /// <summary>To be disposed exactly once, which foreach does.</summary>
    public new struct Enumerator : IEnumerator<T>
    {
        /// <summary>
        /// Not readonly, or MoveNext would advance a temporary copy.
        /// </summary>
        private List<T>.Enumerator enumerator;
        private readonly List<T> list;

        internal Enumerator(List<T> list)
        {
            this.list = list;
            enumerator = list.GetEnumerator();
        }

        public readonly T Current => enumerator.Current;
        readonly object? IEnumerator.Current => Current;

        public bool MoveNext() => enumerator.MoveNext();

        public readonly void Reset() { }

        public void Dispose()
        {
            enumerator.Dispose();
            // Emptied first, so the pool holds on to no items and the next user starts with an
            // empty list.
            list.Clear();
            SimpleObjectPool<List<T>>.Global.Recycle(list);
        }
    }
}
