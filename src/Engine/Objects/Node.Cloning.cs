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
        if (parent == null) parent = null;
        var pairs = Lists<(Component Source, Component Copy)>.Take();
        var copy = CopyTree(null, parent is { Node.IsTemplate: true }, pairs);
        copy.Name = Name + "(Clone)";
        copy.isAssembling = true;
        if (parent is null) Scene.Add(copy);
        else copy.transform.JoinParent(parent);

        foreach (var (source, target) in pairs) CopyMembers(source, target);
        foreach (var (source, _) in pairs)
        {
            source.Copy = null;
            source.Node.Copy = null;
        }
        foreach (var (source, target) in pairs)
        {
            if (target is ICopied copied) TellCopied(copied, source, target);
        }
        Lists<(Component, Component)>.Return(pairs);

        copy.isAssembling = false;
        parent?.ReportChildrenChanged();
        if (!copy.IsGone) copy.SettleActivity();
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
        if (parent is not null) copy.transform.JoinParent(parent);
        copy.transform.CopyPlacement(transform);
        Pair(transform, copy.transform, pairs);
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
