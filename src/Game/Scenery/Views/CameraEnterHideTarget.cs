namespace Game.Scenery.Views;

/// <summary>While the camera is inside one of the boxes, the nodes that belong to it are not drawn.</summary>
public class CameraEnterHideTarget : Component
{
    private const string HideLayer = "Hide";

    /// <summary>What is hidden: its own layer, and how many boxes hold the camera for it.</summary>
    private static readonly PerWorld<Dictionary<Node, (int Layer, int Boxes)>> hidden = new(static () => []);

    public Data[] Colliders = [];

    private Transform? mMainCamera;
    private Data? mInCollider;
    private int mHideLayer;

    protected override void OnCreate()
    {
        mHideLayer = Layers.Number(HideLayer);
        FindCamera();
    }

    /// <summary>Every second frame is enough.</summary>
    protected override void OnUpdate()
    {
        if (Clock.Frame % 2 == 0 || mMainCamera == null && !FindCamera()) return;
        var place = mMainCamera!.Position;
        if (mInCollider?.Contains(place) == true) return;
        Show();
        foreach (var entry in Colliders)
        {
            if (!entry.Contains(place)) continue;
            mInCollider = entry;
            foreach (var node in entry.Hides)
            {
                if (node == null) continue;
                hidden.Value[node] = hidden.Value.TryGetValue(node, out var known) ? known with { Boxes = known.Boxes + 1 } : (node.Layer, 1);
                node.Layer = mHideLayer;
            }
            return;
        }
    }

    protected override void OnDisable() => Show();

    private bool FindCamera()
    {
        if (GraphicsManager.IsInit() && GraphicsManager.Instance.MainCamera is { } main) mMainCamera = main.Transform;
        return mMainCamera != null;
    }

    private void Show()
    {
        foreach (var node in mInCollider?.Hides ?? [])
        {
            if (node is null || !hidden.Value.Remove(node, out var known)) continue;
            if (known.Boxes > 1) hidden.Value[node] = known with { Boxes = known.Boxes - 1 };
            else if (node != null) node.Layer = known.Layer;
        }
        mInCollider = null;
    }

    [Stored]
    public sealed class Data
    {
        public HitShape? Collider;
        public Node[] Hides = [];

        internal bool Contains(Vector3 place) => Collider != null && Collider.Bounds.Contains(place);
    }
}
