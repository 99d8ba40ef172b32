namespace Game.Scenery.Grass;

/// <summary>One copy of a mesh that is drawn many times.</summary>
public record struct SNodeData(Matrix4x4 world, Color color);
