namespace Game.Script.Helpers;

// Parents, children and siblings.
public static partial class EngineObjectExtends
{
    /// <summary>Kept between the sorts, empty while none runs.</summary>
    public static List<Transform>? SortList;

    public static Transform? GetRoot(this EngineObject? target) => target.TransformOf()?.Root;

    public static Transform? GetParent(this EngineObject? target) => target.TransformOf()?.Parent;

    /// <param name="worldPositionStays">Anything but 0 keeps the place in the world, 0 the local one.</param>
    public static void SetParentE(this EngineObject? target, EngineObject? parent, int worldPositionStays)
    {
        if (target.TransformOf() is not { } moved) return;
        if (parent == null) LuaLogUtils.LogError(moved.Name + " parent is nil");
        moved.SetParent(parent.TransformOf(), worldPositionStays != No);
    }

    public static int GetChildCountE(this EngineObject? target) => target.TransformOf()?.ChildCount ?? 0;

    public static Transform? GetChildE(this EngineObject? target, int index) => target.TransformOf()?.Child(index);

    /// <summary>"Panel/Button", inactive nodes too.</summary>
    public static Transform? FindE(this EngineObject? target, string path) => target.TransformOf()?.Find(path);

    /// <summary>An active node anywhere in the scene; a new one at its top when there is none.</summary>
    public static Node FindObjectByRoot(string name) => Scene.Find(name) is { } found ? found : new Node(name);

    public static Node? FindNodeByRoot(string name) => Scene.Find(name);

    /// <summary>Below the parent; if wanted a new node is made there, whose name is the whole path.</summary>
    public static Transform? FindObjectByParnet(string path, EngineObject? parent, int isCreate)
    {
        if (parent.TransformOf() is not { } above) return null;
        if (above.Find(path) is { } found) return found;
        if (isCreate != Yes) return null;
        var made = new Node(path).Transform;
        made.SetParent(above, keepWorld: true);
        return made;
    }

    public static int GetSiblingIndexE(this EngineObject? target) => target.TransformOf()?.SiblingIndex ?? 0;

    public static void SetSiblingIndexE(this EngineObject? target, int index)
    {
        if (target.TransformOf() is { } moved) moved.SiblingIndex = index;
    }

    public static void SetAsFirstSiblingE(this EngineObject? target) => target.SetSiblingIndexE(0);

    public static void SetAsLastSiblingE(this EngineObject? target) => target.SetSiblingIndexE(int.MaxValue);

    /// <summary>The children that are switched on come first, the farthest of them at the front.</summary>
    public static void SortChildByZ(this EngineObject target)
    {
        var parent = NeededTransform(target);
        var sorted = SortList ??= new(16);
        sorted.Clear();
        for (var i = 0; i < parent.ChildCount; i++)
        {
            var child = parent.Child(i);
            if (!child.Node.Active) continue;
            var place = sorted.Count;
            while (place > 0 && ComparZ(child, sorted[place - 1]) < 0) place--;
            sorted.Insert(place, child);
        }
        for (var i = 0; i < sorted.Count; i++) sorted[i].SiblingIndex = i;
        sorted.Clear();
    }

    /// <summary>-1 when a is farther than b, else 1.</summary>
    public static int ComparZ(Transform a, Transform b) => a.Position.Z > b.Position.Z ? -1 : 1;

    public static void ChangeSortingOrder(this EngineObject? target, int sortingOrder, object? needRay = null)
    {
        if (target.NodeOf() is { } node) node.GetOrAdd<Canvas>().SortingOrder = sortingOrder;
    }
}
