namespace Game.App.View;

/// <summary>Marks a node whose meshes belong together.</summary>
public sealed class MeshMergeGroup : Component
{
}
