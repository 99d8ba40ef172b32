namespace Engine.Navigation;

/// <summary>Start, turning points and end of a walk; straight between them. Can be filled again and again.</summary>
public sealed class NavPath
{
    private readonly List<Vector3> corners = [];

    public IReadOnlyList<Vector3> Corners => corners;

    internal void Clear() => corners.Clear();

    internal void Add(Vector3 corner) => corners.Add(corner);
}
