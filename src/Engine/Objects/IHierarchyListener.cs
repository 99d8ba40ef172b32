namespace Engine.Objects;

/// <summary>A component that wants to know when the tree around it changes.</summary>
public interface IHierarchyListener
{
    /// <summary>The node or one of its ancestors has another parent.</summary>
    void ParentChanged();

    /// <summary>The node has gained, lost or reordered children.</summary>
    void ChildrenChanged();
}
