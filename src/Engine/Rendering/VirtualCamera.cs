namespace Engine.Rendering;

/// <summary>A pose and a lens that the camera rig may take over.</summary>
public sealed class VirtualCamera : Component
{
    private static readonly List<VirtualCamera> InUse = [];

    /// <summary>In the order of enabling.</summary>
    public static IReadOnlyList<VirtualCamera> All => InUse;

    [Stored] public float FieldOfView { get; set; } = 60;
    [Stored] public float Near { get; set; } = 0.3f;
    [Stored] public float Far { get; set; } = 1000;

    internal static void Reset() => InUse.Clear();

    protected override void OnEnable() => InUse.Add(this);
    protected override void OnDisable() => InUse.Remove(this);
}
