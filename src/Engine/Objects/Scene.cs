namespace Engine.Objects;

/// <summary>The nodes at the top of the running world, and searches through all below them.</summary>
public static class Scene
{
    /// <summary>The hooks of what is destroyed at the end may still make something new.</summary>
    private const int MostRounds = 10;

    private static readonly List<Node> RootList = [];
    private static Node? next;
    private static bool isChanging;

    public static IReadOnlyList<Node> Roots => RootList;

    /// <summary>An active node by its path; the first name may stand at any depth.</summary>
    public static Node? Find(string path)
    {
        if (string.IsNullOrEmpty(path)) return null;
        var end = path.IndexOf('/');
        var name = end < 0 ? path : path[..end];
        foreach (var root in RootList)
        {
            foreach (var at in root.Transform.Below(false))
            {
                if (at.Name != name) continue;
                if (end < 0) return at.Node;
                if (at.FindBelow(path.AsSpan(end + 1), true) is { } found) return found.Node;
            }
        }
        return null;
    }

    /// <summary>The first active node with this tag.</summary>
    public static Node? FindTagged(string tag)
    {
        foreach (var root in RootList)
        {
            foreach (var at in root.Transform.Below(false))
            {
                if (at.Node.Tag == tag) return at.Node;
            }
        }
        return null;
    }

    /// <summary>The first component of this class on an active node.</summary>
    public static T? First<T>() where T : class
    {
        foreach (var root in RootList)
        {
            if (root.Get<T>(Reach.Below) is { } found) return found;
        }
        return null;
    }

    /// <summary>All components of this class on active nodes.</summary>
    public static T[] All<T>() where T : class
    {
        var found = new List<T>();
        var part = new List<T>();
        foreach (var root in RootList)
        {
            root.GetAll(part, Reach.Below);
            found.AddRange(part);
        }
        return [.. found];
    }

    /// <summary>At the end of this frame all but the persistent roots give way to copies of the template's children.</summary>
    public static void Open(Node? template)
    {
        next = template;
        isChanging = true;
    }

    internal static void Add(Node node) => RootList.Add(node);

    internal static void Remove(Node node)
    {
        var index = IndexOf(node);
        if (index >= 0) RootList.RemoveAt(index);
    }

    internal static int IndexOf(Node node)
    {
        for (var i = 0; i < RootList.Count; i++)
        {
            if (ReferenceEquals(RootList[i], node)) return i;
        }
        return -1;
    }

    internal static void Move(Node node, int index)
    {
        var present = IndexOf(node);
        if (present < 0) return;
        RootList.RemoveAt(present);
        RootList.Insert(Math.Clamp(index, 0, RootList.Count), node);
    }

    internal static void Change()
    {
        if (!isChanging) return;
        isChanging = false;
        var template = next;
        next = null;
        DestroyRoots(keepPersistent: true);
        if (template != null) template.CopyChildrenToScene();
    }

    internal static void Clear()
    {
        isChanging = false;
        next = null;
        for (var round = 0; RootList.Count > 0 && round < MostRounds; round++) DestroyRoots(keepPersistent: false);
        if (RootList.Count > 0) GameConsole.Error($"{RootList[0].Name} comes back each time the world ends");
        RootList.Clear();
    }

    private static void DestroyRoots(bool keepPersistent)
    {
        var roots = Lists<Node>.Take();
        roots.AddRange(RootList);
        foreach (var root in roots)
        {
            if (!root.IsGone && root.Transform.Parent is null && !(keepPersistent && root.Persistent)) root.DestroyNow();
        }
        Lists<Node>.Return(roots);
    }
}
