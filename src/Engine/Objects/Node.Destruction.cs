namespace Engine.Objects;

public sealed partial class Node
{
    private bool isLeaving;

    /// <summary>Its components have been told that they end: nothing can save it any more.</summary>
    internal bool IsLeaving => isLeaving;

    private protected override void End()
    {
        IsEnding = true;
        SettleActivity();
        while (TellLeaving()) { }

        var parent = transform.ParentOrNull;
        if (parent is not null) transform.LeaveParent();
        else if (!IsTemplate) Scene.Remove(this);
        Free();
        parent?.ReportChildrenChanged();
    }

    /// <summary>A hook may move nodes out of this tree, or add some: these are told in the next round.</summary>
    private bool TellLeaving()
    {
        var nodes = Lists<Node>.Take();
        CollectStaying(nodes);
        foreach (var node in nodes)
        {
            if (node.IsGone || node.isLeaving || !node.transform.IsWithin(transform)) continue;
            node.isLeaving = true;
            for (var i = 0; i < node.components.Count; i++) node.components[i].Leave();
        }
        var any = nodes.Count > 0;
        Lists<Node>.Return(nodes);
        return any;
    }

    private void CollectStaying(List<Node> nodes)
    {
        if (!isLeaving) nodes.Add(this);
        for (var i = 0; i < transform.ChildCount; i++) transform.Child(i).Node.CollectStaying(nodes);
    }

    private void Free()
    {
        for (var i = 0; i < transform.ChildCount; i++) transform.Child(i).Node.Free();
        foreach (var component in components) component.Free();
        IsGone = true;
    }
}
