namespace Engine.Objects;

/// <summary>Where a search looks, always starting with the node itself. Only the "All" ones find inactive nodes.</summary>
public enum Reach { Self, Below, AllBelow, Above, AllAbove }
