namespace Game.Scenery.Views;

/// <summary>While the camera is inside one of the boxes, the nodes that belong to it are not drawn.</summary>
public class CameraEnterHideTarget : Component
{
    private const string HideLayer = "Hide";
    private const int None = -1;

    public Data[] Colliders = [];

    private Transform? mMainCamera;
    private Data? mInCollider;
    private int mHideLayer = None;
    private int mHideOldLayer = None;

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
        if (mInCollider is { } held)
        {
            if (held.Contains(place)) return;
            Put(held, mHideOldLayer);
            (mInCollider, mHideOldLayer) = (null, None);
            return;
        }
        foreach (var entry in Colliders)
        {
            if (!entry.Contains(place)) continue;
            (mInCollider, mHideOldLayer) = (entry, entry.Collider!.Node.Layer);
            Put(entry, mHideLayer);
            return;
        }
    }

    private bool FindCamera()
    {
        if (GraphicsManager.IsInit() && GraphicsManager.Instance.MainCamera is { } main) mMainCamera = main.Transform;
        return mMainCamera != null;
    }

    private static void Put(Data entry, int layer)
    {
        foreach (var node in entry.Hides)
            if (node != null) node.Layer = layer;
    }

    [Stored]
    public sealed class Data
    {
        public HitShape? Collider;
        public Node[] Hides = [];

        internal bool Contains(Vector3 place) => Collider != null && Collider.Bounds.Contains(place);
    }
}
