/*
 * Copies a tree in two passes: CopyTree makes the nodes and components and notes each copy in its
 * source's Copy, then CopyMembers fills the stored members, when every copy that a reference may
 * lead to exists. CopyAsleep hands the result back inactive, held by isAssembling. The callers put
 * it in its place, report the change and call WakeUp last, which lets the hooks run.
 */
namespace Engine.Objects;

public sealed partial class Node
{
    /// <summary>
    /// Copies the node and all below it, as the last child of the parent. References within the tree lead to the copies.
    /// The whole copy exists before its first hook runs.
    /// </summary>
    public Node Clone(Transform? parent = null)
    {
        ThrowIfGone();
        if (parent == null) parent = null; // a destroyed one counts as none
        // The parent alone decides: a template cloned under no parent or a live one becomes live.
        var copy = CopyAsleep(parent, parent is { Node.IsTemplate: true });
        copy.Name = Name + "(Clone)";
        if (parent is null) Scene.Add(copy);
        parent?.ReportChildrenChanged();
        copy.WakeUp();
        return copy;
    }

    /// <summary>All children become roots before the first of them wakes up.</summary>
    internal void CopyChildrenToScene()
    {
        // This copied root only carries the children; it is neither added to the scene nor woken.
        var copy = CopyAsleep(null, false);
        var parts = Lists<Node>.Take();
        while (copy.transform.ChildCount > 0)
        {
            var part = copy.transform.Child(0);
            part.LeaveParent();
            // Without the sleeping parent each part needs its own flag, or a hook of an earlier
            // part could activate it too soon.
            part.Node.isAssembling = true;
            Scene.Add(part.Node);
            parts.Add(part.Node);
        }
        foreach (var part in parts)
        {
            if (!part.IsGone) part.transform.ReportParentChanged();
        }
        foreach (var part in parts) part.WakeUp();
        Lists<Node>.Return(parts);
    }

    private void WakeUp()
    {
        isAssembling = false;
        // A listener or an earlier hook may have destroyed the node meanwhile.
        if (!IsGone) SettleActivity();
    }

    /// <summary>A whole copy with its members set, whose hooks have not run.</summary>
    private Node CopyAsleep(Transform? parent, bool asTemplate)
    {
        var pairs = Lists<(Component Source, Component Copy)>.Take();
        Node copy;
        try
        {
            copy = CopyTree(null, asTemplate, pairs);
            copy.isAssembling = true;
            if (parent is not null) copy.transform.JoinParent(parent);
            foreach (var (source, target) in pairs) CopyMembers(source, target);
        }
        finally
        {
            // Also after an exception, or a later clone would lead references to these copies.
            foreach (var (source, _) in pairs) source.Copy = source.Node.Copy = null;
        }
        // A loop of its own, so that CopiedFrom finds the members of all other copies set as well.
        foreach (var (source, target) in pairs)
        {
            if (target is ICopied copied) TellCopied(copied, source, target);
        }
        Lists<(Component, Component)>.Return(pairs);
        return copy;
    }

    private Node CopyTree(Transform? parent, bool asTemplate, List<(Component Source, Component Copy)> pairs)
    {
        var copy = new Node(Name, (Transform)transform.Class.Create(), transform.Class)
        {
            active = active,
            layer = layer,
            tag = tag,
            IsTemplate = asTemplate,
        };
        Copy = copy;
        Pair(transform, copy.transform, pairs);
        if (parent is not null) copy.transform.JoinParent(parent);
        copy.transform.CopyPlacement(transform);
        // Starts at 1, because the constructor has already put the transform at index 0.
        for (var i = 1; i < components.Count; i++) Pair(components[i], copy.Append(components[i].Class), pairs);
        for (var i = 0; i < transform.ChildCount; i++) transform.Child(i).Node.CopyTree(copy.transform, asTemplate, pairs);
        return copy;
    }

    private static void Pair(Component source, Component copy, List<(Component Source, Component Copy)> pairs)
    {
        source.Copy = copy;
        copy.CopyEnabled(source);
        pairs.Add((source, copy));
    }

    private static void CopyMembers(Component source, Component target)
    {
        // A failure is reported and the remaining components are still copied.
        try
        {
            source.Class.Stored.CopyMembers(source, target);
        }
        catch (Exception e)
        {
            Boundary.Report(target, nameof(Clone), e);
        }
    }

    private static void TellCopied(ICopied copied, Component source, Component target)
    {
        try
        {
            copied.CopiedFrom(source);
        }
        catch (Exception e)
        {
            Boundary.Report(target, nameof(ICopied.CopiedFrom), e);
        }
    }
}
