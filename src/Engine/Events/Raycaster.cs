namespace Engine.Events;

/// <summary>Finds what lies under a pointer.</summary>
public abstract class Raycaster : UiComponent
{
    /// <summary>Null when what it finds lies over all cameras.</summary>
    public virtual Camera? EventCamera => Camera.Main;

    internal static List<Raycaster> All { get; } = [];

    /// <summary>Adds to the list, in any order.</summary>
    public abstract void Raycast(PointerEvent e, List<RaycastResult> results);

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);
}
