namespace Engine.Navigation;

/// <summary>
/// What can be seen of a triangle from a turning point of a walk: the part between Left and Right of the edge that leads into it.
/// </summary>
internal sealed record View(Turning From, Triangle Into, int Edge, Vector3 Left, Vector3 Right);

/// <summary>A turning point, with the one before it and the length of the walk up to here.</summary>
internal sealed record Turning(Vector3 Place, float Walked, Turning? Before);
