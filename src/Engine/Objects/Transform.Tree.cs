/*
 * Holds the tree of transforms: parent links lead up, ordered child lists lead down, and a
 * transform without a parent has its node listed in Scene instead. SetParent moves the node from
 * one place to the other, restores the world placement if asked, and only then reports to
 * listeners. Joining and leaving both call PlacementChanged, since the same local values mean
 * another place in the world under another parent. Listeners are gathered before the first is
 * called, because they may change the tree or destroy nodes.
 */
namespace Engine.Objects;

public partial class Transform
{
    private Transform? parent;
    /// <summary>
    /// Null until the first child joins, and possibly empty after the last has left.
    /// </summary>
    private List<Transform>? children;
    /// <summary>
    /// Only a hint for IndexOf: right when the child joins, perhaps outdated once siblings move or
    /// leave.
    /// </summary>
    private int lastIndex;

    public Transform? Parent
    {
        get
        {
            ThrowIfGone();
            return parent;
        }
    }

    public Transform Root
    {
        get
        {
            ThrowIfGone();
            var root = this;
            while (root.parent is { } above) root = above;
            return root;
        }
    }

    public int ChildCount
    {
        get
        {
            ThrowIfGone();
            return children?.Count ?? 0;
        }
    }

    /// <summary>Clamped: 0 is the first place, int.MaxValue the last.</summary>
    public int SiblingIndex
    {
        get
        {
            ThrowIfGone();
            return parent is not null ? parent.IndexOf(this) : Scene.IndexOf(Node);
        }
        set
        {
            var index = SiblingIndex;
            if (parent is null)
            {
                Scene.Move(Node, value);
                return;
            }
            var siblings = parent.children!;
            // The place counts after the removal: moving B of A, B, C, D to 3 leaves A, C, D, and
            // inserting at 3 gives A, C, D, B.
            value = Math.Clamp(value, 0, siblings.Count - 1);
            if (value == index) return;
            siblings.RemoveAt(index);
            siblings.Insert(value, this);
            parent.OrderBelowChanged();
            parent.ReportChildrenChanged();
        }
    }

    /// <summary>The parent also after the destruction, for paths in log lines.</summary>
    internal Transform? ParentOrNull => parent;

    /// <summary>Null puts the node at the top of the scene. It becomes the last child.</summary>
    /// <param name="keepWorld">True: it stays where it stands in the world. False: it keeps its local values.</param>
    public void SetParent(Transform? newParent, bool keepWorld)
    {
        ThrowIfGone();
        if (newParent == null) newParent = null; // a destroyed one counts as none
        if (ReferenceEquals(newParent, parent) || !MayMoveTo(newParent)) return;

        // Read before the parent changes, since afterwards these properties answer for the new
        // place.
        var (position, rotation, scale) = keepWorld ? (Position, Rotation, WorldScale) : default;
        var node = Node;
        var oldParent = parent;
        if (oldParent is null) Scene.Remove(node);
        else LeaveParent();
        if (newParent is null) Scene.Add(node);
        else JoinParent(newParent);
        // Done before the reports, so that listeners find the final placement.
        if (keepWorld) KeepWorld(position, rotation, scale);

        ReportParentChanged();
        oldParent?.ReportChildrenChanged();
        newParent?.ReportChildrenChanged();
        // whoever heard of it may have destroyed the node, or given it a rectangle
        if (!node.IsGone) node.SettleActivity();
    }

    public Transform Child(int index)
    {
        ThrowIfGone();
        // The cast turns a negative index into a huge one, so one comparison catches both ends.
        if (children is null || (uint)index >= (uint)children.Count)
            throw new ArgumentOutOfRangeException(nameof(index), $"{Name} has {ChildCount} children, not number {index}");
        return children[index];
    }

    /// <summary>One level for each name of the path, inactive nodes too.</summary>
    public Transform? Find(string path)
    {
        ThrowIfGone();
        return FindBelow(path, false);
    }

    /// <summary>This transform and all below it, parents first.</summary>
    public DescendantList Below(bool includeInactive)
    {
        ThrowIfGone();
        return new(this, includeInactive);
    }

    internal Transform? FindBelow(ReadOnlySpan<char> path, bool activeOnly)
    {
        // The end of the recursion, with no name left to look for. An empty path given to Find
        // therefore returns the transform itself.
        if (path.IsEmpty) return this;
        if (children is null) return null;
        var end = path.IndexOf('/');
        var name = end < 0 ? path : path[..end];
        var rest = end < 0 ? default : path[(end + 1)..];
        foreach (var child in children)
        {
            if (!name.SequenceEqual(child.Name) || activeOnly && !child.Node.IsActiveNow) continue;
            // A failed branch doesn't end the search: for a/b, if the first child a has no b, the
            // next child named a is tried.
            if (child.FindBelow(rest, activeOnly) is { } found) return found;
        }
        return null;
    }

    /// <summary>
    /// Counts the transform itself as within, and MayMoveTo relies on that to refuse a node as its
    /// own parent.
    /// </summary>
    internal bool IsWithin(Transform other)
    {
        for (var at = this; at is not null; at = at.parent)
        {
            if (ReferenceEquals(at, other)) return true;
        }
        return false;
    }

    /// <summary>Removals shift the places, so the search starts at the last known one.</summary>
    internal int IndexOf(Transform child)
    {
        // With a hint of 5 and two earlier siblings removed, places 5, 4 and 3 are tried, and only
        // then those above 5. An empty list starts at -1, skips both loops and gives -1.
        var start = Math.Min(child.lastIndex, children!.Count - 1);
        for (var i = start; i >= 0; i--)
        {
            if (ReferenceEquals(children[i], child)) return child.lastIndex = i;
        }
        for (var i = start + 1; i < children.Count; i++)
        {
            if (ReferenceEquals(children[i], child)) return child.lastIndex = i;
        }
        return -1;
    }

    internal void JoinParent(Transform newParent)
    {
        parent = newParent;
        newParent.children ??= [];
        lastIndex = newParent.children.Count;
        newParent.children.Add(this);
        PlacementChanged();
    }

    /// <summary>
    /// Needs a parent whose list holds this transform. The place is looked up while the parent is
    /// still set.
    /// </summary>
    internal void LeaveParent()
    {
        parent!.children!.RemoveAt(parent.IndexOf(this));
        parent = null;
        PlacementChanged();
    }

    /// <summary>
    /// Lets go of the list only; the former children keep their parent reference.
    /// </summary>
    internal void DropChildren() => children = null;

    /// <summary>Nobody on a plain node minds, but what lies below may be drawn in this order.</summary>
    internal virtual void OrderBelowChanged() => parent?.OrderBelowChanged();

    /// <summary>Takes the place of the node's former transform.</summary>
    internal virtual void TakeOver(Transform old)
    {
        parent = old.parent;
        children = old.children;
        lastIndex = old.lastIndex;
        // The list still holds the old transform, so that is what is searched for. At the top
        // nothing needs replacing, as Scene lists nodes.
        if (parent is not null) parent.children![parent.IndexOf(old)] = this;
        if (children is not null)
        {
            foreach (var child in children)
            {
                child.parent = this;
                child.PlacementChanged();
            }
        }
        CopyPlacement(old);
        // whoever follows the node sees a placement that it doesn't know yet
        version = old.version;
        // Counted here because a new transform starts stale, and PlacementChanged then returns
        // before it counts.
        Moves++;
    }

    internal void CopyPlacement(Transform source)
    {
        LocalPosition = source.LocalPosition;
        LocalRotation = source.localRotation;
        LocalScale = source.localScale;
    }

    internal void ReportChildrenChanged()
    {
        // this transform may have made room for a rectangle
        if (NodeOrNull is not { IsGone: false } node) return;
        var listeners = Lists<Component>.Take();
        foreach (var component in node.Components)
        {
            if (component.Class.HearsHierarchy) listeners.Add(component);
        }
        foreach (var listener in listeners)
        {
            if (!listener.IsGone)
                Boundary.Call(listener, nameof(IHierarchyListener.ChildrenChanged), static c => ((IHierarchyListener)c).ChildrenChanged());
        }
        Lists<Component>.Return(listeners);
    }

    internal void ReportParentChanged()
    {
        var listeners = Lists<Component>.Take();
        foreach (var at in Below(true))
        {
            foreach (var component in at.Node.Components)
            {
                if (component.Class.HearsHierarchy) listeners.Add(component);
            }
        }
        foreach (var listener in listeners)
        {
            if (!listener.IsGone)
                Boundary.Call(listener, nameof(IHierarchyListener.ParentChanged), static c => ((IHierarchyListener)c).ParentChanged());
        }
        Lists<Component>.Return(listeners);
    }

    private bool MayMoveTo(Transform? newParent)
    {
        // The first matching case wins. Without the test for a place below itself the parents
        // could form a ring, and loops that climb them, such as Root, would not end.
        var reason = Node switch
        {
            { IsLeaving: true } => "it is being destroyed",
            _ when newParent is not null && newParent.IsWithin(this) => "that is below itself",
            { IsTemplate: true } when newParent is null || !newParent.Node.IsTemplate => "it is part of a template",
            { IsTemplate: false } when newParent is { Node.IsTemplate: true } => "that is a template",
            _ => null,
        };
        if (reason is null) return true;
        GameConsole.Error($"{Node.PathForLog} cannot move to {newParent?.Node.PathForLog ?? "the top"}: {reason}", Node);
        return false;
    }

    private void KeepWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        // With a local scale of 1, WorldScale shows what the parents contribute along the axes
        // just set by Rotation. If that is 2 and 6 is wanted, the local scale becomes 3; where it
        // is 0, the wanted value is stored undivided.
        LocalScale = Vector3.One;
        var unit = WorldScale;
        LocalScale = new(
            unit.X == 0 ? scale.X : scale.X / unit.X,
            unit.Y == 0 ? scale.Y : scale.Y / unit.Y,
            unit.Z == 0 ? scale.Z : scale.Z / unit.Z);
    }

    private protected override void End() =>
        GameConsole.Error($"The transform of {PathForLog} can only be destroyed with its node", this);
}
