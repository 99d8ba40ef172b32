using System.Collections;

// For loops whose body changes the collection: they walk a copy.
public static partial class CollectionForeachSyncUtility
{
    public static Collection<T> Foreach<T>(ICollection<T> collection) => new Collection<T>().CopyFrom(collection);

    /// <summary>A copy that is also its own cursor. It gives each element once and forgets it then.</summary>
    public sealed class Collection<T> : IEnumerable<T>, IEnumerator<T>
    {
        private T?[] Arr = new T?[16];
        private int mCurIndex = -1;
        private int mMaxIndex;

        public T Current
        {
            get
            {
                var element = Arr[mCurIndex];
                Arr[mCurIndex] = default;
                return element!; // none only when read twice
            }
        }

        object? IEnumerator.Current => Current;

        public Collection<T> CopyFrom(ICollection<T> collection)
        {
            if (Arr.Length < collection.Count) Array.Resize(ref Arr, FindNextPowerOfTwo(collection.Count));
            collection.CopyTo(Arr!, 0);
            mCurIndex = -1;
            mMaxIndex = collection.Count;
            return this;
        }

        public bool MoveNext() => ++mCurIndex < mMaxIndex;

        /// <summary>Empties the copy.</summary>
        public void Reset() => mCurIndex = mMaxIndex = -1;

        public void Dispose()
        {
        }

        /// <summary>A second walk goes on where the first one has stopped.</summary>
        public IEnumerator<T> GetEnumerator() => this;

        IEnumerator IEnumerable.GetEnumerator() => this;
    }
}
