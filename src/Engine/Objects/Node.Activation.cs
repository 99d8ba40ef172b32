namespace Engine.Objects;

public sealed partial class Node
{
    private bool active = true;
    private bool isAssembling;

    /// <summary>The node's own switch.</summary>
    public bool Active
    {
        get
        {
            ThrowIfGone();
            return active;
        }
        set
        {
            ThrowIfGone();
            if (active == value) return;
            active = value;
            SettleActivity();
        }
    }

    /// <summary>The own switch and those of all ancestors.</summary>
    public bool ActiveInScene
    {
        get
        {
            ThrowIfGone();
            return IsActiveNow;
        }
    }

    internal bool IsActiveNow { get; private set; }

    /// <summary>For searches: in a template only the switches count.</summary>
    internal bool CountsAsActive
    {
        get
        {
            if (!IsTemplate) return IsActiveNow;
            for (var at = transform; at is not null; at = at.ParentOrNull)
            {
                if (!at.Node.active) return false;
            }
            return true;
        }
    }

    private bool ShouldBeActive =>
        active && !IsTemplate && !isAssembling && !IsEnding && (transform.ParentOrNull is not { } parent || parent.Node.IsActiveNow);

    /// <summary>Brings this node and all below in line with their switches, parents first.</summary>
    internal void SettleActivity()
    {
        if (ShouldBeActive == IsActiveNow) return;
        var changed = Lists<Component>.Take();
        SpreadActivity(changed);
        foreach (var component in changed)
        {
            // by the node: a hook may have given it another transform meanwhile
            if (component is Transform { NodeOrNull: { IsActiveNow: false } node }) Routines.StopOf(node);
            component.Settle();
        }
        Lists<Component>.Return(changed);
    }

    private void SpreadActivity(List<Component> changed)
    {
        IsActiveNow = !IsActiveNow;
        changed.AddRange(components);
        for (var i = 0; i < transform.ChildCount; i++)
        {
            var child = transform.Child(i).Node;
            if (child.ShouldBeActive != child.IsActiveNow) child.SpreadActivity(changed);
        }
    }
}
