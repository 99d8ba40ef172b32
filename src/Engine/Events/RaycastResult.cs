namespace Engine.Events;

/// <summary>Something that lies under a pointer.</summary>
public record struct RaycastResult(
    Node? Node, Raycaster? Module, float Distance, Vector2 ScreenPosition, int Index, int Depth, int SortingLayer, int SortingOrder);
