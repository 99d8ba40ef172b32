/*
 * Walks the tree without a stack: the enumerator holds just the current transform and finds the
 * next one by its children, its parent and its index there, reading the tree as it is at each
 * step.
 */
namespace Engine.Objects;

/// <summary>A transform and all below it, depth first, for foreach. Allocates nothing.</summary>
public readonly struct DescendantList(Transform top, bool includeInactive)
{
    public Enumerator GetEnumerator() => new(top, includeInactive);

    public struct Enumerator(Transform top, bool includeInactive)
    {
        private Transform? current;

        public readonly Transform Current => current!;

        public bool MoveNext()
        {
            current = current is null ? (includeInactive || top.Node.CountsAsActive ? top : null) : Next(current);
            return current is not null;
        }

        private readonly Transform? Next(Transform from)
        {
            // Children come first, then siblings on the way up. With A (child A1) and B below top,
            // the order is top, A, A1, B.
            if (FirstFrom(from, 0) is { } child) return child;
            while (!ReferenceEquals(from, top) && from.ParentOrNull is { } parent)
            {
                if (FirstFrom(parent, parent.IndexOf(from) + 1) is { } sibling) return sibling;
                from = parent;
            }
            return null;
        }

        private readonly Transform? FirstFrom(Transform parent, int index)
        {
            for (; index < parent.ChildCount; index++)
            {
                var child = parent.Child(index);
                // Passing over an inactive child leaves out its whole subtree.
                if (includeInactive || child.Node.Active) return child;
            }
            return null;
        }
    }
}
