namespace Engine.Objects;

public sealed partial class Node
{
    private bool isLeaving;

    /// <summary>Its components have been told that they end: nothing can save it any more.</summary>
    internal bool IsLeaving => isLeaving;

    /// <summary>Its hooks may destroy an ancestor, and this node with it.</summary>
    private protected override void End()
    {
        IsEnding = true;
        SettleActivity();
        while (!IsGone && TellLeaving()) { }
        if (IsGone) return;

        var parent = transform.ParentOrNull;
        if (parent is not null) transform.LeaveParent();
        else if (!IsTemplate) Scene.Remove(this);
        Free();
        parent?.ReportChildrenChanged();
    }

    /// <summary>
    /// Runs the last hooks of all that is below now; false when there were none left. A hook may move nodes out of this
    /// tree, or add some: these are told in the next round.
    /// </summary>
    private bool TellLeaving()
    {
        var parts = Lists<Component>.Take();
        foreach (var at in transform.Below(true)) parts.AddRange(at.Node.components);
        var any = false;
        foreach (var part in parts)
        {
            var node = part.NodeOrNull!;
            if (!node.IsStillBelow(this)) continue;
            if (part is Transform)
            {
                // one that is just moving in may still be active
                node.SettleActivity();
                Routines.StopOf(node);
            }
            any |= part.Settle();
        }
        foreach (var part in parts)
        {
            var node = part.NodeOrNull!;
            if (!node.IsStillBelow(this)) continue;
            if (!ReferenceEquals(node, this) && !node.transform.ParentOrNull!.Node.isLeaving)
            {
                // a new parent stands between, which could still take it out of the tree: that one goes first
                any = true;
                continue;
            }
            node.isLeaving = true;
            any |= !part.IsGone && part.Leave();
        }
        Lists<Component>.Return(parts);
        return any;
    }

    private bool IsStillBelow(Node top) => !IsGone && transform.IsWithin(top.transform);

    /// <summary>The pieces let go of each other, so that whoever still holds one of them does not keep the whole tree in memory.</summary>
    private void Free()
    {
        for (var i = 0; i < transform.ChildCount; i++) transform.Child(i).Node.Free();
        transform.DropChildren();
        foreach (var component in components) component.Free();
        components.Clear();
        IsGone = true;
    }
}
