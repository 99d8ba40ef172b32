/*
 * Looks children up through a dictionary by name, which is made at the first search below a parent
 * and kept. Only a changed number of children makes it anew. Children of the same name share a
 * list in child order.
 */
namespace Engine.Templates;

/// <summary>Finds children by name where a node has many of them.</summary>
internal sealed class ChildNames
{
    /// <summary>Looking at each is as quick.</summary>
    public const int FewChildren = 32;

    private readonly Dictionary<Transform, (int Count, Dictionary<string, List<Transform>> ByName)> known = new(ReferenceEqualityComparer.Instance);

    public Transform? Find(Transform parent, ReadOnlySpan<char> name, int index)
    {
        if (!known.TryGetValue(parent, out var children) || children.Count != parent.ChildCount) known[parent] = children = (parent.ChildCount, Sort(parent));
        // Searches with the span itself, without making a string. Index 1 gives the second child
        // of that name, and an index past the last gives null.
        return children.ByName.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var all) && index < all.Count ? all[index] : null;
    }

    private static Dictionary<string, List<Transform>> Sort(Transform parent)
    {
        var byName = new Dictionary<string, List<Transform>>();
        for (var i = 0; i < parent.ChildCount; i++)
        {
            var child = parent.Child(i);
            if (byName.TryGetValue(child.Name, out var all)) all.Add(child);
            else byName.Add(child.Name, [child]);
        }
        return byName;
    }
}
