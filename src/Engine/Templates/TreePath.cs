/*
 * Turns a reference into a path below a root (Of) and a path back into its target (Find). Of tries
 * its short path with Find and adds the class only where that misses the target, so the two have
 * to change together. Both count from zero among children or components of the same name, and
 * SplitIndex takes the brackets apart for both. An empty path is the root.
 */
namespace Engine.Templates;

/// <summary>
/// References inside a tree: "#Panel/Bar", "#Bar:Image" where the member's type does not choose the component, "#" for the
/// root. "[1]" behind a name or class takes the second of that name.
/// </summary>
internal static class TreePath
{
    private const string NodeClass = "Node";

    /// <param name="names">For many references into one tree.</param>
    public static EngineObject? Find(Node root, ReadOnlySpan<char> path, Type type, ChildNames? names = null)
    {
        // Only a colon in the last step can set off a class. If no such part is found, the colon
        // may belong to a node's name, and the whole path is tried as nodes. A part of the wrong
        // type gives null at once.
        var colon = path.LastIndexOf(':');
        if (colon > path.LastIndexOf('/') && FindNode(root, path[..colon], names) is { } owner && FindPart(owner, path[(colon + 1)..]) is { } part)
            return type.IsInstanceOfType(part) ? part : null;
        if (FindNode(root, path, names) is not { } node) return null;
        return type.IsInstanceOfType(node) ? node : node.Get(type);
    }

    /// <summary>Null for a target outside of the tree.</summary>
    public static string? Of(Node root, EngineObject target, Type declared)
    {
        var component = target as Component;
        if ((component?.Node ?? target as Node) is not { } node || !node.Transform.IsWithin(root.Transform)) return null;

        var path = "";
        // Climbs from the target to the root, whose own name stays out of the path.
        for (var at = node.Transform; at != root.Transform; at = at.Parent!) path = NameAmongSiblings(at) + (path == "" ? "" : "/" + path);
        // Where Bar leads to the other of two Images, the result is Bar:Image[1]. A node named
        // A:Image beside an A that has an Image becomes A:Image:Node, since the last colon counts.
        if (ReferenceEquals(Find(root, path, declared), target)) return path;
        return component is null ? $"{path}:{NodeClass}" : $"{path}:{Indexed(component.GetType().Name, component, node.Components)}";
    }

    /// <summary>
    /// Two children named Slot become Slot and Slot[1]. A first one gets [0] only if its own name
    /// ends like an index: a child named Slot[1] is written as Slot[1][0], or it could be read as
    /// the second Slot.
    /// </summary>
    private static string NameAmongSiblings(Transform transform)
    {
        var earlier = 0;
        for (var i = 0; i < transform.SiblingIndex; i++)
        {
            if (transform.Parent!.Child(i).Name == transform.Name) earlier++;
        }
        return earlier > 0 || SplitIndex(transform.Name, out _) >= 0 ? $"{transform.Name}[{earlier}]" : transform.Name;
    }

    /// <summary>
    /// Counts by the bare class name, as FindPart compares it, so classes of one name in two
    /// namespaces share a count.
    /// </summary>
    private static string Indexed(string name, Component component, List<Component> all)
    {
        var earlier = all.TakeWhile(c => !ReferenceEquals(c, component)).Count(c => c.GetType().Name == name);
        return earlier > 0 ? $"{name}[{earlier}]" : name;
    }

    private static Node? FindNode(Node node, ReadOnlySpan<char> path, ChildNames? names)
    {
        while (!path.IsEmpty)
        {
            var end = path.IndexOf('/');
            if (FindChild(node.Transform, end < 0 ? path : path[..end], names) is not { } child) return null;
            node = child.Node;
            path = end < 0 ? default : path[(end + 1)..];
        }
        return node;
    }

    /// <summary>
    /// Slot[1] is the second child named Slot or, where there is none, a child with that very name.
    /// </summary>
    private static Transform? FindChild(Transform parent, ReadOnlySpan<char> name, ChildNames? names)
    {
        var index = SplitIndex(name, out var bare);
        return index >= 0 && NthChild(parent, bare, index, names) is { } indexed ? indexed : NthChild(parent, name, 0, names);
    }

    private static Transform? NthChild(Transform parent, ReadOnlySpan<char> name, int index, ChildNames? names)
    {
        if (names != null && parent.ChildCount > ChildNames.FewChildren) return names.Find(parent, name, index);
        for (var i = 0; i < parent.ChildCount; i++)
        {
            // The index goes down only at a child whose name fits, so 1 passes over the first of
            // them and takes the second.
            if (name.SequenceEqual(parent.Child(i).Name) && index-- == 0) return parent.Child(i);
        }
        return null;
    }

    private static EngineObject? FindPart(Node node, ReadOnlySpan<char> text)
    {
        var index = SplitIndex(text, out var name);
        // No index means the first one.
        if (index < 0) index = 0;
        if (name.SequenceEqual(NodeClass)) return node;
        foreach (var component in node.Components)
        {
            if (name.SequenceEqual(component.GetType().Name) && index-- == 0) return component;
        }
        return null;
    }

    /// <summary>The number in brackets at the end, or -1.</summary>
    private static int SplitIndex(ReadOnlySpan<char> text, out ReadOnlySpan<char> name)
    {
        // Stays the whole text if the result is -1, so that FindPart can use it either way. Bar[2]
        // gives Bar and 2; Bar[] and Bar[x] give -1.
        name = text;
        var open = text.LastIndexOf('[');
        if (open < 0 || text[^1] != ']' || !int.TryParse(text[(open + 1)..^1], out var index) || index < 0) return -1;
        name = text[..open];
        return index;
    }
}
